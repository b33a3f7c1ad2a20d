import { hashKey, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { useAuth } from '../../core/AuthProvider';
import { ApiError, captureSessionGuard } from '../../core/client';
import { NothingSent } from '../../core/NothingSent';
import { type KeyFor, keysOfWrite } from '../../core/unanswered';
import type { SentForm } from '../form/sentForm';
import type { WriteOutcome } from '../outcome/outcome';
import { useOutcomeLine } from '../outcome/useOutcomeLine';
import { type Result, type Words, whatIsSaid } from '../outcome/whatIsSaid';
import { readAgain } from '../read/readAgain';
import { noteOwnChange } from '../typing/began';
import { idOf, type RecordOf } from '../typing/recordOf';
import { useIsBeingSaved, useUnsaved } from '../typing/unsaved';
import { type AsSeen, holdToSeen, STILL_SO } from './asSeen';
import { type Refreshing, refreshAfter } from './refreshAfter';
import { wasReplaced } from './replaceAnswer';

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

export interface WriteOptions<Answer, Input, Still = undefined>
  extends Words<Answer, Input>,
    Refreshing {
  send: (input: Input, sending: Sending<Still>) => Promise<Answer>;
  /**
   * The form that it sends, of `useForm` or `useReason`. What it rests on then counts as it was at the first
   * change, and after a success nothing of it goes out again. Where many forms share a write, see its `with`.
   * A write without a form, or with a mere note, is a step: it waits for the unsaved changes of its record.
   */
  form?: SentForm | ((input: NoInfer<Input>) => SentForm | undefined);
  /**
   * What the worker saw when they pressed, as `asSeen(read, see)`: stored values that are replaced, or a record
   * that is decided without a dialog. It is read again right before; where a colleague has changed it, nothing is
   * sent and the worker is told what changed. A function, where one write serves many records; `null` for something
   * new, which replaces nothing.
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
  /** Makes the keys of `keyFor`, where the service expects another form. */
  newKey?: () => string;
}

export interface Write<Answer, Input> {
  /**
   * Sends the write, unless one is running or its change isn't on the screen yet. Gives the answer after a
   * success, for a screen that closes a dialog or goes on; nothing after a failure, or when the screen has
   * gone meanwhile.
   * @param typed What was typed for it in a dialog: it is given back with a failure that is told elsewhere.
   */
  run: (input: Input, typed?: string) => Promise<{ answer: Answer } | undefined>;
  /** Whether unsaved changes beside it hold it up; if so, its line tells. */
  mustWait: (input: Input) => boolean;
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

/** How it ended is told where the shared write's own `<Outcome>` stands. */
export interface WriteOfForm<Answer, Input> extends Pick<Write<Answer, Input>, 'run' | 'busy'> {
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

type Chosen = (input: never) => unknown;

/** What holds for every press; nothing where each one chooses it. */
const forAll = <Option>(option: Option): Exclude<Option, Chosen> | undefined =>
  typeof option === 'function' ? undefined : (option as Exclude<Option, Chosen>);

/** One write of a desk, with everything that follows from it. */
export function useWrite<Answer, Input = void, Still = undefined>(
  options: WriteOptions<Answer, Input, Still>,
): Write<Answer, Input> {
  const queries = useQueryClient();
  const { tellAtEnd } = useAuth();
  const unsavedFor = useUnsaved();
  const [busy, setBusy] = useState(false);
  // A second press can come before the first one's redraw, so the state alone can't refuse it.
  const running = useRef(false);

  const { decidesOn } = options;
  const form = forAll(options.form);
  const writes = form?.writes;
  const restsOnRead = forAll(options.restsOn)?.read ?? decidesOn?.read;
  const read = restsOnRead && hashKey(restsOnRead.queryKey);
  const isForAny = typeof options.of === 'function';
  useEffect(() => writes?.add({ read, isForAny }), [writes, read, isForAny]);
  const record = forAll(options.of) ?? form?.record;
  const line = useOutcomeLine(record);
  const isSaving = useIsBeingSaved(
    form?.edits ? undefined : { of: idOf(record), read: form ? undefined : read },
  );

  /** What a press is about. */
  const about = (input: Input, own?: OwnPart) => {
    const sent = own?.form ?? given(options.form, input);
    const restsOn = own?.restsOn ?? given(options.restsOn, input);
    const record = own?.of ?? given(options.of, input) ?? sent?.record;
    const seenIn = restsOn?.read ?? decidesOn?.read;
    // A note goes with a step of its record, but with no other one that happens to rest on the same.
    const step = { of: idOf(record), read: !sent && seenIn ? hashKey(seenIn.queryKey) : undefined };
    return { sent, restsOn, seenIn, record, unsaved: sent?.edits ? [] : unsavedFor(step) };
  };

  const waits = ({ record, unsaved }: ReturnType<typeof about>): boolean => {
    if (unsaved.length) line.begin(record).waitsFor(unsaved);
    return unsaved.length > 0;
  };

  const run = async (input: Input, typed?: string, own?: OwnPart) => {
    if (running.current) return undefined;
    const press = about(input, own);
    if (waits(press)) return undefined;
    const { sent, restsOn, seenIn, record } = press;
    running.current = true;
    setBusy(true);
    const free = () => {
      running.current = false;
      setBusy(false);
    };

    const telling = line.begin(record);
    const sameAccount = captureSessionGuard();
    const keys = keysOfWrite(options.newKey);
    // Where each press names its form, that one has its write only now.
    const hasSent = sent?.writes.add({ read: seenIn && hashKey(seenIn.queryKey) });
    const hasEnded = sent?.goesOut();
    let lookedAt: unknown;
    const result = await attempt(async () => {
      // A reason that was refused for one record doesn't go out for the next one unread.
      const other = sent?.typedForOther(record);
      if (other)
        throw new NothingSent(`What is typed here was for ${other}. Check it and send again.`);
      if (restsOn) await holdToSeen(queries, restsOn, input, sent);
      else await decidesOn?.look(input);
      lookedAt = seenIn && queries.getQueryData(seenIn.queryKey);
      if (seenIn) wasReplaced(seenIn);
      const still = (seenIn && STILL_SO) as Still;
      return options.send(input, { still, keyFor: keys.keyFor });
    });
    hasSent?.();
    const said = whatIsSaid(options, input, result);
    // What came to nothing can be tried again as it stands.
    const hasArrived = 'answer' in result && said.tone !== 'alert';
    if (hasArrived) sent?.sent();
    hasEnded?.(hasArrived ? undefined : { for: record });

    // What another account's write came to is nobody's business here.
    if (!sameAccount()) {
      tellAtEnd('error' in result && neverWentOut(result.error) ? NOT_DONE : MAY_BE_DONE);
      free();
      return undefined;
    }
    if ('answer' in result) keys.arrived();
    const isRead = 'answer' in result && seenIn !== undefined && wasReplaced(seenIn);
    refreshAfter(result, queries, options, isRead ? undefined : restsOn?.read.queryKey, free);
    if ('answer' in result && seenIn) {
      const next = isRead ? Promise.resolve() : readAgain(queries, [seenIn], false);
      noteOwnChange(queries, seenIn, lookedAt, next);
    }
    const isThere = telling.ended(said, typed);
    return isThere && 'answer' in result ? result : undefined;
  };

  return {
    run: (input, typed) => run(input, typed),
    mustWait: (input) => waits(about(input)),
    busy: busy || isSaving,
    outcome: line.outcome,
    clear: line.clear,
    form,
    with: (own) => ({
      busy,
      form: own.form,
      run: (input, typed) => run(input, typed, own),
    }),
  };
}
