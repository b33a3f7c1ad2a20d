import {
  createSessionVault,
  deviceStorage,
  disableStaffPush,
  dropGoogleReturn,
  isReturningToSignIn,
  onWordFromOtherTabs,
  showPath,
  tabMemory,
  tellOtherTabs,
} from '@vemora/ui';
import { endOperationsSession, setAuthToken, setSessionRejectedHandler } from './client';
import { withStorageDeadline } from './deadline';
import { forgetDeletedInstallation } from './forgetDeletedInstallation';
import {
  isRestorableSession,
  type OperationsSession,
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
  /** Another person has signed in with this browser since: somebody has to say who goes on in this tab. */
  otherPerson: boolean;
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

const APP = 'OPERATOR';
const SIGNED_OUT = 'signed out';
const SIGNED_IN = 'signed in';
/** Who works in this tab, over its reloads. */
const TAB_PERSON = 'vemora.person';

function parsed(text: string | null): unknown {
  try {
    return text === null ? null : JSON.parse(text);
  } catch {
    return null;
  }
}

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
  let restores = 0;
  let state: SessionState = {
    session: null,
    loading: true,
    restoreFailed: false,
    notice: null,
    otherPerson: false,
    generation: 0,
  };

  const publish = (changes: Partial<SessionState>) => {
    state = { ...state, ...changes };
    for (const listener of listeners) listener();
  };
  const isCurrent = (generation: number) => inPlace && generation === state.generation;

  function adopt(session: OperationsSession, generation: number): void {
    clearCachedAnswers();
    setAuthToken(session.token, personOf(session));
    tabMemory.write(TAB_PERSON, personOf(session));
    publish({
      session,
      generation,
      loading: false,
      restoreFailed: false,
      notice: null,
      otherPerson: false,
    });
  }

  function endHere(notice: string | null): void {
    const generation = state.generation + 1;
    const over = state.session?.token;
    // What another tab has stored since is somebody's newer sign-in and stays.
    const isOver = (text: string) => {
      const stored = parsed(text);
      return !isRestorableSession(stored) || stored.token === over;
    };
    setAuthToken(null);
    clearCachedAnswers();
    publish({
      session: null,
      generation,
      loading: false,
      restoreFailed: false,
      notice,
      otherPerson: false,
    });
    dropGoogleReturn(APP);
    withStorageDeadline(vault.remove(isOver)).catch(() => {
      if (isCurrent(generation)) publish({ notice: NOT_CLEARED });
    });
  }

  const endOver = () => endHere(ENDED);

  /** The next person begins at the start, and not where this one was. */
  function signOutHere(): void {
    endHere(null);
    tabMemory.write(TAB_PERSON, '');
    showPath('/login');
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
    const stored = parsed(text);
    // The sign-in screen finishes the return; the stored session may be somebody else's.
    if (text === null || returning) publish({ loading: false });
    else if (isRestorableSession(stored)) {
      const here = tabMemory.read(TAB_PERSON);
      if (here && here !== personOf(stored)) publish({ loading: false, otherPerson: true });
      else adopt(stored, generation);
    } else await clearStored(stillWanted, text);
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
      const stopListening = onWordFromOtherTabs(SIGNED_OUT, (token) => {
        if (token === state.session?.token) signOutHere();
      });
      const stopWatching = onWordFromOtherTabs(SIGNED_IN, (person) => {
        if (state.session) publish({ otherPerson: person !== personOf(state.session) });
      });
      if (state.loading) restore();
      return () => {
        inPlace = false;
        stopListening();
        stopWatching();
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
      adopt(requireRestorableSession(session), generation);
      tellOtherTabs(SIGNED_IN, personOf(session));
      try {
        await withStorageDeadline(vault.set(JSON.stringify(session)));
      } catch {
        if (isCurrent(generation)) publish({ notice: NOT_SAVED });
      }
    },

    /** Whoever worked in this tab goes on, or signs in again where the tab was opened anew. */
    goOnAsBefore: () => publish({ otherPerson: false }),

    /** The tab is handed over to the person who signed in last, whose session is the stored one. */
    goOnAsOther() {
      tabMemory.write(TAB_PERSON, '');
      setAuthToken(null);
      clearCachedAnswers();
      const generation = state.generation + 1;
      publish({ session: null, generation, loading: true, notice: null, otherPerson: false });
      restore();
    },

    logout() {
      const token = state.session?.token;
      signOutHere();
      if (!token) return;
      tellOtherTabs(SIGNED_OUT, token);
      endOperationsSession(token, disableStaffPush);
    },

    expire(session: OperationsSession) {
      if (session === state.session) endOver();
    },
  };
}
