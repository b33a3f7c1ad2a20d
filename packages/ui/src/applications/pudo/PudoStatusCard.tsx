import type { ReactNode } from 'react';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { formatDate } from '../../format/format';
import { Icon } from '../../icons/Icon';
import { Stack } from '../../layout/Arrange';
import { APPLICATION_STATUS_DISPLAY } from '../applicationTables';
import { pudoApplicationStatus } from './pudoStatus';

interface Props {
  application: OnboardingApplication;
  checking: boolean;
  disabled: boolean;
  onCheck: () => void;
  /** What can be done about a rejected one. */
  children?: ReactNode;
}

/** How an application stands that its applicant can't change now. */
export function PudoStatusCard({ application, checking, disabled, onCheck, children }: Props) {
  const { applicationId, status, submittedAt, decision, reviewNote } = application;
  const display = pudoApplicationStatus(status);
  const isApproved = status === 'APPROVED';
  const message = reviewNote || decision?.message;
  return (
    <Card testID={`application-${applicationId}`}>
      <Stack gap={3}>
        <Stack gap={2} style={{ alignItems: 'center' }}>
          <Icon name={display?.icon ?? 'document'} size={40} />
          {display && (
            <ThemedText variant="heading" style={{ textAlign: 'center' }}>
              {display.title}
            </ThemedText>
          )}
          <Badge tone={display?.tone} testID="application-status">
            {APPLICATION_STATUS_DISPLAY[status]?.label ?? status}
          </Badge>
          {display && (
            <ThemedText style={{ textAlign: 'center' }}>{display.description}</ThemedText>
          )}
          {!!submittedAt && (
            <ThemedText
              variant="bodySmall"
              tone="muted"
            >{`Sent ${formatDate(submittedAt)}`}</ThemedText>
          )}
        </Stack>
        {!!decision?.reason?.label && <ThemedText>{decision.reason.label}</ThemedText>}
        {!!message && (
          <InlineAlert tone={status === 'REJECTED' ? 'alert' : 'info'}>{message}</InlineAlert>
        )}
        {children}
        <Button
          size="lg"
          block
          icon="refresh"
          variant={isApproved ? 'primary' : 'secondary'}
          loading={checking}
          disabled={disabled}
          onPress={onCheck}
          testID="application-check"
        >
          {isApproved ? 'Open Vemora' : 'Check status'}
        </Button>
      </Stack>
    </Card>
  );
}
