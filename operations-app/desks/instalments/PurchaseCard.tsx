import { Button, Card, Row, Stack, ThemedText } from '@vemora/ui';
import type {
  InstalmentAction,
  InstalmentAgreement,
  InstalmentEvidence,
} from '../../api/instalments/instalments';
import { instalmentWord, PLAN_ACTIONS } from './instalmentWords';
import { PurchaseSummary } from './PurchaseSummary';
import { planActions } from './planRules';

interface Props {
  purchase: InstalmentAgreement;
  evidence?: InstalmentEvidence | 'checking';
  checkEvidence: () => void;
  /** Absent for workers who may not see orders. */
  openOrder?: (orderId: string) => void;
  changePlan: (action: InstalmentAction) => void;
  busy: boolean;
}

/** The open purchase, with what can be done about it. */
export function PurchaseCard({
  purchase,
  evidence,
  checkEvidence,
  openOrder,
  changePlan,
  busy,
}: Props) {
  const { id, buyerId, sellerId } = purchase;
  const orderId = purchase.orderId || undefined;
  const actions = planActions(purchase);
  const checking = evidence === 'checking';
  return (
    <Card>
      <Stack gap={3}>
        <PurchaseSummary
          purchase={purchase}
          references={[
            `Purchase: ${id}`,
            `Buyer reference: ${buyerId}`,
            `Seller reference: ${sellerId || '—'}`,
          ]}
        />
        {orderId && (
          <Row wrap gap={2}>
            {openOrder && (
              <Button variant="secondary" size="sm" onPress={() => openOrder(orderId)}>
                Open order
              </Button>
            )}
            <Button variant="secondary" size="sm" disabled={checking} onPress={checkEvidence}>
              {checking ? 'Checking…' : 'Check settlement evidence'}
            </Button>
          </Row>
        )}
        {evidence && !checking && (
          <ThemedText variant="bodySmall">
            {[
              evidence.evidenceComplete ? 'Evidence matches.' : 'Needs review.',
              ...evidence.blockers.map(instalmentWord),
              'Settlement remains blocked.',
            ].join('\n')}
          </ThemedText>
        )}
        {actions.length > 0 && (
          <Row wrap gap={2}>
            {actions.map((action) => (
              <Button
                key={action}
                variant="secondary"
                size="sm"
                disabled={busy}
                onPress={() => changePlan(action)}
              >
                {PLAN_ACTIONS[action]}
              </Button>
            ))}
          </Row>
        )}
      </Stack>
    </Card>
  );
}
