import { hashKey } from '@tanstack/react-query';
import { isApiError } from '../../account/accountKit';
import { messageOf } from '../../account/authScreen/messageOf';
import { isVersionConflict } from '../../account/isVersionConflict';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { keyTurns } from '../../offline/keyTurns';
import { mayHaveGoneThrough } from '../../payments/mayHaveGoneThrough';
import { onBackground } from '../../platform/appActivity';
import type { MerchantRegistrationDraft } from './draft/draft';
import { initialDraft } from './draft/initialDraft';
import { registrationDraft } from './draft/registrationDraft';

/** How long after the last change the draft is saved. */
const PAUSE_MS = 900;
/** How long after a save that didn't reach the service the next one tries. */
const RETRY_MS = 5000;

export interface KeptRegistration {
  draft: MerchantRegistrationDraft;
  /** The last record of the service, whose version the next save must name. */
  application: OnboardingApplication;
  /** Why the last automatic save failed. */
  saveError?: string;
}

export type Edit = (draft: MerchantRegistrationDraft) => MerchantRegistrationDraft;
type Call<Answer> = () => Promise<Answer>;

/** Whether it wasn't the service that refused: then the write may have gone through, or may do so later. */
const isUnanswered = (failure: unknown) => !isApiError(failure) || mayHaveGoneThrough(failure);

/** Places aside: the service completes them. */
const isSameDraft = (
  { merchants: _these, ...one }: MerchantRegistrationDraft,
  { merchants: _those, ...other }: MerchantRegistrationDraft,
) => hashKey([one]) === hashKey([other]);

/**
 * Keeps a registration's draft on the service while it is edited. Its writes wait for one another, so that
 * each names the version that the one before was answered with.
 */
export function registrationKeeper(opened: OnboardingApplication) {
  const { applicationId } = opened;
  let kept: KeptRegistration = { draft: initialDraft(opened), application: opened };
  // What was opened may differ from what is stored, so it counts as changed.
  let revision = 1;
  let savedRevision = 0;
  let edited = false;
  let lastSent = opened.data;
  let mayHaveArrived = false;
  /** The draft was changed elsewhere: nothing goes over it before the person has tried again. */
  let isOvertaken = false;
  let handOver: ((application: OnboardingApplication) => void) | undefined;
  let pause: ReturnType<typeof setTimeout> | undefined;
  const listeners = new Set<() => void>();
  const turns = keyTurns();
  const inTurn = <Answer>(work: Call<Answer>) => turns([applicationId], work);

  const show = (change: Partial<KeptRegistration>) => {
    kept = { ...kept, ...change };
    for (const listener of listeners) listener();
  };

  const take = (application: OnboardingApplication, change: Partial<KeptRegistration> = {}) => {
    show({ ...change, application });
    handOver?.(application);
  };

  const stored = async () => {
    const mine = await onboardingApi.mine();
    return mine.find((application) => application.applicationId === applicationId);
  };

  /**
   * A write without an answer may have gone through, and then the next one would name an old version. The new
   * one is taken only if nobody else changed the draft.
   */
  const findOut = async () => {
    if (!mayHaveArrived) return;
    const found = await stored();
    mayHaveArrived = false;
    if (!found || found.version === kept.application.version) return;
    const known = [lastSent, kept.application.data];
    if (known.some((draft) => isSameDraft(draft, found.data))) take(found);
  };

  const ask = async <Answer>(call: Call<Answer>): Promise<Answer> => {
    try {
      return await call();
    } catch (failure) {
      mayHaveArrived = isUnanswered(failure);
      // Where there is still no connection, the next save tries again.
      inTurn(findOut).catch(() => {});
      throw failure;
    }
  };

  /** What the person has changed since the last record, over what is stored by now. */
  const withOwnChanges = (found: OnboardingApplication) => {
    const { draft, application } = kept;
    const own = Object.entries(draft).filter(
      ([key, value]) => hashKey([value]) !== hashKey([application.data[key]]),
    );
    return registrationDraft({ ...initialDraft(found), ...Object.fromEntries(own) }, found);
  };

  const saveNow = async () => {
    await findOut();
    if (revision === savedRevision) return;
    if (isOvertaken) {
      const found = await stored();
      if (found) take(found, { draft: withOwnChanges(found) });
      isOvertaken = false;
    }
    const sent = revision;
    const { draft, application } = kept;
    lastSent = draft;
    const saved = await ask(() =>
      onboardingApi.update(applicationId, draft, application.version),
    ).catch((failure) => {
      isOvertaken = isVersionConflict(failure);
      throw failure;
    });
    savedRevision = sent;
    const isLatest = revision === sent;
    take(saved, { saveError: undefined, ...(isLatest && { draft: saved.data }) });
  };
  const save = () => inTurn(saveNow);

  const saveByItself = () => {
    if (isOvertaken) return;
    save().catch((failure) => {
      show({ saveError: messageOf(failure) });
      if (isUnanswered(failure)) saveSoon(RETRY_MS);
    });
  };
  const saveSoon = (wait = PAUSE_MS) => {
    clearTimeout(pause);
    if (handOver && revision !== savedRevision) pause = setTimeout(saveByItself, wait);
  };

  /** A call that the service must answer on the newest draft. */
  const send = <Answer>(call: Call<Answer>) =>
    inTurn(async () => {
      await saveNow();
      return ask(call);
    });

  return {
    current: () => kept,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    /**
     * Begins to save by itself, and gives the way to end it, which still sends what was changed last. Records
     * are handed over only in between.
     */
    start: (onRecord: NonNullable<typeof handOver>) => {
      handOver = onRecord;
      saveSoon();
      // Who leaves the application or its page may not come back to it.
      const stopWatching = onBackground(() => {
        if (edited) saveByItself();
      });
      return () => {
        stopWatching();
        handOver = undefined;
        clearTimeout(pause);
        // Nobody is there any more to be told of a failure.
        if (edited && !isOvertaken) save().catch(() => {});
      };
    },
    edit: (change: Edit) => {
      revision += 1;
      edited = true;
      show({ draft: registrationDraft(change(kept.draft), kept.application) });
      saveSoon();
    },
    save,
    send,
    /** Sends what changes the application itself. */
    change: (call: Call<OnboardingApplication>) =>
      send(async () => {
        const changed = await call();
        take(changed);
        return changed;
      }),
    /** Drops what isn't saved. Gives the stored draft, or nothing where the application is gone. */
    reload: async () => {
      clearTimeout(pause);
      try {
        return await inTurn(async () => {
          const found = await stored();
          if (!found) return undefined;
          mayHaveArrived = false;
          isOvertaken = false;
          savedRevision = revision;
          take(found, { draft: initialDraft(found), saveError: undefined });
          return kept.draft;
        });
      } finally {
        saveSoon();
      }
    },
  };
}
