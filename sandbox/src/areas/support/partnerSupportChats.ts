import type { ChatInboxEntry, ChatKind, ChatThreadData } from '@vemora/ui';
import { minutesAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { Chat } from '../../world/chat';

const STAFF = 'staff';
const PARTNER = 'partner';
const NOTHING_MORE = {};

const PARTNERS: { type: ChatKind; name: string; ago: number; asks: string; answer: string }[] = [
  {
    type: 'MERCHANT',
    name: 'Kololo Pork Joint',
    ago: 8,
    asks: 'A customer wants a refund in cash. May we pay it from the till?',
    answer: 'Good, we send them to you.',
  },
  {
    type: 'RIDER',
    name: 'Doreen Apio',
    ago: 64,
    asks: 'The app says that I am off shift, but I am working.',
    answer: 'Now it works. Thank you!',
  },
  {
    type: 'FACILITY',
    name: 'Ntinda Corner Shop',
    ago: 410,
    asks: 'Nobody has collected this parcel for a week. What do we do with it?',
    answer: 'We keep it behind the counter.',
  },
];

/** What partners write to Support. They answer once. */
export const partnerSupportChats: Area = (app) => {
  const chats = PARTNERS.map(({ ago, asks, answer, ...partner }, index) => {
    const chat = new Chat([answer]);
    chat.say(PARTNER, asks, NOTHING_MORE, { at: minutesAgo(ago) });
    return { ...partner, id: `partner-support-${index + 1}`, status: 'OPEN', chat };
  });
  const chatOf = (id: string) =>
    chats.find((one) => one.id === id) ?? refuse(404, 'This conversation does not exist.');
  const at = '/operations/support/partner-chats';

  app.get(at, (c) =>
    c.json(
      chats.map(({ id, name, status, chat }): ChatInboxEntry => {
        const last = chat.messages.at(-1);
        return {
          id,
          source: 'SUPPORT',
          kind: 'SUPPORT',
          title: name,
          preview: last?.body,
          last_activity_at: last && new Date(last.at).toISOString(),
          unread_count: chat.unreadBy(STAFF),
          case_status: status,
        };
      }),
    ),
  );

  app.get(`${at}/:id`, (c) => {
    const { id, name, type, status, chat } = chatOf(c.req.param('id'));
    return c.json<ChatThreadData>({
      thread_id: id,
      kind: 'SUPPORT',
      counterpart: name,
      counterpart_type: type,
      support_status: status,
      access: 'OPEN',
      messages: chat.messages.map((message) => ({
        message_id: message.id,
        mine: message.from === STAFF,
        body: message.body,
        created_at: new Date(message.at).toISOString(),
      })),
    });
  });

  app.post(`${at}/:id/messages`, async (c) => {
    const { chat } = chatOf(c.req.param('id'));
    const sent = await bodyOf<{ body: string; client_message_id: string }>(c);
    if (!sent.body) return refuse(400, 'Write something first.');
    const isNew = chat.say(STAFF, sent.body, NOTHING_MORE, { id: sent.client_message_id });
    if (isNew) chat.answer(PARTNER, NOTHING_MORE);
    return c.json({});
  });

  app.post(`${at}/:id/read`, (c) => {
    chatOf(c.req.param('id')).chat.read(STAFF);
    return c.json({});
  });

  app.post(`${at}/:id/resolve`, (c) => {
    chatOf(c.req.param('id')).status = 'RESOLVED';
    return c.json({});
  });
};
