/*
 * Keeps one conversation in memory and answers a turn by repeating its text. A turn is noted
 * first, then leaves an INBOUND and an OUTBOUND message in the list that `messages` reads back.
 * `asking` and `reading` are looked at during the call, so a test can change them between calls.
 */
import type {
  AssistantMessage,
  AssistantProposal,
  AssistantThreadApi,
  AssistantTurnRequest,
} from '../assistant/assistantThreadApi';
import { RequestTimeoutError } from '../offline/networkMonitor';

/** How the service behaves at the moment. */
type Weather = 'fine' | 'answers get lost' | 'thinks for long' | Error;

/**
 * Minutes after eight: place 2 gives 08:02 UTC on 1 March 2026, as months count from zero.
 */
const timeOf = (place: number) => new Date(Date.UTC(2026, 2, 1, 8, place)).toISOString();

/** An assistant that answers "Re: …" in the one conversation that each test needs. */
export function fakeAssistant(more: Partial<AssistantThreadApi> = {}) {
  const messages: AssistantMessage[] = [];
  const say = (
    direction: AssistantMessage['direction'],
    text: string,
    proposals?: AssistantProposal[],
  ) => {
    // Taken before the push, so id and time share one number: the first message is s0 at 08:00.
    const message_id = `s${messages.length}`;
    messages.push({
      message_id,
      direction,
      text,
      proposals,
      created_at: timeOf(messages.length),
    });
  };
  const assistant = {
    say,
    messages,
    reading: 'fine' as Weather,
    asking: 'fine' as Weather,
    /** Every turn that was sent, in its order. */
    turns: [] as AssistantTurnRequest[],
    api: {} as AssistantThreadApi,
  };
  assistant.api = {
    async turn(request) {
      assistant.turns.push(request);
      if (assistant.asking instanceof Error) throw assistant.asking;
      say('INBOUND', `${request.text}${request.image ? ' [photo]' : ''}`);
      // The question is kept by now, but no answer to it.
      if (assistant.asking === 'thinks for long') throw new RequestTimeoutError(true);
      say('OUTBOUND', `Re: ${request.text}`);
      // Both messages are kept; only the reply is lost, so a later read finds them.
      if (assistant.asking === 'answers get lost') throw new TypeError('Failed to fetch');
      return { conversation_id: 'c1', text: `Re: ${request.text}` };
    },
    async messages() {
      if (assistant.reading instanceof Error) throw assistant.reading;
      return { label: 'Late orders', messages: [...messages] };
    },
    async threads() {
      const about = { label: '', preview: '', last_message_at: timeOf(0), unread_count: 0 };
      return [
        { ...about, conversation_id: 'about-order', context_type: 'ORDER' },
        ...(messages.length > 0 ? [{ ...about, conversation_id: 'c1', context_type: null }] : []),
      ];
    },
    markRead: async () => {},
    ...more,
  };
  return assistant;
}
