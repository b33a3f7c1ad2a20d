import { useEffect, useState, useSyncExternalStore } from 'react';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { pickImage } from '../media/pickImage';
import type { FormValues } from '../onboarding/form/formValues';
import { applicationDraft } from '../onboarding/stored/applicationDraft';
import { keepOnDevice } from '../onboarding/stored/keepOnDevice';
import { OwnRefusal, useActions } from './useActions';
import { useLatest } from './useLatest';

interface Options {
  application: OnboardingApplication;
  /** Receives every newer copy that an answer brings. */
  onChange: (application: OnboardingApplication) => void;
  /** What a save sends of the form, where that isn't all of it. */
  body?: (values: FormValues) => FormValues;
  /** Told when a write starts and when it ends. */
  onWriting?: (writing: boolean) => void;
}

/**
 * The form in the card of one application, and all that the card sends, one thing at a time. What was changed
 * elsewhere comes into the form with every newer copy, beside what the person has changed here.
 */
export function useApplicationForm({ application, onChange, body, onWriting }: Options) {
  const [draft] = useState(() => applicationDraft(application, { body }));
  const { values, changes } = useSyncExternalStore(draft.subscribe, draft.current, draft.current);
  const actions = useActions(onWriting);
  const [savedChanges, setSavedChanges] = useState<number>();

  const receive = useLatest(onChange);
  useEffect(() => {
    // Also once the card is gone: its home stays.
    draft.handTo((newer) => receive.current(newer));
    keepOnDevice(draft);
  }, [draft, receive]);
  useEffect(() => draft.follow(application), [draft, application]);

  // Fields hold on to the setters, so they stay the same.
  const [setters] = useState(() => ({
    set: (key: string, value: unknown) => draft.edit((now) => ({ ...now, [key]: value })),
    /** Computes the next values from the latest ones. */
    setValues: draft.edit,
  }));

  /** For the buttons that save and then do something else. Gives whether it succeeded. */
  const saveAs = (key: string) =>
    actions.run(key, async () => {
      const sent = draft.current().changes;
      await draft.save();
      setSavedChanges(sent);
    });

  return {
    form: { values, ...setters },
    writes: {
      ...actions,
      // What is said of a save goes with the next change.
      done: savedChanges === changes ? actions.done : undefined,
      /** What the fields send, which tell its failure themselves. */
      draft,
      saveAs,
      save: () => saveAs('save'),
      submit: () => actions.run('submit', draft.submit),
      upload: (kind: string) =>
        actions.run(`doc-${kind}`, async () => {
          const photo = await pickImage().catch((refused: Error) => {
            throw new OwnRefusal(refused.message);
          });
          if (!photo) throw new OwnRefusal('No file was chosen.');
          await draft.upload(kind, photo.base64);
        }),
      accept: (kind: string, version: number | string) =>
        actions.run(`agreement-${kind}`, () => draft.accept(kind, version)),
    },
  };
}

export type ApplicationForm = ReturnType<typeof useApplicationForm>['form'];
export type ApplicationWrites = ReturnType<typeof useApplicationForm>['writes'];
