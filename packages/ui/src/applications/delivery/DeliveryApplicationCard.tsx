import { onboardingOptionsApi } from '../../account/onboardingApi';
import { useFormOptions } from '../../onboarding/form/useFormOptions';
import type { ApplicationCardProps } from '../ApplicationCard';
import { isEditable } from '../applicationTables';
import { applicationTitle } from '../applicationTitle';
import { CardFrame } from '../CardFrame';
import { FollowUp } from '../FollowUp';
import { useApplicationForm } from '../useApplicationForm';
import { DeliverySteps } from './DeliverySteps';

/** The application of somebody who delivers, or of a company that does: filled in step by step, then followed. */
export function DeliveryApplicationCard({ application, onChange, onCheck }: ApplicationCardProps) {
  const choices = useFormOptions(onboardingOptionsApi.options);
  const { form, writes } = useApplicationForm({ application, onChange });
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
