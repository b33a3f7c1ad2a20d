import type { OnboardingApplication } from '../account/onboardingRecords';
import { Badge } from '../components/Badge';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { APPLICATION_STATUS_DISPLAY } from './applicationTables';
import { RejectedNextStep } from './RejectedNextStep';

interface Props {
  application: OnboardingApplication;
  /** Called after the applicant has taken a next step. */
  onChange: () => void;
}

const REJECTED = APPLICATION_STATUS_DISPLAY.REJECTED;

/** An application that was turned down: why, and what can be done. */
export function RejectedApplication({ application, onChange }: Props) {
  const { applicationId, decision, reviewNote } = application;
  return (
    <Card testID={`application-${applicationId}`}>
      <Stack gap={3}>
        <Badge tone="alert">{REJECTED?.label}</Badge>
        {decision?.reason?.label && <ThemedText>{`Reason: ${decision.reason.label}`}</ThemedText>}
        <ThemedText>{reviewNote || REJECTED?.text}</ThemedText>
        <RejectedNextStep application={application} onChange={onChange} />
      </Stack>
    </Card>
  );
}
