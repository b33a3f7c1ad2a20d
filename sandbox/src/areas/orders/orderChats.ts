/*
 * Lets staff chat with the customer, merchants and riders of an order, with a prepared answer
 * coming back. Chats are kept by order and then by thread id, apart from the order itself. The
 * list of people is derived from the order on each request and joined with the chats begun so far.
 * The first message creates a chat, and later ones can go through its thread.
 */
import type { ChatThreadData } from '@vemora/ui';
import type { OrderParty, OrderPartyRole } from '../../../../operations-app/api/orders/orderChats';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { Chat } from '../../world/chat';
import { type Order, orderIn } from '../../world/orders';

/**
 * This id marks the messages and the read state of staff as a whole, so they are not told apart by
 * person.
 */
const STAFF = 'staff';
const NOTHING_MORE = {};
const ANSWERS: Record<OrderPartyRole, string> = {
  CUSTOMER: 'Thank you. I am at home until six.',
  MERCHANT: 'We hand it over in ten minutes.',
  RIDER: 'There is a jam at Jinja Road. I am close.',
  FACILITY: 'The parcel is on our shelf.',
};

type Party = Pick<OrderParty, 'party' | 'role' | 'label'>;

const partyOf = (role: OrderPartyRole, id: string, label: string): Party => ({
  party: { type: role, id },
  role,
  label,
});

/**
 * Somebody is listed for what the order holds now. A line without a parcel or rider yields an
 * empty array, which flatMap drops, so a rider appears once assigned and disappears when released.
 */
const partiesOf = ({ customer, lines }: Order): Party[] => [
  partyOf('CUSTOMER', customer.id, customer.display_name),
  ...lines.map(({ merchant }) => partyOf('MERCHANT', merchant.id, merchant.name)),
  ...lines.flatMap(({ parcel }) =>
    parcel?.rider ? partyOf('RIDER', parcel.rider.id, parcel.rider.name ?? 'Unnamed') : [],
  ),
];

/** What staff write with the people on an order. Whoever is written to answers once. */
export const orderChats: Area = (app, world) => {
  /** By order, then by party; a released delivery partner keeps the chat. */
  const chats = new Map<string, Map<string, { with: Party; chat: Chat }>>();

  // The map is stored even when it is new and empty, so that a chat added by the caller is found
  // again later.
  const chatsOf = (orderId: string) => {
    const known = chats.get(orderId) ?? new Map<string, { with: Party; chat: Chat }>();
    chats.set(orderId, known);
    return known;
  };
  const chatOf = (orderId: string, threadId: string) =>
    chatsOf(orderId).get(threadId) ?? refuse(404, 'This chat does not exist.');

  // One customer has written already, so that there is something to answer.
  const late = world.orders.find(({ order }) => order.order_id === 'order-00001001');
  if (late) {
    const customer = partyOf('CUSTOMER', late.customer.id, late.customer.display_name);
    const chat = new Chat([ANSWERS.CUSTOMER]);
    chat.say(late.customer.id, 'Has the kitchen seen my order?', NOTHING_MORE);
    // The key must have the form that threadIdOf gives. That function is a const declared further
    // down, so it cannot be called yet at this point.
    chatsOf('order-00001001').set(`CUSTOMER-${late.customer.id}`, { with: customer, chat });
  }

  // Type and id together keep people of different roles apart: merchant-2 becomes
  // "MERCHANT-merchant-2".
  const threadIdOf = ({ party }: Party) => `${party.type}-${party.id}`;

  app.get('/operations/orders/:id/chats', (c) => {
    const orderId = c.req.param('id');
    const present = partiesOf(orderIn(world, orderId));
    const begun = chatsOf(orderId);
    const isPresent = (party: Party) =>
      present.some((one) => threadIdOf(one) === threadIdOf(party));
    // People who have a chat but are no longer on the order are added after the others, with
    // on_order false. Without this, the chat with a released rider would vanish from the list.
    const gone = [...begun.values()].map((chat) => chat.with).filter((party) => !isPresent(party));
    return c.json(
      [...present, ...gone].map((party): OrderParty => {
        // Without a chat, preview and thread_id are undefined and drop out of the JSON, and the
        // unread count is 0.
        const chat = begun.get(threadIdOf(party))?.chat;
        return {
          ...party,
          on_order: isPresent(party),
          preview: chat?.messages.at(-1)?.body,
          unread_count: chat?.unreadBy(STAFF) ?? 0,
          thread_id: chat && threadIdOf(party),
        };
      }),
    );
  });

  app.post('/operations/orders/:id/chats', async (c) => {
    const orderId = c.req.param('id');
    const sent = await bodyOf<{
      party: OrderParty['party'];
      body: string;
      client_message_id: string;
    }>(c);
    // The person is looked up among those on the order now, so a released rider cannot be written
    // to here. The messages route below still reaches them, because it goes by the saved chat.
    const party = partiesOf(orderIn(world, orderId)).find(
      (one) => one.party.id === sent.party?.id && one.party.type === sent.party.type,
    );
    if (!party) return refuse(404, 'Nobody of that name is on this order.');
    if (!sent.body) return refuse(400, 'Write something first.');
    // A chat that exists is continued. A new one is given the single answer that belongs to the
    // role.
    const { chat } = chatsOf(orderId).get(threadIdOf(party)) ?? {
      chat: new Chat([ANSWERS[party.role]]),
    };
    chatsOf(orderId).set(threadIdOf(party), { with: party, chat });
    // The client's message id goes along, and an answer follows only if say reports the message as
    // new. A repeated send that it recognises therefore brings no second answer.
    const isNew = chat.say(STAFF, sent.body, NOTHING_MORE, { id: sent.client_message_id });
    if (isNew) chat.answer(party.party.id, NOTHING_MORE);
    return c.json({});
  });

  app.get('/operations/orders/:id/chats/:thread', (c) => {
    const threadId = c.req.param('thread');
    const { with: party, chat } = chatOf(c.req.param('id'), threadId);
    return c.json<ChatThreadData>({
      thread_id: threadId,
      counterpart: party.role === 'CUSTOMER' ? 'Customer' : party.label,
      counterpart_type: party.role,
      access: 'OPEN',
      photos: { allowed: true },
      messages: chat.messages.map(({ id, from, body, at }) => ({
        message_id: id,
        mine: from === STAFF,
        body,
        created_at: new Date(at).toISOString(),
      })),
    });
  });

  app.post('/operations/orders/:id/chats/:thread/messages', async (c) => {
    // The thread must exist already. This route does not start a chat, and it does not ask whether
    // the person is still on the order.
    const { with: party, chat } = chatOf(c.req.param('id'), c.req.param('thread'));
    const { body, client_message_id } = await bodyOf<{ body: string; client_message_id: string }>(
      c,
    );
    if (!body) return refuse(400, 'Write something first.');
    const isNew = chat.say(STAFF, body, NOTHING_MORE, { id: client_message_id });
    if (isNew) chat.answer(party.party.id, NOTHING_MORE);
    return c.json({});
  });

  app.post('/operations/orders/:id/chats/:thread/read', (c) => {
    chatOf(c.req.param('id'), c.req.param('thread')).chat.read(STAFF);
    return c.json({});
  });
};
