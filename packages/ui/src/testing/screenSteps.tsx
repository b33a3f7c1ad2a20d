import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { setOnline } from '../offline/networkMonitor';
import { untilAnswered } from './slowAnswers';

/** Does something and lets what follows from it arrive on the screen. */
export async function settle(work: () => unknown) {
  await act(async () => {
    await work();
  });
  // What is drawn then may ask for more.
  while (await act(untilAnswered));
}

/** With the test's own clock. */
export const passTime = (milliseconds: number) =>
  act(() => jest.advanceTimersByTimeAsync(milliseconds));

const clients: QueryClient[] = [];
afterEach(() => {
  for (const client of clients.splice(0)) client.clear();
});

/** Shows something that reads from the service; gives the way to read everything again. */
export function show(element: ReactElement) {
  const client = new QueryClient();
  clients.push(client);
  const view = render(element, {
    wrapper: ({ children }) => (
      <QueryClientProvider client={client}>{children}</QueryClientProvider>
    ),
  });
  return { ...view, client, readAgain: () => settle(() => client.refetchQueries()) };
}

export const connect = (online: boolean) => settle(() => setOnline(online));

type Name = string | RegExp;

/** One of several that read the same: 0 is the first on the screen, -1 the last. */
export function nth<Found>(all: readonly Found[], place: number): Found {
  const found = all.at(place);
  if (!found) throw new Error(`There are only ${all.length}, and none in place ${place}.`);
  return found;
}

/** Where several buttons have this name, `place` says which. */
export const button = (name: Name, place?: number) =>
  place === undefined
    ? screen.getByRole('button', { name })
    : nth(screen.getAllByRole('button', { name }), place);

async function buttonToPress(name: Name, place?: number) {
  if (place === undefined) return screen.findByRole('button', { name, disabled: false });
  await waitFor(() => expect(button(name, place)).toBeEnabled());
  return button(name, place);
}

/** Stands still but for what people take to read, so that a slow machine changes nothing. */
let time = performance.now();
performance.now = () => time;

/**
 * Presses a button once it is there and may be pressed, and lets the answer come: `press('Edit', 0)` the
 * first of several. What shows only until then needs `fireEvent.press(button(…))`.
 */
export async function press(name: Name, place?: number) {
  const found = await buttonToPress(name, place);
  // People read what they were told before they press again.
  time += 1_500;
  // What it gives back may take until the test itself goes on.
  await settle(() => {
    fireEvent.press(found);
  });
}

/** The button of an open dialog, also where the one that opened it has the same name. */
export const buttonInDialog = (name: Name) => button(name, -1);

/** Presses it once it may be pressed. */
export const pressInDialog = (name: Name) => press(name, -1);

/** Writes into the field with this label, once it is there; `place` says which of several. */
export async function type(label: Name, text: string, place?: number) {
  const field =
    place === undefined
      ? await screen.findByLabelText(label)
      : nth(await screen.findAllByLabelText(label), place);
  fireEvent.changeText(field, text);
}

/** Presses Enter in the field with this label, and lets the answer come. */
export const enter = (label: Name) =>
  settle(() => {
    fireEvent(screen.getByLabelText(label), 'submitEditing');
  });

/** Chooses in a `Select` once it may be opened and offers the option, through its search where it has one. */
export async function choose(label: string, option: string) {
  await waitFor(() => expect(screen.getByLabelText(label)).toBeEnabled());
  fireEvent.press(screen.getByLabelText(label));
  const search = screen.queryByLabelText(`Search ${label}`);
  if (search) fireEvent.changeText(search, option);
  fireEvent.press(await screen.findByRole('menuitem', { name: option }));
}

/** Picks one of several that are all in sight, once they are: chips, pictures. */
export async function pick(name: Name) {
  fireEvent.press(await screen.findByRole('radio', { name }));
}

/**
 * Waits for a text. Where it may stand there more than once, `place` says which: what a write came to is told for some
 * seconds, and the next one may come to the same.
 */
export const see = async (text: Name, place?: number) =>
  place === undefined ? screen.findByText(text) : nth(await screen.findAllByText(text), place);
export const gone = (text: Name) =>
  waitFor(() => expect(screen.queryByText(text)).not.toBeOnTheScreen());
