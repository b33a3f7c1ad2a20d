import type { AssistantProposal, AssistantThreadEntry, AssistantTurnAnswer } from '@vemora/ui';
import type { ContextThread, CopilotScope } from '../../../../operations-app/api/chats/assistant';
import { workLabel } from '../../../../operations-app/api/vocabulary';
import { minutesAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { ANSWERS, LOSES_ANSWER } from '../../data/assistantAnswers';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import { Chat } from '../../world/chat';
import { inWords } from '../../world/orders';

type Proposals = { proposals: AssistantProposal[] };

interface Conversation {
  id: string;
  label: string;
  contextType: string | null;
  chat: Chat<Proposals>;
}

const ASSISTANT = 'assistant';
const WORKER = 'worker';
const NONE: Proposals = { proposals: [] };

/** Conversations about a record have the record's kind and id for their own. */
function aboutRecord(id: string): Conversation | undefined {
  const [, type, record] = /^([A-Z][A-Z_]+)-(.+)$/.exec(id) ?? [];
  if (!type || !record) return undefined;
  return { id, label: `${inWords(type)} ${record}`, contextType: type, chat: new Chat() };
}

function firstConversations(): Conversation[] {
  const order = aboutRecord('ORDER-order-00001001');
  if (!order) return [];
  order.chat.say(WORKER, 'Why is this order late?', NONE, { at: minutesAgo(55) });
  const why = 'The merchant has not accepted it. A call often helps.';
  order.chat.say(ASSISTANT, why, NONE, { at: minutesAgo(54) });
  return [order];
}

/** Each worker's conversations with the assistant. */
export const assistantThreads: Area = (app) => {
  const byPerson = new Map<string, Conversation[]>();
  const conversationsOf = (personId: string) => {
    const conversations = byPerson.get(personId) ?? firstConversations();
    byPerson.set(personId, conversations);
    return conversations;
  };
  const conversationOf = (personId: string, id: string): Conversation => {
    const conversations = conversationsOf(personId);
    const known = conversations.find((conversation) => conversation.id === id);
    if (known) return known;
    const begun = aboutRecord(id) ?? refuse(404, 'This conversation does not exist.');
    conversations.push(begun);
    return begun;
  };
  const beginGeneral = (personId: string, question: string): Conversation => {
    const conversations = conversationsOf(personId);
    const id = `general-${conversations.length + 1}`;
    const label = question.slice(0, 40) || 'Photo';
    const begun = { id, label, contextType: null, chat: new Chat<Proposals>() };
    conversations.unshift(begun);
    return begun;
  };

  app.get('/operations/assistant/scope', (c) => {
    const { name = '', title, scope, modules = [] } = c.var.person.profile;
    const area: CopilotScope = {
      name,
      title,
      level: scope?.level ?? 'NONE',
      cities: scope?.cityName ? [scope.cityName] : [],
      countries: scope?.countryName ? [scope.countryName] : [],
      wards: (scope?.wards ?? []).map((ward) => ward.name),
      modules: modules.map((module) => ({ label: workLabel(module) })),
      read_only: true,
    };
    return c.json(area);
  });

  app.get('/operations/assistant/threads', (c) => {
    const wanted = c.req.query('q') ?? '';
    const entries = conversationsOf(c.var.person.id).flatMap(
      ({ id, label, contextType, chat }): AssistantThreadEntry[] => {
        const last = chat.messages.at(-1);
        const texts = [label, ...chat.messages.map(({ body }) => body)];
        if (!last || !mentions(wanted, ...texts)) return [];
        return [
          {
            conversation_id: id,
            label,
            context_type: contextType,
            preview: last.body,
            last_message_at: new Date(last.at).toISOString(),
            unread_count: chat.unreadBy(WORKER),
          },
        ];
      },
    );
    return c.json(
      entries.sort((one, other) => other.last_message_at.localeCompare(one.last_message_at)),
    );
  });

  app.post('/operations/assistant/threads/context', async (c) => {
    const { type, id: recordId } = await bodyOf<{ type: string; id: string }>(c);
    if (!type || !recordId) return refuse(400, 'Say what the conversation is about.');
    const { id, label } = conversationOf(c.var.person.id, `${type}-${recordId}`);
    return c.json({ conversation_id: id, label } satisfies ContextThread);
  });

  app.get('/operations/assistant/threads/:id/messages', (c) => {
    const { label, chat } = conversationOf(c.var.person.id, c.req.param('id'));
    return c.json({
      label,
      messages: chat.messages.map(({ id, from, body, at, proposals }) => ({
        message_id: id,
        direction: from === WORKER ? 'INBOUND' : 'OUTBOUND',
        text: body,
        proposals,
        created_at: new Date(at).toISOString(),
      })),
    });
  });

  app.post('/operations/assistant/threads/:id/read', (c) => {
    conversationOf(c.var.person.id, c.req.param('id')).chat.read(WORKER);
    return c.json({});
  });

  app.post('/operations/assistant/turn', async (c) => {
    const personId = c.var.person.id;
    const turn = await bodyOf<{
      text: string;
      conversation_id: string;
      new_conversation: boolean;
      image: unknown;
    }>(c);
    const question = `${turn.text ?? ''}${turn.image ? ' [photo]' : ''}`.trim();
    if (!question) return refuse(400, 'Ask something first.');
    const latest = conversationsOf(personId).find(({ contextType }) => contextType === null);
    const conversation = turn.conversation_id
      ? conversationOf(personId, turn.conversation_id)
      : ((turn.new_conversation ? undefined : latest) ?? beginGeneral(personId, question));

    const { text, proposals = [] } = ANSWERS.find(({ about }) => about.test(question)) ?? {
      text: 'I don’t know.',
    };
    conversation.chat.say(WORKER, question, NONE);
    conversation.chat.say(ASSISTANT, text, { proposals });
    if (LOSES_ANSWER.test(question)) return refuse(504, 'No answer came in time.');
    return c.json({ conversation_id: conversation.id, text } satisfies AssistantTurnAnswer);
  });
};
