import { keepForPerson, typingsOfPerson } from './typingForPerson';

// What was typed in forms that were left, by the place of the form; and which of it a write may have sent.

/** How long after a refusal a form may go that it takes away, such as with a row that was decided meanwhile. */
const GOES_WITH_REFUSAL_MS = 3_000;

/** A write that runs, or was refused just now. */
interface Sending {
  screen: string;
  failedAt?: number;
}

const sendings = new Set<Sending>();

/** What was typed in a form that was left. */
interface Left {
  typed: unknown;
  isTheirs: () => boolean;
}

/** Left while writes of its screen ran: any of them may have sent it. */
interface Undecided extends Left {
  /** What is kept where none of them has; nothing where it was given up. */
  back: unknown;
  /** The form that it was typed in. */
  by: string;
  writes: Set<Sending>;
}

const undecided = new Map<string, Undecided>();

/**
 * What is back when its form is opened again, for as long as the application runs and the same person is signed in.
 */
const kept = new Map<string, Left>();

/** Forms that were opened again already: each takes its text where nothing new is typed. */
const opened = new Map<string, (typed: unknown) => boolean>();

function keep(place: string, left: Left): void {
  if (left.typed === undefined) return;
  if (!left.isTheirs() || !opened.get(place)?.(left.typed)) kept.set(place, left);
}

const isOver = ({ failedAt }: Sending): boolean =>
  failedAt !== undefined && Date.now() - failedAt > GOES_WITH_REFUSAL_MS;

interface TypingOfWrite {
  /** The write was refused, or its answer never came: what was left meanwhile is kept. */
  failed: () => void;
  /** The service no longer took the worker's sign-in: what was left waits until they have signed in again. */
  signedOut: () => void;
  /** What it has sent was forgotten by then; what was only written beside it is kept. */
  succeeded: () => void;
}

/** A write begins on a screen. The forms that leave that screen before its end may have been for it. */
export function typingOfWrite(screen: string): TypingOfWrite {
  for (const one of sendings) if (isOver(one)) sendings.delete(one);
  const sending: Sending = { screen };
  const person = typingsOfPerson();
  sendings.add(sending);
  const leftMeanwhile = () => [...undecided].filter(([, { writes }]) => writes.has(sending));
  const ended = () => {
    for (const [place, { back, isTheirs, writes }] of leftMeanwhile()) {
      writes.delete(sending);
      if (writes.size) continue;
      undecided.delete(place);
      keep(place, { typed: back, isTheirs });
    }
  };
  return {
    failed: () => {
      sending.failedAt = Date.now();
      for (const [, left] of leftMeanwhile()) left.back = left.typed;
      ended();
    },
    signedOut: () => {
      sendings.delete(sending);
      for (const [place, { typed }] of leftMeanwhile()) {
        undecided.delete(place);
        keepForPerson(person, place, typed);
      }
    },
    succeeded: () => {
      sendings.delete(sending);
      ended();
    },
  };
}

/** A form is left at a place, with what was typed there. */
export function leaveText(screen: string, place: string, left: Omit<Undecided, 'writes'>): void {
  const mayBeFor = [...sendings].filter((one) => one.screen === screen && !isOver(one));
  const writes = new Set(mayBeFor.filter(({ failedAt }) => failedAt === undefined));
  const back = writes.size < mayBeFor.length ? left.typed : left.back;
  if (writes.size) undecided.set(place, { ...left, back, writes });
  else keep(place, { typed: back, isTheirs: left.isTheirs });
}

/** What was typed in this form was sent, or given up. */
export function forgetText(form: string): void {
  for (const [place, { by }] of undecided) if (by === form) undecided.delete(place);
}

/**
 * A form stands at this place now. `take` is given what was left there, at once or when a write has failed, and says
 * whether it took it. Gives what ends that.
 */
export function takeTextsAt(place: string, take: (typed: unknown) => boolean): () => void {
  const left = kept.get(place);
  if (left && (!left.isTheirs() || take(left.typed))) kept.delete(place);
  opened.set(place, take);
  return () => {
    if (opened.get(place) === take) opened.delete(place);
  };
}
