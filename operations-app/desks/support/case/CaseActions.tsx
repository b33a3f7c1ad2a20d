import { Button, Card, type Link, Row, Section, ThemedText } from '@vemora/ui';
import type { SupportCaseRecord } from '../../../api/support/support';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { isResolved, REFERRALS } from './caseDecisions';
import { DecisionButtons } from './DecisionButtons';
import type { CaseWork } from './useCaseWork';

interface Props {
  of: SupportCaseRecord;
  work: CaseWork;
}

/** The ways to the desks that can act on the order, and the referrals to those that must decide. */
export const CaseActions = ({ of: record, work }: Props) => (
  <Card>
    <Section title="Actions">
      {record.order_id ? (
        <DeskLinks orderId={record.order_id} />
      ) : (
        <ThemedText tone="muted">No order is linked to this case.</ThemedText>
      )}
      {!isResolved(record) && (
        <Row wrap gap={2}>
          <DecisionButtons of={REFERRALS} work={work} />
          {!work.forms.reason.values.reason.trim() && (
            <ThemedText variant="bodySmall" style={{ flexShrink: 1 }}>
              Both wait for the reason. Type it below your reply.
            </ThemedText>
          )}
        </Row>
      )}
      <ThemedText variant="caption" tone="muted">
        Request refund escalates the case to Payments / refunds with your reason; Support never
        moves money. Refunds are decided in Disputes and Refunds. Order-linked messaging is
        available to workers with Chat access.
      </ThemedText>
    </Section>
  </Card>
);

function DeskLinks({ orderId }: { orderId: string }) {
  const { linkTo, linkOnTop } = useAppNavigation();
  const desks: [label: string, link: Link][] = [
    [`Open order ${orderId}`, linkTo('OrderDetail', { orderId })],
    ['Order Desk', linkTo('OrderDesk', { orderId })],
    ['Dispatch', linkOnTop('Dispatch')],
    ['Payments and refunds', linkTo('Finance', { tab: 'payments', orderId })],
    ['Live Map', linkTo('LiveMap', { focusOrderId: orderId })],
    ['Disputes', linkTo('Disputes', { orderId })],
  ];
  return (
    <Row wrap gap={2}>
      {desks.map(([label, link]) => (
        <Button key={label} variant="secondary" size="sm" {...link}>
          {label}
        </Button>
      ))}
    </Row>
  );
}
