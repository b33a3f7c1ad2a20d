import { captureSessionGuard } from '../../core/client';

const randomText = () =>
  Array.from({ length: 6 }, () => Math.floor(Math.random() * 36).toString(36)).join('');

const timedId = () => `${Date.now()}-${randomText()}`;

interface Message {
  content: readonly unknown[];
  id: string;
  isTheirs: () => boolean;
}

/** The last message to each chat. It outlives the chat's screen, as what was typed for it does. */
const lastTo = new Map<string, Message>();

/**
 * The id by which the service knows a message again that is sent more than once. It stays while the
 * content does, since a message whose sending seemed to fail may have arrived.
 *
 * @param chat names the chat among all others
 */
export const clientMessageId = (chat: string, start = '') => ({
  idFor: (...content: unknown[]): string => {
    const last = lastTo.get(chat);
    const isSame =
      last?.content.length === content.length &&
      last.content.every((part, index) => part === content[index]);
    if (isSame && last.isTheirs()) return last.id;
    const id = `${start}${timedId()}`;
    lastTo.set(chat, { content, id, isTheirs: captureSessionGuard() });
    return id;
  },
  /** The message has arrived: the next one is another, also when it says the same. */
  arrived: () => {
    lastTo.delete(chat);
  },
});

/** What stays in the field after a text was sent: whatever was typed behind it meanwhile. */
export const leftAfterSending = (typed: string, sent: string): string =>
  typed.startsWith(sent) ? typed.slice(sent.length).trimStart() : typed;
