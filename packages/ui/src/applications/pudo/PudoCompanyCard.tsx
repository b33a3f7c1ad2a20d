import { Keyboard } from 'react-native';
import { onboardingOptionsApi } from '../../account/onboardingApi';
import { useFormOptions } from '../../onboarding/form/useFormOptions';
import type { ApplicationCardProps } from '../ApplicationCard';
import { isEditable } from '../applicationTables';
import { applicationTitle } from '../applicationTitle';
import { CardFrame } from '../CardFrame';
import { FollowUp } from '../FollowUp';
import { useApplicationForm } from '../useApplicationForm';
import { PudoCompanyStages } from './PudoCompanyStages';

/** The application of a company that runs pickup points: filled in stage by stage, then followed. */
export function PudoCompanyCard({
  application,
  onChange,
  onCheck,
  onPudoWriting,
}: ApplicationCardProps) {
  const choices = useFormOptions(onboardingOptionsApi.options);
  const { form, writes } = useApplicationForm({
    application,
    onChange,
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
