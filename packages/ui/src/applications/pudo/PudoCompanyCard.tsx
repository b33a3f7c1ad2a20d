import { Keyboard } from 'react-native';
import { onboardingOptionsApi } from '../../account/onboardingApi';
import { useFormOptions } from '../../onboarding/form/useFormOptions';
import { useValues } from '../../onboarding/form/useValues';
import type { ApplicationCardProps } from '../ApplicationCard';
import { isEditable } from '../applicationTables';
import { applicationTitle } from '../applicationTitle';
import { CardFrame } from '../CardFrame';
import { FollowUp } from '../FollowUp';
import { useApplicationWrites } from '../useApplicationWrites';
import { PudoCompanyStages } from './PudoCompanyStages';
import { mergeSavedPudoDraft } from './pudoDraft';

/** The application of a company that runs pickup points: filled in stage by stage, then followed. */
export function PudoCompanyCard({
  application,
  onChange,
  onCheck,
  onPudoWriting,
}: ApplicationCardProps) {
  const form = useValues(application.data);
  const choices = useFormOptions(onboardingOptionsApi.options);
  const writes = useApplicationWrites({
    application,
    onChange,
    body: () => form.values,
    changes: form.changes,
    onSaved: (sent, saved) => form.follow((now) => mergeSavedPudoDraft(now, sent, saved.data)),
    onWriting: (writing) => {
      if (writing) Keyboard.dismiss();
      onPudoWriting?.(writing);
    },
  });
  return (
    <CardFrame application={application} title={applicationTitle(application)} noteLead="">
      {isEditable(application) ? (
        <PudoCompanyStages {...{ application, form, choices, writes }} />
      ) : (
        <FollowUp application={application} onCheck={onCheck} />
      )}
    </CardFrame>
  );
}
