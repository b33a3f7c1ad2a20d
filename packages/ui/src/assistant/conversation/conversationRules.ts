import type { AssistantMessagePage, AssistantProposal } from '../assistantThreadApi';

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

/** How far a text has come at the service since the messages were shown. */
export function progressOf(
  shown: readonly ShownMessage[],
  fresh: readonly ShownMessage[],
  text: string,
): 'not arrived' | 'arrived' | 'answered' {
  const known = new Set(shown.map(({ id }) => id));
  const asked = fresh.findIndex(
    (message) =>
      message.direction === 'INBOUND' && !known.has(message.id) && message.text.startsWith(text),
  );
  if (asked < 0) return 'not arrived';
  const isAnswered = fresh.slice(asked).some(({ direction }) => direction === 'OUTBOUND');
  return isAnswered ? 'answered' : 'arrived';
}
