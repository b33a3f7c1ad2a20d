import type { AssistantMessagePage, AssistantProposal } from '../assistantThreadApi';
import type { AssistantRequest } from './assistantRequest';

/** A message as it is shown. */
export interface ShownMessage {
  id: string;
  direction: 'INBOUND' | 'OUTBOUND';
  text: string;
  proposals: readonly AssistantProposal[];
}

/** What is on screen of a conversation. */
export interface ShownHistory {
  messages: readonly ShownMessage[];
  /** Where the next older page begins. */
  cursor?: string;
}

const LOCAL = 'local-';

/** For messages that were made on this device and that the service doesn't know. */
export const localMessage = (
  id: string,
  direction: ShownMessage['direction'],
  text: string,
): ShownMessage => ({ id: LOCAL + id, direction, text, proposals: [] });

const isLocal = ({ id }: ShownMessage) => id.startsWith(LOCAL);

export const historyOf = ({ messages, next_cursor }: AssistantMessagePage): ShownHistory => ({
  messages: messages.map(({ message_id: id, direction, text, proposals }) => ({
    id,
    direction,
    text,
    proposals: proposals ?? [],
  })),
  cursor: next_cursor ?? undefined,
});

/** Lays the newest page over what is shown, so that older pages that were read stay. */
export function withNewestPage(shown: ShownHistory, page: ShownHistory): ShownHistory {
  const fresh = new Set(page.messages.map(({ id }) => id));
  const overlap = shown.messages.findIndex(({ id }) => fresh.has(id));
  if (overlap <= 0) return page;
  const older = shown.messages.slice(0, overlap).filter((message) => !isLocal(message));
  return { messages: [...older, ...page.messages], cursor: shown.cursor };
}

/** Puts an older page in front of what is shown. */
export function withOlderPage(shown: ShownHistory, page: ShownHistory): ShownHistory {
  const known = new Set(shown.messages.map(({ id }) => id));
  const older = page.messages.filter(({ id }) => !known.has(id));
  return { messages: [...older, ...shown.messages], cursor: page.cursor };
}

/** The newest message that the service has too. */
export const newestKnown = (messages: readonly ShownMessage[]): string | undefined =>
  messages.findLast((message) => !isLocal(message))?.id;

/** How far a request has come at the service. */
export function progressOf(
  { text, after }: AssistantRequest,
  messages: readonly ShownMessage[],
): 'not arrived' | 'arrived' | 'answered' {
  const since = messages.slice(messages.findIndex(({ id }) => id === after) + 1);
  const asked = since.findIndex(
    (message) => message.direction === 'INBOUND' && message.text.startsWith(text),
  );
  if (asked < 0) return 'not arrived';
  const isAnswered = since.slice(asked).some(({ direction }) => direction === 'OUTBOUND');
  return isAnswered ? 'answered' : 'arrived';
}
