import { useRef } from 'react';

const randomText = () =>
  Array.from({ length: 6 }, () => Math.floor(Math.random() * 36).toString(36)).join('');

const timedId = () => `${Date.now()}-${randomText()}`;

/**
 * The id by which the service knows a message again that is sent more than once. It stays while the
 * content does, since a message whose sending seemed to fail may have arrived.
 */
export function useClientMessageId(start = '', newId = timedId) {
  const last = useRef<{ content: readonly unknown[]; id: string }>(undefined);
  return {
    idFor: (...content: unknown[]): string => {
      const same = last.current?.content.every((part, index) => part === content[index]);
      if (!last.current || !same) {
        last.current = { content, id: `${start}${newId()}` };
      }
      return last.current.id;
    },
    /** The message has arrived: the next one is another, also when it says the same. */
    arrived: () => {
      last.current = undefined;
    },
  };
}

/** What stays in the field after a text was sent: whatever was typed behind it meanwhile. */
export const leftAfterSending = (typed: string, sent: string): string =>
  typed.startsWith(sent) ? typed.slice(sent.length).trimStart() : typed;
