import type { OperationsAskAnswer } from '../../../../operations-app/api/chats/assistant';
import { type Area, bodyOf } from '../../area';

const SETTLEMENTS = [
  { merchant: 'Nakasero Fresh Market', amount: '1840000', state: 'WAITING' },
  { merchant: 'Mama Rose Kitchen', amount: '265000', state: 'WAITING' },
];

/** The assistant's plain question box, which understands one question. */
export const assistant: Area = (app) => {
  app.post('/operations/assistant/ask', async (c) => {
    const { query = '' } = await bodyOf<{ query: string }>(c);
    const answer: OperationsAskAnswer = /settlement/i.test(query)
      ? { status: 'ANSWERED', intent: 'LIST_SETTLEMENTS', result: SETTLEMENTS }
      : {
          status: 'UNRECOGNIZED',
          reason: 'Ask about settlements: the sandbox knows nothing else.',
        };
    return c.json(answer);
  });
};
