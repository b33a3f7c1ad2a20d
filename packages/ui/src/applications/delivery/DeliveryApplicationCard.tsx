import { onboardingOptionsApi } from '../../account/onboardingApi';
import { useFormOptions } from '../../onboarding/form/useFormOptions';
import { useValues } from '../../onboarding/form/useValues';
import type { ApplicationCardProps } from '../ApplicationCard';
import { isEditable } from '../applicationTables';
import { applicationTitle } from '../applicationTitle';
import { CardFrame } from '../CardFrame';
import { FollowUp } from '../FollowUp';
import { useApplicationWrites } from '../useApplicationWrites';
import { DeliverySteps } from './DeliverySteps';

/** The application of somebody who delivers, or of a company that does: filled in step by step, then followed. */
export function DeliveryApplicationCard({ application, onChange, onCheck }: ApplicationCardProps) {
  // Later copies of the application leave alone what is typed.
  const form = useValues(application.data);
  const choices = useFormOptions(onboardingOptionsApi.options);
  const writes = useApplicationWrites({
    application,
    onChange,
    body: () => form.values,
    changes: form.changes,
  });
  return (
    <CardFrame
      application={application}
      title={
        application.kind === 'RIDER' ? 'Delivery agent application' : applicationTitle(application)
      }
    >
      {isEditable(application) ? (
        <DeliverySteps {...{ application, form, choices, writes }} />
      ) : (
        <FollowUp application={application} onCheck={onCheck} checkLabel="Check application" />
      )}
    </CardFrame>
  );
}
