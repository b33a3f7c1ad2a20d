import { useRef, useState } from 'react';

/**
 * Runs one operation at a time; what is pressed meanwhile is ignored. An operation tells people itself
 * what went wrong: a failure that it lets out only ends it.
 */
export function useOneAtATime() {
  // A second press can come before the first one's effect is drawn.
  const running = useRef(false);
  const [busy, setBusy] = useState(false);

  const run = async (operation: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    await operation().catch(() => {});
    running.current = false;
    setBusy(false);
  };
  return { busy, run };
}
