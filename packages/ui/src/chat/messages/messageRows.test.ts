import { type ChatListMessage, messageRows } from './messageRows';

const start = new Date(2026, 2, 5, 12).getTime();
const at = (minute: number, more: Partial<ChatListMessage> = {}): ChatListMessage => ({
  id: `m${minute}`,
  author: 'them',
  body: 'Hello',
  createdAt: new Date(start + minute * 60_000).toISOString(),
  ...more,
});

/** Each row in short: a day, or whether a message stands alone (s: sender shown, t: time shown). */
const short = (messages: ChatListMessage[]) =>
  messageRows(messages).map((row) =>
    row.kind === 'day' ? 'day' : `${row.tight ? '-' : 's'}${row.showsTime ? 't' : '-'}`,
  );

test.each<[string, ChatListMessage[], string[]]>([
  ['close messages form a group', [at(0), at(1), at(2)], ['day', 's-', '--', '-t']],
  ['five minutes end a group', [at(0), at(5), at(9)], ['day', 'st', 's-', '-t']],
  ['so does another author', [at(0), at(1, { author: 'me' })], ['day', 'st', 'st']],
  ['so does another matter', [at(0), at(1, { context: 'Order 7' })], ['day', 'st', 'st']],
  ['so does midnight', [at(719), at(721)], ['day', 'st', 'day', 'st']],
  [
    'a time that cannot be read stands alone',
    [at(0), at(1, { createdAt: 'soon' }), at(2)],
    ['day', 'st', 'day', 'st', 'day', 'st'],
  ],
])('%s', (_name, messages, rows) => {
  expect(short(messages)).toEqual(rows);
});
