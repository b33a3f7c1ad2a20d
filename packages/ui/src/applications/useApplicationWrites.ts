import { useEffect, useRef, useState } from 'react';
import { isVersionConflict } from '../account/isVersionConflict';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { pickImage } from '../media/pickImage';
import type { FormValues } from '../onboarding/form/formValues';
import { OwnRefusal, useActions } from './useActions';

interface Options {
  application: OnboardingApplication;
  /** Receives every newer copy that an answer brings. */
  onChange: (application: OnboardingApplication) => void;
  /** What a save sends of the form. */
  body: () => FormValues;
  /** How often the form was changed: what is said of a save goes with the next change. */
  changes: number;
  /** Told of a successful save, with what was sent, before anything else happens with its answer. */
  onSaved?: (sent: FormValues, saved: OnboardingApplication) => void;
  /** Told when a write starts and when it ends. */
  onWriting?: (writing: boolean) => void;
}

/**
 * All that the card of one application sends, one thing at a time. Every answer is the whole application and
 * goes to the host.
 */
export function useApplicationWrites({
  application,
  onChange,
  body,
  changes,
  onSaved,
  onWriting,
}: Options) {
  const { applicationId } = application;
  const actions = useActions(onWriting);
  const [savedChanges, setSavedChanges] = useState<number>();

  // A list that the host read before a save may arrive after it: a save names the newest version seen.
  const newest = useRef(application);
  useEffect(() => {
    if (application.version >= newest.current.version) newest.current = application;
  }, [application]);

  const passOn = (answer: OnboardingApplication): void => {
    newest.current = answer;
    onChange(answer);
  };
  const run = (key: string, action: () => Promise<OnboardingApplication>) =>
    actions.run(key, async () => passOn(await action()));

  /** So that the next save isn't refused too. What was typed stays in the form. */
  const readAgain = async () => {
    const mine = await onboardingApi.mine().catch(() => []);
    const current = mine.find((one) => one.applicationId === applicationId);
    if (current) passOn(current);
  };

  /** Saves the form; the host has the saved application before this ends. */
  const updateDraft = async (): Promise<OnboardingApplication> => {
    const sent = body();
    try {
      const saved = await onboardingApi.update(applicationId, sent, newest.current.version);
      setSavedChanges(changes);
      onSaved?.(sent, saved);
      passOn(saved);
      return saved;
    } catch (failure) {
      if (isVersionConflict(failure)) await readAgain();
      throw failure;
    }
  };

  /** For the buttons that save and then do something else. Gives whether it succeeded. */
  const saveAs = (key: string) => actions.run(key, updateDraft);

  return {
    ...actions,
    done: savedChanges === changes ? actions.done : undefined,
    /** Runs an action whose answer is the application. */
    run,
    passOn,
    updateDraft,
    /** For calls that need the form stored first. */
    saveThen: async <Answer>(call: () => Promise<Answer>): Promise<Answer> => {
      await updateDraft();
      return call();
    },

    saveAs,
    save: () => saveAs('save'),
    submit: () =>
      run('submit', async () => onboardingApi.submit((await updateDraft()).applicationId)),
    upload: (kind: string) =>
      run(`doc-${kind}`, async () => {
        const photo = await pickImage();
        if (!photo) throw new OwnRefusal('No file was chosen.');
        return onboardingApi.uploadDocument(applicationId, kind, photo.base64);
      }),
    accept: (kind: string, version: number | string) =>
      run(`agreement-${kind}`, () => onboardingApi.acceptAgreement(applicationId, kind, version)),
  };
}

export type ApplicationWrites = ReturnType<typeof useApplicationWrites>;
