import { isApiError } from '../../account/accountKit';
import { messageOf } from '../../account/authScreen/messageOf';
import { isVersionConflict } from '../../account/isVersionConflict';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { onBackground } from '../../platform/appActivity';
import { applicationDraft, isUnanswered } from '../stored/applicationDraft';
import { keepOnDevice } from '../stored/keepOnDevice';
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
  /** The service didn't answer it, and the next one goes out as soon as it may. */
  isCutOff?: boolean;
}

export type Edit = (draft: MerchantRegistrationDraft) => MerchantRegistrationDraft;

/** The draft as the rules have it. Its step is the one that shows here, whatever another device is at. */
const shape = (
  data: MerchantRegistrationDraft,
  application: OnboardingApplication,
  now?: MerchantRegistrationDraft,
): MerchantRegistrationDraft => ({
  ...initialDraft({ ...application, data }),
  ...(now && { registrationStep: now.registrationStep }),
});

/** Keeps a registration's draft on the service while it is edited. */
export function registrationKeeper(opened: OnboardingApplication) {
  const stored = applicationDraft(opened, { shape, savesItself: true });
  let saveError: string | undefined;
  let isCutOff = false;
  let kept: KeptRegistration;
  /** The draft was changed elsewhere: nothing goes over it before the person has tried again. */
  let isOvertaken = false;
  let isStarted = false;
  let isKeptOnDevice = false;
  let pause: ReturnType<typeof setTimeout> | undefined;
  const listeners = new Set<() => void>();

  const note = () => {
    const { values, application } = stored.current();
    kept = { draft: values, application, saveError, isCutOff };
  };
  note();
  const isEdited = () => stored.current().changes > 0;

  const show = () => {
    // The service has answered since.
    if (stored.current().application !== kept.application) saveError = undefined;
    note();
    for (const listener of listeners) listener();
  };
  stored.subscribe(show);

  const save = () => {
    isOvertaken = false;
    return stored.save();
  };
  const saveByItself = () => {
    if (isOvertaken) return;
    save().catch((failure) => {
      isOvertaken = isVersionConflict(failure);
      saveError = messageOf(failure);
      // A service that answers may never take this draft, and then dropping it is the only way on.
      isCutOff = !isApiError(failure);
      show();
      if (isUnanswered(failure)) saveSoon(RETRY_MS);
    });
  };
  const saveSoon = (wait = PAUSE_MS) => {
    clearTimeout(pause);
    if (isStarted && stored.hasChanges()) pause = setTimeout(saveByItself, wait);
  };

  return {
    ...stored,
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
    start: (onRecord: (application: OnboardingApplication) => void) => {
      isStarted = true;
      const stopHandingOver = stored.handTo(onRecord);
      saveSoon();
      if (!isKeptOnDevice) keepOnDevice(stored).then(() => saveSoon());
      isKeptOnDevice = true;
      // Who leaves the application or its page may not come back to it.
      const stopWatching = onBackground(() => {
        if (isEdited()) saveByItself();
      });
      return () => {
        stopWatching();
        stopHandingOver();
        isStarted = false;
        clearTimeout(pause);
        // Nobody is there any more to be told of a failure.
        if (isEdited() && !isOvertaken) save().catch(() => {});
      };
    },
    edit: (change: Edit) => {
      stored.edit((draft) => registrationDraft(change(draft), stored.current().application));
      saveSoon();
    },
    save,
    /** Drops what isn't saved. Gives the stored draft, or nothing where the application is gone. */
    reload: async () => {
      clearTimeout(pause);
      try {
        if (!(await stored.reload())) return undefined;
        isOvertaken = false;
        saveError = undefined;
        show();
        return kept.draft;
      } finally {
        saveSoon();
      }
    },
  };
}
