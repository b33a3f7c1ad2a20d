import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { setOnline } from '../offline/networkMonitor';

/** Does something and lets what follows from it arrive on the screen. */
export const settle = (work: () => unknown) =>
  act(async () => {
    await work();
    // The query cache hands its news over in a turn of its own.
    await new Promise((resolve) => setTimeout(resolve, 5));
  });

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

export const button = (name: string | RegExp) => screen.getByRole('button', { name });
export const press = (name: string | RegExp) =>
  settle(() => {
    // What it gives back may take until the test itself goes on.
    fireEvent.press(button(name));
  });
export const see = (text: string | RegExp) => screen.findByText(text);
export const gone = (text: string | RegExp) =>
  waitFor(() => expect(screen.queryByText(text)).not.toBeOnTheScreen());
