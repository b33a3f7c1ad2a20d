import { Card, Stack, ThemedText } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { Lines } from '../Lines';
import { customsAssessments } from './queries';

export const Customs = () => (
  <Card>
    <Stack gap={3}>
      <DeskRead of={useRead(customsAssessments)} errorTitle="Could not load the assessments.">
        {({ assessments, unpaid = 0, held = 0 }) => (
          <>
            <ThemedText>
              {`Open assessments: ${assessments.length} · unpaid ${unpaid} · held ${held}`}
            </ThemedText>
            <ThemedText variant="bodySmall" tone="muted">
              Vemora sells within one country today, so no order needs customs. Cross-border
              assessments appear here when a cross-border route exists.
            </ThemedText>
            <Lines
              of={assessments.map((one) => ({
                id: one.assessment_id,
                line: joined(
                  one.order_id,
                  one.status,
                  `${one.currency} ${one.assessed_amount ?? 'not assessed'}`,
                  `bears: ${one.responsible_party}`,
                  `collects: ${one.collection_method}`,
                  `payment ${one.payment_status}`,
                ),
              }))}
            />
          </>
        )}
      </DeskRead>
    </Stack>
  </Card>
);
