import { type Began, isSame } from '../typing/began';

// What a form holds beside its reading, and what becomes of that: as somebody types, as a write takes it along, and once
// that has ended. Pure functions from one state to the next; `useForm` calls them.

/** A text that was typed, or a value that was chosen. */
export interface Typed {
  is: unknown;
  /** What the worker knew when they began it; nothing where it counts on what its record shows when it is sent. */
  began?: Began;
  /** What the reading had when it was saved, or typed back to it: the next other one takes its place. */
  follows?: { was: unknown };
  isSaved?: true;
}

export type AllTyped = Readonly<Record<string, Typed>>;

type Texts = Readonly<Record<string, unknown>>;

export interface FormState {
  /** The record that all of it is about. */
  of?: string;
  typed: AllTyped;
  /** The fields that wait for an answer. */
  going: readonly string[];
  /** What has left its fields and has no answer yet, one after another. */
  left: readonly AllTyped[];
  /** What comes back into its fields as they are drawn next: until then somebody may type and send there. */
  back: AllTyped;
  /** The button that has sent what stands in its fields. */
  sentAs?: { button: string; names: readonly string[] };
  /** By which the service knows again what stands there. */
  key?: string;
}

/** One press of a button that sends the form, or some of it. */
export interface Press {
  names: readonly string[];
  /** What was typed of these. */
  texts: Texts;
  /** Of that, what makes room for the next one at once. */
  leaving: AllTyped;
  /** Whether a field belongs to one sending, such as a reason. */
  isOnce: (name: string) => boolean;
  /** The button, and what goes along with the form. */
  as: string;
}

export const mapped = <One, Next>(
  all: Readonly<Record<string, One>>,
  next: (one: One, name: string) => Next,
): Record<string, Next> =>
  Object.fromEntries(Object.entries(all).map(([name, one]) => [name, next(one, name)]));

export const only = <One>(
  all: Readonly<Record<string, One>>,
  wanted: (one: One, name: string) => boolean,
): Record<string, One> =>
  Object.fromEntries(Object.entries(all).filter(([name, one]) => wanted(one, name)));

export const textsOf = (typed: AllTyped) => mapped(typed, ({ is }) => is);

/** Texts that come back stand before what was typed since. */
const before = (typed: AllTyped, earlier: AllTyped): AllTyped => ({
  ...typed,
  ...mapped(earlier, (one, name) => ({
    ...one,
    is: [one.is, typed[name]?.is].filter(Boolean).join(' '),
  })),
});

export const untouched = (of: string | undefined): FormState => ({
  of,
  typed: {},
  going: [],
  left: [],
  back: {},
  sentAs: undefined,
  key: undefined,
});

/** As it is drawn: a newer reading takes the place of what was saved. The state itself, where nothing has come. */
export function asDrawn(state: FormState, of: string | undefined, stored: Texts): FormState {
  if (state.of !== of) return untouched(of);
  const typed = only(
    before(state.typed, state.back),
    ({ follows }, name) => !follows || isSame(follows.was, stored[name]),
  );
  const hasCome =
    Object.keys(state.back).length > 0 ||
    Object.keys(typed).length < Object.keys(state.typed).length;
  return hasCome ? { ...state, typed, back: {} } : state;
}

/** All that is written and not known to have arrived, for who opens the form again. */
export const written = ({ typed, left }: FormState): AllTyped => left.reduceRight(before, typed);

/**
 * @param known What the worker knows by now. Whoever types on began earlier, unless that text was saved; a button fills
 * a field anew.
 */
export const afterTyping = (
  { typed, sentAs }: FormState,
  texts: Texts,
  stored: Texts,
  known: Began | undefined,
  isFilled: boolean,
): Partial<FormState> => ({
  typed: {
    ...typed,
    ...mapped(texts, (is, name): Typed => {
      if (isSame(is, stored[name])) return { is, follows: { was: stored[name] } };
      const { follows, began } = typed[name] ?? {};
      return { is, began: (!isFilled && !follows && began) || known };
    }),
  },
  // What is typed for another button of the form leaves this one as it was.
  sentAs: sentAs?.names.some((name) => name in texts) ? undefined : sentAs,
  key: undefined,
});

export const afterPress = (
  { typed, left }: FormState,
  { names, leaving }: Press,
  inARow: boolean,
): Partial<FormState> => ({
  going: inARow ? [] : names,
  typed: only(typed, (_, name) => !(name in leaving)),
  left: [...left, leaving],
});

const withoutLeft = ({ left }: FormState, { leaving }: Press): Partial<FormState> => ({
  going: [],
  left: left.filter((one) => one !== leaving),
});

/**
 * What belonged to this sending goes; the rest is saved, and follows the next reading.
 * @param key The one under which it went out: what was typed since has another one.
 */
export function afterArrival(
  state: FormState,
  press: Press,
  key: string | undefined,
  stored: Texts,
): Partial<FormState> {
  const { names, texts, leaving, isOnce, as } = press;
  /** Buttons and readings may have filled a field meanwhile. */
  const isAsSent = ({ is }: Typed, name: string) =>
    name in texts && !(name in leaving) && isSame(is, texts[name]);
  return {
    ...withoutLeft(state, press),
    typed: mapped(
      only(state.typed, (one, name) => !(isOnce(name) && isAsSent(one, name))),
      (one, name) =>
        isAsSent(one, name) ? { ...one, follows: { was: stored[name] }, isSaved: true } : one,
    ),
    sentAs: names.every((name) => isOnce(name) || isSame(state.typed[name]?.is, texts[name]))
      ? { button: as, names }
      : undefined,
    key: state.key === key ? undefined : state.key,
  };
}

/** A refused message comes back before what is typed by now, a refused name only where no next one is begun. */
export function afterRefusal(
  state: FormState,
  press: Press,
  key: string | undefined,
  isMessage: boolean,
): Partial<FormState> {
  const { leaving } = press;
  const isNextTyped = Object.keys(leaving).some((name) => state.typed[name]?.is);
  return {
    ...withoutLeft(state, press),
    ...(isMessage && { back: before(state.back, leaving) }),
    ...(!isMessage && !isNextTyped && { typed: { ...state.typed, ...leaving } }),
    key: state.key === key ? key : undefined,
  };
}
