import type { ReactNode } from 'react';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Badge } from '../components/Badge';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { APPLICATION_STATUS_DISPLAY } from './applicationTables';

interface Props {
  application: OnboardingApplication;
  title: string;
  /** Stands before what the reviewer asked for. */
  noteLead?: string;
  children: ReactNode;
}

/** An application's card: what it is, how it stands, and what its reviewer asked for. */
export function CardFrame({
  application: { applicationId, status, reviewNote },
  title,
  noteLead = 'Operations asked: ',
  children,
}: Props) {
  const display = APPLICATION_STATUS_DISPLAY[status];
  return (
    <Card testID={`application-${applicationId}`}>
      <Stack>
        <Stack gap={1}>
          <Row wrap gap={2} justify="space-between">
            <ThemedText variant="heading">{title}</ThemedText>
            <Badge tone={display?.tone} testID="application-status">
              {display?.label ?? status}
            </Badge>
          </Row>
          {display && (
            <ThemedText variant="bodySmall" tone="muted">
              {display.text}
            </ThemedText>
          )}
        </Stack>
        {status === 'MORE_INFORMATION_REQUIRED' && reviewNote && (
          <InlineAlert tone="alert" testID="application-review-note">
            {`${noteLead}${reviewNote}`}
          </InlineAlert>
        )}
        {children}
      </Stack>
    </Card>
  );
}
