import { Badge, Button, Card, formatDateTime, Row, Section, ThemedText } from '@vemora/ui';
import type { DisputeCase } from '../../../api/disputes/disputes';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, lastEight, orDash, since } from '../../../desk-kit/words';
import { useWorkerModules } from '../../../desk-kit/workspaceAccess';
import { complaintTone } from '../queue/complaintViews';

interface Props {
  c: DisputeCase;
  /** When the case was read, in milliseconds; its age counts from then. */
  readAt: number;
}

/** Whose complaint it is, where it stands and what the customer states. */
export function Claim({ c, readAt }: Props) {
  const { linkTo } = useAppNavigation();
  const modules = useWorkerModules();
  const { order_id: orderId, claim, workspace } = c;
  return (
    <Card>
      <Section
        title={`Complaint · order ${workspace.order.order_number ?? lastEight(orderId)}`}
        meta={<Badge tone={complaintTone(c.state)}>{c.state}</Badge>}
        description={joined(
          `In this state ${since(c.in_state_since, readAt)}`,
          workspace.customer?.display_name,
          workspace.lines.map(({ merchant }) => orDash(merchant?.name)).join(', '),
        )}
      >
        <ThemedText variant="subheading">Claim</ThemedText>
        <ThemedText>
          {claim
            ? `“${claim.text ?? '(no text)'}” — customer, ${formatDateTime(claim.submitted_at)}`
            : 'No customer statement on file.'}
        </ThemedText>
        <Row wrap gap={2}>
          <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
            Order Desk
          </Button>
          {modules.has('DISPATCH') && (
            <Button variant="secondary" size="sm" {...linkTo('LiveMap', { focusOrderId: orderId })}>
              Live Map
            </Button>
          )}
        </Row>
      </Section>
    </Card>
  );
}
