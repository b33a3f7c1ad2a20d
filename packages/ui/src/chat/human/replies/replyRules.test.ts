import type { ReplyTemplate } from '../chatApi';
import { appendChatReply, groupReplies, hasReplyGaps } from './replyRules';

const TOO_LONG = 'Your message is too long. Shorten it before adding a reply.';
const THERE = 'This reply is already in your message.';

test.each<[string, string, string, string | null]>([
  ['  ', ' Hello ', 'Hello', null],
  ['Good day ', 'Hello', 'Good day\nHello', null],
  ['Hello there', 'Hello', 'Hello there\nHello', null],
  [' One\nHello\nTwo ', 'Hello', ' One\nHello\nTwo ', THERE],
  [' Draft', '  ', ' Draft', 'This reply is empty.'],
  ['x'.repeat(1994), 'Hello', `${'x'.repeat(1994)}\nHello`, null],
  ['x'.repeat(1995), 'Hello', 'x'.repeat(1995), TOO_LONG],
])('%j and %j', (draft, reply, text, error) => {
  expect(appendChatReply(draft, reply)).toEqual({ text, error });
});

test.each([
  ['Where is [ORDER Number]?', true],
  ['From {STORE_NAME}', true],
  ['[order_number] {store name}', false],
])('%s has gaps: %s', (text, gaps) => {
  expect(hasReplyGaps(text)).toBe(gaps);
});

test('replies are grouped, without those that cannot be used', () => {
  const reply = (id: string, more: Partial<ReplyTemplate> = {}): ReplyTemplate => ({
    id,
    label: id,
    text: id,
    missing: [],
    ...more,
  });
  const saved = [
    reply('a', { category: 'Orders' }),
    reply('quick'),
    reply('b'),
    reply('off', { usable: false }),
    reply('gap', { missing: ['order'], category: 'Orders' }),
    reply('own', { missing: ['order'], own: true }),
  ];
  const idsOf = (simple: boolean) =>
    groupReplies(saved, [reply('quick')], simple).map(({ heading, replies }) => [
      heading,
      ...replies.map(({ id }) => id),
    ]);
  expect(idsOf(true)).toEqual([
    ['Orders', 'a'],
    ['More replies', 'b', 'own'],
  ]);
  expect(idsOf(false)[0]).toEqual(['Orders', 'a', 'gap']);
});
