import { NavigationRouteContext } from '@react-navigation/native';
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { mayHaveGoneThrough } from '@vemora/ui';
import { useContext, useEffect, useRef, useState } from 'react';
import { isPendingSecondConfirmation } from '../../api/secondConfirmation';
import { useAuth } from '../../core/AuthProvider';
import { ApiError, captureSessionGuard } from '../../core/client';
import { useInSight } from '../layout/inSight';
import { openRecordOn } from '../place/openRecords';
import { type AsSeen, useStillSo } from './asSeen';
import { anyMessage, type FailureWords, fallbackOrDoubt } from './failureWords';
import { typingOfWrite } from './leftTyping';
import { NothingSent } from './NothingSent';
import { useToldAround } from './OutcomePlace';
import { type KeyFor, keysOfWrite } from './onceKeys';
import { givenBack, named, ownLine, type WriteOutcome } from './outcome';
import { type Families, refreshFamilies } from './refreshFamilies';
import { SAVE_FIRST, useUnsaved } from './unsaved';

/** A warning is for what went through only in part, or not as it should be; an alert where nothing did. */
type Said = string | { warning: string } | { alert: string } | undefined;
type SuccessWords<Answer, Input> = string | ((answer: Answer, input: Input) => Said);

/** What a write is given besides its input. */
export interface Sending<Still = unknown> {
  /**
   * The key by which the service knows a write again that is sent more than once. It belongs to the content:
   * after a lost answer the same content goes out with the same key, also after a reload.
   */
  keyFor: KeyFor;
  /** What the service's functions ask for that replace stored values: see `restsOn`. */
  still: Still;
}

export interface WriteOptions<Answer, Input, Still = undefined> {
  send: (input: Input, sending: Sending<Still>) => Promise<Answer>;
  /**
   * What is said after a success. `null` is for what shows by itself or decides nothing, such as a file that
   * is saved.
   */
  done: SuccessWords<Answer, Input> | null;
  /** What is said instead when a second worker must confirm before anything happens. */
  requested?: SuccessWords<Answer, Input>;
  /** What is said after a failure; by default its own message. */
  failed?: FailureWords<Input>;
  /** The reads that the write changes; read again also when it may have gone through unanswered. */
  refresh?: Families;
  /** Reads them again after a refusal too. */
  refreshAlways?: boolean;
  /**
   * What the worker saw when they pressed, as `asSeen(read, see, form)`: stored values that are replaced, or a
   * record that is decided without a dialog. It is read again right before; where a colleague has changed it,
   * nothing is sent and the worker is told what changed. A function, where one write serves many records.
   */
  restsOn?:
    | AsSeen<Still, NoInfer<Input>>
    | ((input: NoInfer<Input>) => AsSeen<Still, NoInfer<Input>> | undefined);
  /**
   * For a step that a record takes as it is stored: the `of` of the forms that hold it up while something
   * in them isn't saved.
   */
  stepOf?: string;
  /** Makes the keys of `keyFor`, where the service expects another form. */
  newKey?: () => string;
  /**
   * What the write is for, where its form stays as it is when it turns to another: once it has, the outcome is
   * told with this name. A function, where one write serves many records: for an outcome that is told elsewhere.
   */
  about?: string | ((input: NoInfer<Input>) => string | undefined);
}

export interface Write<Answer, Input> {
  /**
   * Sends the write, unless one is running or its change isn't on the screen yet. Gives the answer after a
   * success, for a screen that closes a dialog or goes on; nothing after a failure, or when the screen has
   * gone meanwhile.
   * @param typed What was typed for it in a dialog: it is given back with a failure that is told elsewhere.
   */
  run: (input: Input, typed?: string) => Promise<{ answer: Answer } | undefined>;
  busy: boolean;
  /** For `<Outcome of={…} />`. */
  outcome?: WriteOutcome;
  /** Takes the outcome away. */
  clear: () => void;
}

/** How long a button waits for what its write changed, before it can be pressed again regardless. */
const LONGEST_REFRESH_MS = 3_000;
/** An outcome that stood for less may not have been read: it is told on when its line goes. */
const TIME_TO_READ_MS = 3_000;
/** At the sign-in screen, which anybody may see: so without a name. */
const NOT_DONE = 'Your last step was not carried out.';
const MAY_BE_DONE = 'Your last step may have gone through: check before you repeat it.';
const REQUESTED = 'Requested, not done yet. A different worker must confirm it first.';

let turns = 0;

/** Also for lines that tell something else than what a write came to. */
export const nextTurn = (): number => {
  turns += 1;
  return turns;
};

/** Also where the look at what the write rests on was refused already. */
const neverWentOut = (error: unknown) =>
  error instanceof NothingSent || (error instanceof ApiError && error.status === 401);

type Result<Answer> = { answer: Answer } | { error: unknown };

async function attempt<Answer>(send: () => Promise<Answer>): Promise<Result<Answer>> {
  try {
    return { answer: await send() };
  } catch (error) {
    return { error };
  }
}

interface Refreshing {
  refresh?: Families;
  refreshAlways?: boolean;
  restsOn?: Pick<AsSeen<unknown, never>, 'read'>;
}

/** Reads again what an ended write made stale, and calls back: after a success once that can be seen. */
function refreshAfter(
  { refresh, refreshAlways, restsOn }: Refreshing,
  result: Result<unknown>,
  queries: QueryClient,
  onSeen: () => void,
): void {
  const succeeded = 'answer' in result;
  const stale = succeeded || refreshAlways || mayHaveGoneThrough(result.error);
  const own = restsOn && [restsOn.read.queryKey];
  const families = [refresh, own].filter((one) => one !== undefined);
  const refreshed =
    stale &&
    families.length > 0 &&
    Promise.all(families.map((one) => refreshFamilies(queries, one as Families)));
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

type Words<Answer, Input> = Pick<WriteOptions<Answer, Input>, 'done' | 'requested' | 'failed'>;

/** A success stays one, whatever its answer lacks that the words speak of. */
function successWords<Answer, Input>(
  { done, requested = REQUESTED }: Words<Answer, Input>,
  answer: Answer,
  input: Input,
): Said {
  const words = isPendingSecondConfirmation(answer) ? requested : done;
  if (typeof words !== 'function') return words ?? undefined;
  try {
    return words(answer, input);
  } catch (error) {
    console.error('[useWrite]', error);
    return 'Done.';
  }
}

/** What the worker is told of a write that ended. */
function whatIsSaid<Answer, Input>(
  words: Words<Answer, Input>,
  input: Input,
  result: Result<Answer>,
): Omit<WriteOutcome, 'turn'> {
  if ('answer' in result) {
    const said = successWords(words, result.answer, input);
    if (typeof said !== 'object') return { tone: 'info', text: said };
    return 'alert' in said
      ? { tone: 'alert', text: said.alert }
      : { tone: 'warning', text: said.warning };
  }
  const { error } = result;
  if (error instanceof NothingSent) return { tone: 'alert', text: error.message, error };
  const { failed = anyMessage } = words;
  const text = typeof failed === 'string' ? fallbackOrDoubt(failed)(error) : failed(error, input);
  return { tone: 'alert', text, error };
}

/** One write of a desk, with everything that follows from it. */
export function useWrite<Answer, Input = void, Still = undefined>(
  options: WriteOptions<Answer, Input, Still>,
): Write<Answer, Input> {
  const queries = useQueryClient();
  const { session, tellAtEnd } = useAuth();
  const route = useContext(NavigationRouteContext);
  const around = useToldAround();
  const stored = useStillSo(options.restsOn);
  const unsaved = useUnsaved(options.stepOf);
  const [busy, setBusy] = useState(false);
  const [held, setHeld] = useState<{
    outcome: WriteOutcome;
    session: typeof session;
    about?: string;
  }>();
  // A second press can come before the first one's redraw, so the state alone can't refuse it.
  const running = useRef(false);
  const shown = useRef(false);
  /** Tells on what the line here has said for too short a time. */
  const handOver = useRef<() => void>(undefined);
  const inSight = useInSight();
  useEffect(() => {
    if (!inSight) return undefined;
    shown.current = true;
    return () => {
      shown.current = false;
      handOver.current?.();
      handOver.current = undefined;
    };
  }, [inSight]);
  const mounted = useRef(false);
  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);

  const { about: aboutOf } = options;
  const about = typeof aboutOf === 'string' ? aboutOf : undefined;

  const run = async (input: Input, typed?: string) => {
    if (running.current) return undefined;
    running.current = true;
    const turn = nextTurn();
    around.begin(turn);
    handOver.current = undefined;
    if (unsaved) {
      running.current = false;
      setHeld({ outcome: { turn, tone: 'alert', text: SAVE_FIRST }, session });
      return undefined;
    }
    setBusy(true);
    let toldOn = false;
    const line = ownLine(() => {
      // It says so here again.
      if (toldOn) around.begin(turn + 1);
      toldOn = false;
    });
    setHeld({ outcome: { turn, tone: 'info', line }, session, about });

    const screen = route?.key ?? '';
    const record = openRecordOn(screen);
    const typing = typingOfWrite(screen);
    const keys = keysOfWrite(session?.operatorId, options.newKey);
    const sameAccount = captureSessionGuard();
    const result = await attempt(async () =>
      options.send(input, { still: (await stored.check(input)) as Still, keyFor: keys.keyFor }),
    );
    const free = () => {
      running.current = false;
      setBusy(false);
    };
    // What another account's write came to is nobody's business here.
    if (!sameAccount()) {
      const refused = 'error' in result && neverWentOut(result.error);
      if (refused) typing.signedOut();
      tellAtEnd(refused ? NOT_DONE : MAY_BE_DONE);
      free();
      return undefined;
    }
    // Until the record shows the change, its button still offers what has just been done.
    const restsOn =
      typeof options.restsOn === 'function' ? options.restsOn(input) : options.restsOn;
    refreshAfter({ ...options, restsOn }, result, queries, free);
    const outcome: WriteOutcome = { turn, ...whatIsSaid(options, input, result) };
    if ('answer' in result) {
      typing.succeeded();
      stored.sent();
      keys.arrived();
    } else {
      typing.failed();
    }

    const tellOn = () => {
      toldOn = true;
      const name =
        (typeof aboutOf === 'function' ? aboutOf(input) : about) ??
        (record !== openRecordOn(screen) ? record : undefined);
      const left = name ? named(name, outcome) : outcome;
      if ('answer' in result) around.tell(left);
      else around.tell({ ...givenBack(left, typed), sentFrom: route });
    };
    if (mounted.current) setHeld({ outcome: { ...outcome, line }, session, about });
    if (!shown.current || line.hasGone()) {
      tellOn();
    } else {
      const told = Date.now();
      handOver.current = () => {
        if (Date.now() - told < TIME_TO_READ_MS) tellOn();
      };
    }
    // Where only the line has gone, the screen still has its own part to do.
    return shown.current && 'answer' in result ? result : undefined;
  };

  const isOver =
    !held || held.session !== session || (held.outcome.text === SAVE_FIRST && !unsaved);
  const turned = held?.about && held.about !== about;
  const outcome = turned ? named(held.about as string, held.outcome) : held?.outcome;
  return {
    run,
    busy,
    outcome: isOver ? undefined : outcome,
    clear: () => {
      handOver.current = undefined;
      setHeld(undefined);
    },
  };
}
