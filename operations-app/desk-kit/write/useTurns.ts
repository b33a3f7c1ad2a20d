import { useRef, useState } from 'react';
import type { SentForm } from '../form/sentForm';

/** Who presses twice hasn't read yet why nothing went out. */
const TIME_TO_READ_MS = 500;

/** What was sent in a row while the last one is on its way. */
interface Waiting {
  form: SentForm;
  /** Its turn has come, or its form has it back. */
  settle: (mayGo: boolean) => void;
}

/** Lets the presses of one write go out one at a time. */
export function useTurns() {
  const [busy, setBusy] = useState(false);
  // A second press can come before the first one's redraw, so the state alone can't refuse it.
  const isTaken = useRef(false);
  const heldAt = useRef(Number.NEGATIVE_INFINITY);
  const lastSent = useRef<SentForm>(undefined);
  const waiting = useRef<Waiting[]>([]);
  return {
    busy,
    isTaken: () => isTaken.current,
    /** Gives whether a press counts: while another one is on its way only what is sent in a row does, and waits. */
    accept: (form: SentForm | undefined): boolean => {
      const isTooSoon = performance.now() - heldAt.current < TIME_TO_READ_MS;
      // A key that is held down presses again and again.
      if (isTooSoon) heldAt.current = performance.now();
      // Only once the form was drawn again something else stands there.
      const isNext = form?.inARow && form !== lastSent.current;
      if (isTooSoon || (isTaken.current && !isNext)) return false;
      lastSent.current = form;
      return true;
    },
    /** Gives whether its turn has come: not where `giveBack` was called. */
    wait: (form: SentForm, giveBack: () => void) =>
      new Promise<boolean>((resolve) => {
        const settle = (mayGo: boolean) => {
          if (!mayGo) giveBack();
          resolve(mayGo);
        };
        waiting.current.push({ form, settle });
      }),
    take: () => {
      isTaken.current = true;
      setBusy(true);
    },
    end: () => {
      isTaken.current = false;
      setBusy(false);
      waiting.current.shift()?.settle(true);
    },
    /** Nothing went out, and the next press is for who has read why. */
    hold: () => {
      heldAt.current = performance.now();
    },
    /** What was written behind a message that fails waits for its writer. */
    giveBackBehind: ({ id }: SentForm) => {
      const isBehind = ({ form }: Waiting) => form.id === id;
      const behind = waiting.current.filter(isBehind);
      waiting.current = waiting.current.filter((one) => !isBehind(one));
      // Each comes back before what was written after it.
      for (const one of behind.reverse()) one.settle(false);
    },
  };
}
