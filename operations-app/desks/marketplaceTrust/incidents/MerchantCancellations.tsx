import { Card, Section } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, orDash } from '../../../desk-kit/words';
import { Lines } from '../Lines';
import { merchantCancellations } from './queries';

/** The orders that merchants gave up, and what became of the money. */
export const MerchantCancellations = () => (
  <DeskRead of={useRead(merchantCancellations)} errorTitle="Could not load the cancellations.">
    {({ by_merchant, by_reason, cancellations }) => (
      <>
        <Card>
          <Section title="By merchant">
            <Lines
              none="No merchant has cancelled."
              of={by_merchant.map(({ merchant_id, count }) => ({
                id: merchant_id,
                line: `${merchant_id}: ${count}`,
              }))}
            />
          </Section>
        </Card>
        <Card>
          <Section title="By reason">
            <Lines
              none="No reasons."
              of={by_reason.map(({ reason_code, count }) => ({
                id: reason_code,
                line: `${orDash(reason_code)}: ${count}`,
              }))}
            />
          </Section>
        </Card>
        <Lines
          of={cancellations.map((one) => ({
            id: one.merchant_cancellation_id,
            line: joined(
              one.requested_at,
              one.merchant_id,
              one.reason,
              `refunds: ${one.refunds.map(({ status }) => status).join(', ') || 'none'}`,
            ),
          }))}
        />
      </>
    )}
  </DeskRead>
);
