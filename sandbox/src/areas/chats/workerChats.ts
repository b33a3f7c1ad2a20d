import type {
  WorkerChatEntry,
  WorkerChatThread,
  WorkerDirectoryEntry,
} from '../../../../operations-app/api/chats/workerChats';
import { minutesAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { WORKER_ANSWERS, WORKER_CHATS } from '../../data/workerChats';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import { Chat } from '../../world/chat';
import type { Person } from '../../world/people';

const NOTHING_MORE = {};

/** Chats between any two workers, or of one with themselves. Colleagues answer now and then. */
export const workerChats: Area = (app, world) => {
  const chats = new Map<string, Chat>();
  const threadOf = (one: string, other: string) => [one, other].sort().join('~');
  const chatOf = (threadId: string) => {
    const chat = chats.get(threadId) ?? new Chat(WORKER_ANSWERS);
    chats.set(threadId, chat);
    return chat;
  };
  for (const { between, lines } of WORKER_CHATS) {
    const chat = chatOf(threadOf(...between));
    for (const [index, line] of lines.entries()) {
      const at = minutesAgo(40 - index);
      chat.say(between[index % 2] ?? between[0], line, NOTHING_MORE, { at });
    }
  }

  /** The other side of a chat that the person takes part in; themselves for their notes. */
  const otherIn = (threadId: string, me: Person): Person => {
    const sides = threadId.split('~');
    const other = sides.find((id) => id !== me.id) ?? me.id;
    const person = sides.includes(me.id) ? world.person(other) : undefined;
    return person ?? refuse(404, 'This chat does not exist.');
  };

  app.get('/operations/worker-chats', (c) => {
    const me = c.var.person;
    const mine = [...chats].filter(([threadId]) => threadId.split('~').includes(me.id));
    return c.json(
      mine.map(([threadId, chat]): WorkerChatEntry => {
        const last = chat.messages.at(-1);
        return {
          threadId,
          with: { name: otherIn(threadId, me).name },
          unread: chat.unreadBy(me.id),
          lastMessage: last && { mine: last.from === me.id, body: last.body },
        };
      }),
    );
  });

  app.get('/operations/worker-chats/directory', (c) => {
    const wanted = c.req.query('q') ?? '';
    return c.json(
      Object.values(world.people)
        .filter(({ account, name }) => account === 'OPERATOR' && mentions(wanted, name))
        .map(
          ({ id, name, profile }): WorkerDirectoryEntry => ({
            operatorId: id,
            name,
            title: profile.title,
            cityName: profile.scope?.cityName,
          }),
        ),
    );
  });

  app.post('/operations/worker-chats', async (c) => {
    const { toOperatorId = '' } = await bodyOf<{ toOperatorId: string }>(c);
    if (!world.person(toOperatorId)) return refuse(404, 'This worker does not exist.');
    const threadId = threadOf(c.var.person.id, toOperatorId);
    chatOf(threadId);
    return c.json({ threadId });
  });

  app.get('/operations/worker-chats/:id', (c) => {
    const me = c.var.person;
    const threadId = c.req.param('id');
    const { name, profile } = otherIn(threadId, me);
    const thread: WorkerChatThread = {
      with: { name, title: profile.title },
      messages: chatOf(threadId).messages.map(({ id, from, body, at }) => ({
        messageId: id,
        mine: from === me.id,
        body,
        at: new Date(at).toISOString(),
      })),
    };
    return c.json(thread);
  });

  app.post('/operations/worker-chats/:id/messages', async (c) => {
    const me = c.var.person;
    const threadId = c.req.param('id');
    const other = otherIn(threadId, me);
    const chat = chatOf(threadId);
    const { body, clientMessageId } = await bodyOf<{ body: string; clientMessageId: string }>(c);
    if (!body) return refuse(400, 'Write something first.');
    const isNew = chat.say(me.id, body, NOTHING_MORE, { id: clientMessageId });
    if (isNew && other !== me) chat.answer(other.id, NOTHING_MORE);
    return c.json({});
  });

  app.post('/operations/worker-chats/:id/read', (c) => {
    const threadId = c.req.param('id');
    otherIn(threadId, c.var.person);
    chatOf(threadId).read(c.var.person.id);
    return c.json({});
  });
};
