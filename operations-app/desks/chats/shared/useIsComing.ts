import { useState } from 'react';
import type { Write } from '../../../desk-kit/write/useWrite';

/**
 * Whether a message that was sent isn't in its chat yet: an empty field alone would say that it is lost.
 * @param readAt When the chat was last read.
 */
export function useIsComing({ busy, run }: Pick<Write<unknown, void>, 'busy' | 'run'>, readAt = 0) {
  const [sentAt, setSentAt] = useState(0);
  return {
    isComing: busy || sentAt > readAt,
    send: async () => {
      const sent = await run();
      if (sent) setSentAt(Date.now());
      return sent;
    },
  };
}
