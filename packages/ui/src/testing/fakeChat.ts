import type { ChatApi, ChatThreadData, ChatThreadMessage } from '../chat/human/chatApi';
import { NetworkUnavailableError, RequestTimeoutError } from '../offline/networkMonitor';

/** How the service, or the way to it, behaves at the moment. */
type Weather = 'fine' | 'no connection' | 'answers get lost' | Error;

const timeOf = (place: number) => new Date(Date.UTC(2026, 2, 1, 8, place)).toISOString();

const written = (place: number, text: string, mine = false): ChatThreadMessage => ({
  message_id: `s${place}`,
  mine,
  body: text,
  created_at: timeOf(place),
});

const PAGE = 3;

/** One conversation on a service that knows repeated messages by their client's id. */
export function fakeChat(texts: string[] = ['Good morning']) {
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

export const callsTo = (chat: ReturnType<typeof fakeChat>, name: string) =>
  chat.calls.filter((call) => call.startsWith(name));
