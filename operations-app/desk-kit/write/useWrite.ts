import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { mayHaveGoneThrough } from '@vemora/ui';
import { createContext, useContext, useEffect, useRef, useState } from 'react';
import { isPendingSecondConfirmation } from '../../api/secondConfirmation';
import { useAuth } from '../../core/AuthProvider';
import { captureSessionGuard } from '../../core/client';
import { anyMessage, type FailureWords, fallbackOrDoubt } from './failureWords';
import { type Families, refreshFamilies } from './refreshFamilies';

/** A warning is for what went through only in part, or not as it should be. */
type Said = string | { warning: string } | undefined;
type SuccessWords<Answer, Input> = string | ((answer: Answer, input: Input) => Said);

export interface WriteOptions<Answer, Input> {
  send: (input: Input) => Promise<Answer>;
  /** What is said after a success; nothing where absent. */
  done?: SuccessWords<Answer, Input>;
  /** What is said instead when a second worker must confirm before anything happens. */
  requested?: SuccessWords<Answer, Input>;
  /** What is said after a failure; by default its own message. */
  failed?: FailureWords<Input>;
  /** The reads that the write changes; read again also when it may have gone through unanswered. */
  refresh?: Families;
  /** Reads them again after a refusal too. */
  refreshAlways?: boolean;
  /** Where the outcome stands when this write may take its own button, or all around it, away. */
  tellAt?: OutcomePlace;
  /** Where the outcome is told on once the write's own line has left the screen, such as with its tab. */
  keepAt?: OutcomePlace;
}

export interface WriteOutcome {
  /** Rises with every write of the application, so that a shared line can show the latest. */
  turn: number;
  tone: 'info' | 'warning' | 'alert';
  /** Absent while the write runs, and after one that has nothing to say. */
  text?: string;
  /** What went wrong, for desks that read more from a refusal than its words. */
  error?: unknown;
}

/** A line that outlives the buttons below it: `<Outcome of={place} />`. */
export interface OutcomePlace {
  outcome?: WriteOutcome;
  tell: (outcome: WriteOutcome | undefined) => void;
}

export function useOutcomePlace(): OutcomePlace {
  const [outcome, setOutcome] = useState<WriteOutcome>();
  return {
    outcome,
    tell: (next) => setOutcome((now) => (next && now && next.turn < now.turn ? now : next)),
  };
}

/** The `keepAt` of all writes below that name no place, for tabs with whole panels in them. */
export const KeptOutcomes = createContext<OutcomePlace | undefined>(undefined);

export interface Write<Answer, Input> {
  /**
   * Sends the write, unless one is running or its change isn't on the screen yet. Gives the answer after a
   * success, for a screen that closes a dialog or goes on; nothing after a failure, or when the screen has
   * gone meanwhile.
   */
  run: (input: Input) => Promise<{ answer: Answer } | undefined>;
  busy: boolean;
  /** For `<Outcome of={…} />`. */
  outcome?: WriteOutcome;
  /** Takes the outcome away. */
  clear: () => void;
}

/** How long a button waits for what its write changed, before it can be pressed again regardless. */
const LONGEST_REFRESH_MS = 3_000;
const REQUESTED = 'Requested, not done yet. A different worker must confirm it first.';

let turns = 0;

type Result<Answer> = { answer: Answer } | { error: unknown };

async function attempt<Answer>(send: () => Promise<Answer>): Promise<Result<Answer>> {
  try {
    return { answer: await send() };
  } catch (error) {
    return { error };
  }
}

/** Reads again what an ended write made stale, and calls back: after a success once that can be seen. */
function refreshAfter<Answer, Input>(
  { refresh, refreshAlways }: WriteOptions<Answer, Input>,
  result: Result<Answer>,
  queries: QueryClient,
  onSeen: () => void,
): void {
  const succeeded = 'answer' in result;
  const stale = refresh && (succeeded || refreshAlways || mayHaveGoneThrough(result.error));
  const refreshed = stale && refreshFamilies(queries, refresh);
  if (!succeeded || !refreshed || queries.isFetching() === 0) {
    onSeen();
    return;
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  const longEnough = new Promise<void>((end) => {
    timer = setTimeout(end, LONGEST_REFRESH_MS);
  });
  Promise.race([refreshed, longEnough]).then(() => {
    clearTimeout(timer);
    onSeen();
  });
}

/** What the worker is told of a write that ended. */
function whatIsSaid<Answer, Input>(
  { done, requested = REQUESTED, failed = anyMessage }: WriteOptions<Answer, Input>,
  input: Input,
  result: Result<Answer>,
): Omit<WriteOutcome, 'turn'> {
  if (!('answer' in result)) {
    const { error } = result;
    const text = typeof failed === 'string' ? fallbackOrDoubt(failed)(error) : failed(error, input);
    return { tone: 'alert', text, error };
  }
  const { answer } = result;
  const words = isPendingSecondConfirmation(answer) ? requested : done;
  const said = typeof words === 'function' ? words(answer, input) : words;
  return typeof said === 'object'
    ? { tone: 'warning', text: said.warning }
    : { tone: 'info', text: said };
}

/** One write of a desk, with everything that follows from it. */
export function useWrite<Answer, Input = void>(
  options: WriteOptions<Answer, Input>,
): Write<Answer, Input> {
  const queries = useQueryClient();
  const { session } = useAuth();
  const keptAround = useContext(KeptOutcomes);
  const [busy, setBusy] = useState(false);
  const [held, setHeld] = useState<{ outcome: WriteOutcome; session: typeof session }>();
  // A second press can come before the first one's redraw, so the state alone can't refuse it.
  const running = useRef(false);
  const shown = useRef(false);
  // A refusal often means that the record has moved on, and then its button goes with the next reading.
  const handOver = useRef<() => void>(undefined);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
      handOver.current?.();
    };
  }, []);

  const run = async (input: Input) => {
    if (running.current) return undefined;
    running.current = true;
    turns += 1;
    const turn = turns;
    setBusy(true);
    setHeld({ outcome: { turn, tone: 'info' }, session });
    const place = options.tellAt ?? options.keepAt ?? keptAround;
    place?.tell(undefined);
    handOver.current = undefined;

    const sameAccount = captureSessionGuard();
    const result = await attempt(() => options.send(input));
    const free = () => {
      running.current = false;
      setBusy(false);
    };
    // What another account's write came to is nobody's business here.
    if (!sameAccount()) {
      free();
      return undefined;
    }
    // Until the record shows the change, its button still offers what has just been done.
    refreshAfter(options, result, queries, free);
    const outcome = { turn, ...whatIsSaid(options, input, result) };
    // A failure is said where its button is, as long as there is one.
    const saidHere = !options.tellAt || 'error' in result;
    if (saidHere) handOver.current = () => place?.tell(outcome);
    if (!saidHere || !shown.current) place?.tell(outcome);
    if (!shown.current) return undefined;
    if (saidHere) setHeld({ outcome, session });
    return 'answer' in result ? result : undefined;
  };

  return {
    run,
    busy,
    outcome: held?.session === session ? held?.outcome : undefined,
    clear: () => {
      handOver.current = undefined;
      setHeld(undefined);
    },
  };
}
