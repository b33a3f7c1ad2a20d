/*
 * Answers one kind of question from a fixed list and names conversations about records. Neither
 * route keeps anything between requests.
 */
import type { ContextThread, OperationsAskAnswer } from '../../../operations-app/api/assistant';
import { type Area, bodyOf } from '../area';
import { refuse } from '../refusal';

const SETTLEMENTS = [
  { merchant: 'Nakasero Fresh Market', amount: '1840000', state: 'WAITING' },
  { merchant: 'Mama Rose Kitchen', amount: '265000', state: 'WAITING' },
];

/** The AI assistant, which understands one question and opens conversations about records. */
export const assistant: Area = (app) => {
  app.post('/operations/assistant/ask', async (c) => {
    const { query = '' } = await bodyOf<{ query: string }>(c);
    // The word may stand anywhere and in capitals or not, so "Show my Settlements" is understood.
    // A missing query counts as empty text and is not recognized.
    const answer: OperationsAskAnswer = /settlement/i.test(query)
      ? { status: 'ANSWERED', intent: 'LIST_SETTLEMENTS', result: SETTLEMENTS }
      : {
          status: 'UNRECOGNIZED',
          reason: 'Ask about settlements: the sandbox knows nothing else.',
        };
    return c.json(answer);
  });

  app.post('/operations/assistant/threads/context', async (c) => {
    const { type, id } = await bodyOf<{ type: string; id: string }>(c);
    if (!type || !id) return refuse(400, 'Say what the conversation is about.');
    // PURCHASE_ORDER with id 12 becomes "Purchase order 12". The conversation id is made of the
    // same two values, so asking again for a record gives the same conversation.
    const label = `${type.slice(0, 1)}${type.slice(1).toLowerCase().replaceAll('_', ' ')} ${id}`;
    return c.json({ conversation_id: `${type}-${id}`, label } satisfies ContextThread);
  });
};
