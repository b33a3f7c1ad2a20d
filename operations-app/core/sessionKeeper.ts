import {
  createSessionVault,
  deviceStorage,
  disableStaffPush,
  dropGoogleReturn,
  isReturningToSignIn,
  onWordFromOtherTabs,
  showPath,
  tabPerson,
  tellOtherTabs,
} from '@vemora/ui';
import { endOperationsSession, setAuthToken, setSessionRejectedHandler } from './client';
import { withStorageDeadline } from './deadline';
import { forgetDeletedInstallation } from './forgetDeletedInstallation';
import {
  type OperationsSession,
  parsedSession,
  personOf,
  requireRestorableSession,
} from './session';

export interface SessionState {
  session: OperationsSession | null;
  /** The stored session is being restored or cleared. */
  loading: boolean;
  /** The storage could not be reached. */
  restoreFailed: boolean;
  /** What the worker should know. */
  notice: string | null;
  /**
   * Rises at every sign-in, sign-out, retry and reset. What began under an earlier one comes too late
   * to change anything.
   */
  generation: number;
}

const SIGN_IN_AGAIN = 'Please sign in again.';
const ENDED = 'Your sign-in has ended. Please sign in again.';
const NOT_SAVED = 'This device could not save your sign-in. You may need to sign in again.';
const NOT_CLEARED =
  'Signed out here. Saved sign-in could not be cleared. Secure this device before sharing it.';
const REPLACED = 'This browser is signed in to another account now, so this tab was signed out.';

const TIME_TO_READ_MS = 10_000;

const APP = 'OPERATOR';
/** Tells the other tabs who is signed in in this browser now; an empty word means nobody. */
const SIGNED_IN = 'signed in';

/**
 * Holds the signed-in session, and keeps the device's copy of it, the client's token and the cached
 * answers in step with it.
 */
export function createSessionKeeper(clearCachedAnswers: () => void) {
  const vault = createSessionVault('vemora_ops_session', deviceStorage, {
    strict: true,
    preventRestoreAfterRemove: true,
  });
  const listeners = new Set<() => void>();
  let inPlace = false;
  /** Settles once it is known whether a worker whose sign-in has ended goes on with another one. */
  let goesOn = Promise.resolve();
  let restores = 0;
  let state: SessionState = {
    session: null,
    loading: true,
    restoreFailed: false,
    notice: null,
    generation: 0,
  };

  const publish = (changes: Partial<SessionState>) => {
    state = { ...state, ...changes };
    for (const listener of listeners) listener();
  };
  const isCurrent = (generation: number) => inPlace && generation === state.generation;

  function adopt(session: OperationsSession, generation: number): void {
    const person = personOf(session);
    clearCachedAnswers();
    setAuthToken(session.token, person);
    const isAnother = tabPerson.was(person) === false;
    tabPerson.note(person);
    if (isAnother) {
      // Somebody else's open screens aren't theirs, nor is what that one has begun at Google.
      dropGoogleReturn(APP);
      showPath('/');
    }
    publish({ session, generation, loading: false, restoreFailed: false, notice: null });
  }

  /** @param inAllTabs Forgets whatever is stored. Otherwise a newer sign-in of another tab stays. */
  function endHere(notice: string | null, inAllTabs = false): void {
    const generation = state.generation + 1;
    const over = state.session?.token;
    const isOver = (text: string) => inAllTabs || (parsedSession(text)?.token ?? over) === over;
    setAuthToken(null);
    clearCachedAnswers();
    publish({ session: null, generation, loading: false, restoreFailed: false, notice });
    dropGoogleReturn(APP);
    withStorageDeadline(vault.remove(isOver)).catch(() => {
      if (isCurrent(generation)) publish({ notice: NOT_CLEARED });
    });
  }

  /** In another tab the same person may have signed in again, or an applicant become a worker. */
  async function takeNewer(over: OperationsSession): Promise<void> {
    const { generation } = state;
    const newer = parsedSession(await withStorageDeadline(vault.get()).catch(() => null));
    if (!newer || newer.token === over.token || !isCurrent(generation)) return;
    const isTheirs = over.actorType === 'CUSTOMER' || personOf(newer) === personOf(over);
    if (isTheirs) adopt(newer, generation);
  }

  function endOver(): void {
    const { session } = state;
    endHere(ENDED);
    if (session) goesOn = takeNewer(session);
  }

  /** What is opened here from now on is the next person's own. */
  function clearTab(): void {
    showPath('/login');
    tabPerson.note();
  }

  /** Its person has gone, and what they had open is not for whoever sits here next. */
  function leave(notice: string | null, inAllTabs?: boolean): void {
    const { session } = state;
    endHere(notice, inAllTabs);
    clearTab();
    if (session) endOperationsSession(session.token, disableStaffPush);
  }

  /**
   * Forgets a stored session that is of no use, and says so, unless something newer has begun.
   * @param useless Its text, where it is known.
   */
  async function clearStored(stillWanted: () => boolean, useless?: string): Promise<void> {
    try {
      await withStorageDeadline(vault.remove((text) => text === (useless ?? text)));
      if (stillWanted()) publish({ loading: false, notice: SIGN_IN_AGAIN });
    } catch {
      if (stillWanted()) publish({ loading: false, restoreFailed: true });
    }
  }

  async function restore(): Promise<void> {
    const { generation } = state;
    restores += 1;
    const thisRestore = restores;
    const stillWanted = () => isCurrent(generation) && thisRestore === restores;
    let text: string | null;
    let returning: boolean;
    try {
      [text, returning] = await withStorageDeadline(
        forgetDeletedInstallation(vault).then(() =>
          Promise.all([vault.get(), isReturningToSignIn(APP)]),
        ),
      );
    } catch {
      if (stillWanted()) publish({ loading: false, restoreFailed: true });
      return;
    }
    if (!stillWanted()) return;
    // The sign-in screen finishes the return; the stored session may be somebody else's.
    if (returning) return publish({ loading: false });

    const session = parsedSession(text);
    if (session) adopt(session, generation);
    else if (text === null) publish({ loading: false });
    else await clearStored(stillWanted, text);
  }

  /** Starts anew where nobody is signed in and nothing runs; says whether it did. */
  function beginAnew(): boolean {
    if (state.session || state.loading) return false;
    publish({ generation: state.generation + 1, restoreFailed: false, loading: true });
    return true;
  }

  return {
    current: () => state,

    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },

    /** Puts the keeper in place; may follow an earlier stop. Gives back the way to stop. */
    start() {
      inPlace = true;
      setAuthToken(state.session?.token ?? null);
      setSessionRejectedHandler(endOver);
      // Each tab may have signed in anew, so it is the person that counts.
      const stopListening = onWordFromOtherTabs(SIGNED_IN, (person) => {
        // What is being read may be over.
        if (state.loading) restore();
        else if (state.session) {
          if (personOf(state.session) !== person) leave(person ? REPLACED : null);
        } else if (person && tabPerson.was(person)) {
          // Their sign-in had ended here too.
          if (beginAnew()) restore();
        } else if (person && tabPerson.was(person) === false) clearTab();
      });
      if (state.loading) restore();
      return () => {
        inPlace = false;
        stopListening();
        setSessionRejectedHandler(null);
      };
    },

    retryRestore() {
      if (beginAnew()) restore();
    },

    resetRestore() {
      if (!beginAnew()) return;
      const { generation } = state;
      clearStored(() => isCurrent(generation));
    },

    /** @param offeredIn The generation in which the worker was offered this sign-in. */
    async login(session: OperationsSession, offeredIn: number): Promise<void> {
      if (!isCurrent(offeredIn)) return;
      const generation = offeredIn + 1;
      requireRestorableSession(session);
      const { session: before } = state;
      adopt(session, generation);
      try {
        await withStorageDeadline(vault.set(JSON.stringify(session)));
      } catch {
        if (isCurrent(generation)) publish({ notice: NOT_SAVED });
        // A full device can still remove. An older sign-in, maybe another person's, must not come back.
        const isOlder = (text: string) => parsedSession(text)?.token !== session.token;
        await withStorageDeadline(vault.remove(isOlder)).catch(() => {});
      }
      // Not earlier: a tab that is loaded now would find the last person's. In the other tabs of an applicant who
      // was approved nobody else has signed in.
      if (isCurrent(generation) && !before) tellOtherTabs(SIGNED_IN, personOf(session));
    },

    logout() {
      leave(null, true);
      tellOtherTabs(SIGNED_IN, '');
    },

    /**
     * Says what became of a step that a worker had taken before the session ended: at the sign-in screen, or to
     * the same worker who goes on.
     */
    async tellAtEnd(words: string, worker: OperationsSession | null) {
      await goesOn;
      const { session: current, loading, notice, generation } = state;
      const isOthers = current && !(worker && personOf(worker) === personOf(current));
      if (isOthers || loading || notice?.includes(words)) return;
      publish({ notice: notice ? `${notice} ${words}` : words });
      const goes = () =>
        isCurrent(generation) &&
        publish({ notice: state.notice?.replace(words, '').trim() || null });
      // At work it would soon speak of another step.
      if (current) setTimeout(goes, TIME_TO_READ_MS);
    },

    expire(session: OperationsSession) {
      if (session === state.session) endOver();
    },
  };
}
