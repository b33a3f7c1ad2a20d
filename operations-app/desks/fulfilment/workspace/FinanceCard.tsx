import { Button, Card, formatDateTime, Section, Stack } from '@vemora/ui';
import type { FulfilmentFinance } from '../../../api/fulfilment/fulfilment';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, lowerCode } from '../../../desk-kit/words';
import { useWorkerModules } from '../../../desk-kit/workspaceAccess';
import { Fact } from './Fact';

/** What was credited or paid besides the order itself. */
export function FinanceCard({ of: finance }: { of: FulfilmentFinance }) {
  const { linkOnTop } = useAppNavigation();
  const modules = useWorkerModules();
  return (
    <Card>
      <Section title="Finance">
        <Stack gap={1}>
          {finance.app_credits.map(({ credit_id, reason, amount, status }) => (
            <Fact key={credit_id}>
              {joined(
                `App credit (${lowerCode(reason)}): ${amount ?? 'amount pending'}`,
                lowerCode(status),
              )}
            </Fact>
          ))}
          {finance.storage_fee_payments.map(({ fee_payment_id, amount, state, created_at }) => (
            <Fact key={fee_payment_id}>
              {`PUDO storage fee UGX ${amount}: ${state.toLowerCase()} (${formatDateTime(created_at)})`}
            </Fact>
          ))}
          <Fact>{finance.note}</Fact>
        </Stack>
        {modules.has('FINANCE') && (
          <Button variant="secondary" {...linkOnTop('Finance')}>
            Open Finance desk
          </Button>
        )}
      </Section>
    </Card>
  );
}
