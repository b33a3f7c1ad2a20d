import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { requireOnline } from '@vemora/ui';
import { useAuth } from '../../core/AuthProvider';
import { ApiError, captureSessionGuard } from '../../core/client';
import { NothingSent } from '../../core/NothingSent';
import { isTold } from '../../core/unanswered';
import type { SentForm } from '../form/sentForm';
import type { WriteOutcome } from '../outcome/outcome';
import { useOutcome } from '../outcome/useOutcome';
import { type Result, type Words, whatIsSaid } from '../outcome/whatIsSaid';
import { readAgain } from '../read/readAgain';
import { noteOwnChange } from '../typing/began';
import { idOf, type RecordOf } from '../typing/recordOf';
import { type AsSeen, holdToSeen, STILL_SO, UNREADABLE } from './asSeen';
import { type Refreshing, refreshAfter } from './refreshAfter';
import { wasReplaced } from './replaceAnswer';
import { useTurns } from './useTurns';

/** What a write is given besides its input. */
export interface Sending<Still = unknown> {
  /**
   * By which the service knows a write again that is sent more than once. It belongs to the form as it stands: after a
   * lost answer the same goes out with the same key, and anything else with another one.
   */
  key: string;
  /** What the service's functions ask for that replace stored values: see `restsOn`. */
  still: Still;
}

export interface WriteOptions<Answer, Input, Still = undefined>
  extends Words<Answer, Input>,
    Refreshing {
  send: (input: Input, sending: Sending<Still>) => Promise<Answer>;
  /**
   * The form that it sends, of `useForm` or `useReason`. What it rests on then counts as it was at the first
   * change, and after a success nothing of it goes out again. Where many forms share a write, see its `with`.
   */
  form?: SentForm | ((input: NoInfer<Input>) => SentForm | undefined);
  /**
   * What the worker saw when they pressed, as `asSeen(read, see)`: stored values that are replaced, or a record
   * that is decided without a dialog. It is read again right before; where a colleague has changed it, nothing is
   * sent and the worker is told what changed. A function, where one write serves many records, and `null` for something
   * new, which replaces nothing; but a form must be told before somebody types in it: see `with`.
   */
  restsOn?:
    | AsSeen<Still, NoInfer<Input>>
    | ((input: NoInfer<Input>) => AsSeen<Still, NoInfer<Input>> | null);
  /**
   * The record that it is for, with the name that it has where its outcome is told elsewhere; by default its
   * form's. A function, where one write serves many records.
   */
  of?: RecordOf | ((input: NoInfer<Input>) => RecordOf | undefined);
  /** What a decision rests on, which looks for itself and ends the write where that has changed. */
  decidesOn?: {
    read: { queryKey: QueryKey };
    look: (input: NoInfer<Input>) => Promise<void>;
  };
  /** Makes the `key`, where the service expects another form. */
  newKey?: () => string;
}

export interface Write<Answer, Input> {
  /**
   * Sends the write, unless one is running or its change isn't on the screen yet: then only what is sent in a row
   * waits for its turn. Gives the answer after a success, for a screen that closes a dialog or goes on; nothing after a
   * failure, or when the screen has gone meanwhile.
   */
  run: (input: Input) => Promise<{ answer: Answer } | undefined>;
  busy: boolean;
  /** For `<Outcome of={…} />`. */
  outcome?: WriteOutcome;
  /** Takes the outcome away. */
  clear: () => void;
  /** For `<SendForm of={…}>`. */
  form?: SentForm;
  /** The write for one of several forms that share it: `const save = act.with({ form, restsOn })`. */
  with: (own: OwnPart) => WriteOfForm<Answer, Input>;
}

/** What one of several forms has of its own; see the options. */
interface OwnPart {
  form: SentForm;
  restsOn?: AsSeen<unknown, unknown>;
  of?: RecordOf;
}

/** Its outcome is only what came of this form. */
export interface WriteOfForm<Answer, Input>
  extends Pick<Write<Answer, Input>, 'run' | 'busy' | 'outcome'> {
  form: SentForm;
}

/** At the sign-in screen, which anybody may see: so without a name. */
const NOT_DONE = 'Your last step was not carried out.';
const MAY_BE_DONE = 'Your last step may have gone through: check before you repeat it.';

/** Also where the look at what the write rests on was refused already. */
const neverWentOut = (error: unknown) =>
  error instanceof NothingSent || (error instanceof ApiError && error.status === 401);

const attempt = <Answer>(send: () => Promise<Answer>): Promise<Result<Answer>> =>
  send().then(
    (answer) => ({ answer }),
    (error) => ({ error }),
  );

const given = <Value, Input>(
  option: Value | ((input: Input) => Value | undefined | null) | undefined,
  input: Input,
): Value | undefined =>
  typeof option === 'function'
    ? ((option as (input: Input) => Value | undefined | null)(input) ?? undefined)
    : option;

const newKey = (): string => `${Date.now()}:${Math.random().toString(36).slice(2)}`;

/** One write of a desk, with everything that follows from it. */
export function useWrite<Answer, Input = void, Still = undefined>(
  options: WriteOptions<Answer, Input, Still>,
): Write<Answer, Input> {
  const queries = useQueryClient();
  const { tellAtEnd } = useAuth();
  const turns = useTurns();
  const { decidesOn, form: anyForm, restsOn: anySeen, of: anyRecord } = options;
  const form = typeof anyForm === 'function' ? undefined : anyForm;
  const record = typeof anyRecord === 'function' ? undefined : (anyRecord ?? form?.record);
  const { outcome, clear, begin } = useOutcome(record);
  const read = (typeof anySeen === 'function' ? undefined : anySeen?.read) ?? decidesOn?.read;
  if (read) form?.restsOn(read);

  const run = async (input: Input, own?: OwnPart) => {
    const sent = own?.form ?? given(anyForm, input);
    if (!turns.accept(sent)) return undefined;
    const sameAccount = captureSessionGuard();
    const makeKey = options.newKey ?? newKey;
    const key = sent?.keyBy(makeKey) ?? makeKey();
    const hasEnded = sent?.goesOut();
    if (sent && turns.isTaken()) {
      const isItsTurn = await turns.wait(sent, () => hasEnded?.(false));
      if (!isItsTurn || !sameAccount()) return undefined;
    } else if (sent?.inARow) clear();
    turns.take();

    const restsOn = own?.restsOn ?? given(anySeen, input);
    const seenIn = restsOn?.read ?? decidesOn?.read;
    const about = own?.of ?? given(anyRecord, input) ?? sent?.record;
    const failedBefore = outcome?.about === idOf(about) ? outcome?.error : undefined;
    const tell = begin(about, sent?.id);
    let lookedAt: unknown;
    const result = await attempt(async () => {
      try {
        if (restsOn) await holdToSeen(queries, restsOn, input, sent);
        else await decidesOn?.look(input);
      } catch (held) {
        // Only who was told what is different sends on knowingly. A dialog may only say that something is.
        if (restsOn && (held as Error).message !== UNREADABLE) await isTold(failedBefore);
        // Offline it fails as any other write does.
        else if (restsOn) requireOnline('do this');
        throw held;
      }
      lookedAt = seenIn && queries.getQueryData(seenIn.queryKey);
      if (seenIn) wasReplaced(seenIn);
      return options.send(input, { still: (seenIn && STILL_SO) as Still, key });
    });
    if ('error' in result && result.error instanceof NothingSent) turns.hold();
    const said = whatIsSaid(options, input, result);
    // What came to nothing can be tried again as it stands.
    const hasArrived = 'answer' in result && said.tone !== 'alert';
    // First those behind it, so that the failed message stands before them again.
    if (!hasArrived && sent?.draft) turns.giveBackBehind(sent);
    hasEnded?.(hasArrived);

    // What another account's write came to is nobody's business here.
    if (!sameAccount()) {
      tellAtEnd('error' in result && neverWentOut(result.error) ? NOT_DONE : MAY_BE_DONE);
      turns.end();
      return undefined;
    }
    const isRead = 'answer' in result && seenIn !== undefined && wasReplaced(seenIn);
    const refreshed = refreshAfter(
      result,
      queries,
      options,
      isRead ? undefined : restsOn?.read.queryKey,
    );
    // Until what was done can be seen, the button would offer it again. One in a row has left its field.
    if (refreshed && 'answer' in result && (seenIn || !sent?.inARow)) refreshed.then(turns.end);
    else turns.end();
    if ('answer' in result && seenIn) {
      const next = isRead ? Promise.resolve() : readAgain(queries, [seenIn], false);
      noteOwnChange(queries, seenIn, lookedAt, next);
    }
    return tell(said, refreshed) && 'answer' in result ? result : undefined;
  };

  return {
    run: (input) => run(input),
    busy: turns.busy,
    outcome,
    clear,
    form,
    with: (own) => {
      if (own.restsOn) own.form.restsOn(own.restsOn.read);
      else if (read) own.form.restsOn(read);
      return {
        busy: turns.busy,
        form: own.form,
        outcome: outcome?.form === own.form.id ? outcome : undefined,
        run: (input) => run(input, own),
      };
    },
  };
}
