import {
  createSessionVault,
  deviceStorage,
  disableStaffPush,
  dropGoogleReturn,
  isReturningToSignIn,
  onWordFromOtherTabs,
  shownInTabs,
  showOtherTabs,
  showPath,
  tabMemory,
  tellOtherTabs,
} from '@vemora/ui';
import { endOperationsSession, setAuthToken, setSessionRejectedHandler } from './client';
import { withStorageDeadline } from './deadline';
import { forgetDeletedInstallation } from './forgetDeletedInstallation';
import { type LikelyPerson, lendSignIn, likelyPeople, whoseTab } from './peopleInTabs';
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
  /** Several people work in this browser, and one of these has to say that they go on in this tab. */
  whoGoesOn: readonly LikelyPerson[] | null;
  /** Rises when the tab goes over to somebody else: the screens then begin at the start. */
  handovers: number;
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
  let leaveTabs = () => {};
  let restores = 0;
  let state: SessionState = {
    session: null,
    loading: true,
    restoreFailed: false,
    notice: null,
    whoGoesOn: null,
    handovers: 0,
    generation: 0,
  };

  const publish = (changes: Partial<SessionState>) => {
    state = { ...state, ...changes };
    for (const listener of listeners) listener();
  };
  const isCurrent = (generation: number) => inPlace && generation === state.generation;

  /** Takes the session in use off this tab, or puts another one in its place. */
  function use(session: OperationsSession | null): void {
    clearCachedAnswers();
    setAuthToken(session?.token ?? null, session ? personOf(session) : undefined);
    leaveTabs();
    leaveTabs = session ? showOtherTabs(personOf(session)) : () => {};
  }

  function adopt(session: OperationsSession, generation: number): void {
    use(session);
    tabMemory.write(TAB_PERSON, personOf(session));
    publish({
      session,
      generation,
      loading: false,
      restoreFailed: false,
      notice: null,
      whoGoesOn: null,
    });
  }

  const endAtService = ({ token }: OperationsSession) =>
    endOperationsSession(token, disableStaffPush);

  /** @param leaver Whoever signs out: a newer sign-in that another tab has stored stays, unless it is theirs. */
  function endHere(notice: string | null, leaver?: string): void {
    const generation = state.generation + 1;
    const over = state.session?.token;
    const isOver = (text: string) => {
      const stored = parsedSession(text);
      if (!stored || stored.token === over) return true;
      if (personOf(stored) !== leaver) return false;
      // The tab that it was made in may be closed, so that nobody else would end it.
      endAtService(stored);
      return true;
    };
    use(null);
    publish({
      session: null,
      generation,
      loading: false,
      restoreFailed: false,
      notice,
      whoGoesOn: null,
    });
    dropGoogleReturn(APP);
    withStorageDeadline(vault.remove(isOver)).catch(() => {
      if (isCurrent(generation)) publish({ notice: NOT_CLEARED });
    });
  }

  const endOver = () => endHere(ENDED);

  /** The next person begins at the start, and not where this one was. */
  function signOutHere(leaver?: string): void {
    const { session } = state;
    endHere(null, leaver);
    tabMemory.clear();
    showPath('/login');
    if (session) endAtService(session);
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
    let working: string[];
    try {
      [text, returning, working] = await withStorageDeadline(
        forgetDeletedInstallation(vault).then(() =>
          Promise.all([vault.get(), isReturningToSignIn(APP), shownInTabs()]),
        ),
      );
    } catch {
      if (stillWanted()) publish({ loading: false, restoreFailed: true });
      return;
    }
    if (!stillWanted()) return;
    // The sign-in screen finishes the return; the stored session may be somebody else's.
    if (returning) return publish({ loading: false });

    const { session, people } = await whoseTab(
      parsedSession(text),
      tabMemory.read(TAB_PERSON),
      working,
    );
    if (!stillWanted()) return;
    if (session) adopt(session, generation);
    else if (people) publish({ loading: false, whoGoesOn: people });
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
      const stopListening = onWordFromOtherTabs(SIGNED_OUT, (person) => {
        if (state.session && personOf(state.session) === person) signOutHere();
      });
      const stopWatching = onWordFromOtherTabs(SIGNED_IN, (person) => {
        if (!state.session) return;
        const people = likelyPeople(personOf(state.session), person, []);
        publish({ whoGoesOn: people.length > 1 ? people : null });
      });
      // Whoever has yet to say that they go on here can't say it for another tab.
      const stopLending = lendSignIn(() => (state.whoGoesOn ? null : state.session));
      if (state.loading) restore();
      return () => {
        inPlace = false;
        stopListening();
        stopWatching();
        stopLending();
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
      // What somebody else has begun at Google isn't finished in this one's account.
      if (tabMemory.read(TAB_PERSON) !== personOf(session)) dropGoogleReturn(APP);
      adopt(session, generation);
      tellOtherTabs(SIGNED_IN, personOf(session));
      try {
        await withStorageDeadline(vault.set(JSON.stringify(session)));
      } catch {
        if (isCurrent(generation)) publish({ notice: NOT_SAVED });
        // A full device can still remove. An older sign-in, maybe another person's, must not come back.
        const isOlder = (text: string) => parsedSession(text)?.token !== session.token;
        vault.remove(isOlder).catch(() => {});
      }
    },

    /**
     * Answers who goes on in this tab: whoever worked here, who signs in again where the tab was opened
     * anew, or somebody else, to whom the tab is handed over.
     * @param person Null for somebody who has yet to sign in.
     */
    goOnAs(person: string | null) {
      const here = state.session ? personOf(state.session) : tabMemory.read(TAB_PERSON);
      if (person !== null && person === here) {
        publish({ whoGoesOn: null });
        return;
      }
      use(null);
      dropGoogleReturn(APP);
      tabMemory.write(TAB_PERSON, person ?? '');
      showPath('/');
      publish({
        session: null,
        generation: state.generation + 1,
        handovers: state.handovers + 1,
        loading: person !== null,
        notice: null,
        whoGoesOn: null,
      });
      if (person !== null) restore();
    },

    logout() {
      const person = state.session ? personOf(state.session) : undefined;
      signOutHere(person);
      if (person) tellOtherTabs(SIGNED_OUT, person);
    },

    /** Says at the sign-in screen what became of a step that a worker had taken before the session ended. */
    tellAtEnd(words: string) {
      const { session: current, loading, notice } = state;
      if (current || loading || notice?.includes(words)) return;
      publish({ notice: notice ? `${notice} ${words}` : words });
    },

    expire(session: OperationsSession) {
      if (session === state.session) endOver();
    },
  };
}
