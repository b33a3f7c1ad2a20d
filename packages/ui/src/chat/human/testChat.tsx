import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import {
  NetworkUnavailableError,
  RequestTimeoutError,
  setOnline,
} from '../../offline/networkMonitor';
import type { ChatApi, ChatThreadData, ChatThreadMessage } from './chatApi';

/** How the service, or the way to it, behaves at the moment. */
type Weather = 'fine' | 'no connection' | 'answers get lost' | Error;

/** A service's refusal, as the host's adapters pass it on. */
export const refusal = (status: number, body: object = {}) =>
  Object.assign(new Error(`Refused with ${status}`), { status, body });

const timeOf = (place: number) => new Date(Date.UTC(2026, 2, 1, 8, place)).toISOString();

const written = (place: number, text: string, mine = false): ChatThreadMessage => ({
  message_id: `s${place}`,
  mine,
  body: text,
  created_at: timeOf(place),
});

const PAGE = 3;

/** One conversation on a service that knows repeated messages by their client's id. */
export function testChat(texts: string[] = ['Good morning']) {
  const messages = texts.map((text, place) => written(place, text));
  const known = new Set<string>();
  const chat = {
    /** Changes what the service says about the thread. */
    thread: {} as Partial<ChatThreadData>,
    reading: 'fine' as Weather,
    sending: 'fine' as Weather,
    /** Every call that reached the service, in its order. */
    calls: [] as string[],
    /** The texts that the other party got. */
    delivered: () => messages.filter(({ mine }) => mine).map(({ body }) => body),
    /** The client's ids of all tries to send. */
    ids: [] as string[],
    arrive: (text: string) => messages.push(written(messages.length, text)),
    api: {} as ChatApi,
  };
  const meet = (weather: Weather) => {
    if (weather === 'no connection') throw new NetworkUnavailableError();
    if (weather instanceof Error) throw weather;
  };
  chat.api = {
    async thread(_id, { before } = { before: '' }) {
      meet(chat.reading);
      chat.calls.push(before ? `page ${before}` : 'read');
      const end = before ? Number(before) : messages.length;
      const start = Math.max(0, end - PAGE);
      return {
        thread_id: 't1',
        counterpart: 'Nakato',
        counterpart_type: 'MERCHANT',
        access: 'OPEN',
        photos: { allowed: true },
        messages: messages.slice(start, end),
        has_older: start > 0,
        older_cursor: String(start),
        ...chat.thread,
      };
    },
    async send(_id, body, cid, photos) {
      meet(chat.sending);
      chat.ids.push(cid);
      chat.calls.push(`send ${body}${photos ? ` + ${photos.length}` : ''}`);
      if (!known.has(cid)) messages.push(written(messages.length, body, true));
      known.add(cid);
      if (chat.sending === 'answers get lost') throw new RequestTimeoutError(true);
    },
    async read(_id, through) {
      chat.calls.push(`mark ${through.slice(11, 16)}`);
    },
  };
  return chat;
}

export const callsTo = (chat: ReturnType<typeof testChat>, name: string) =>
  chat.calls.filter((call) => call.startsWith(name));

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
