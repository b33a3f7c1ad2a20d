import { Badge, Button, Grid, InlineAlert, Row, SendOnEnter, TextInput } from '@vemora/ui';
import {
  confirmPartialRefund,
  type RefundPreview,
  rejectPartialRefund,
} from '../../../api/refunds/refunds';
import { SecondConfirmation } from '../../../desk-kit/approval/SecondConfirmation';
import { useSecondConfirmation } from '../../../desk-kit/approval/useSecondConfirmation';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined, lastEight } from '../../../desk-kit/words';
import { showsRefunds } from '../../refunds/shared/showsRefunds';
import { refundPreview } from '../queries';
import {
  customerReceives,
  ledgerText,
  REFUND_ACTIONS,
  type RefundActionKey,
} from './refundActions';

/** Pays a refund, refuses it, or asks a second Finance worker to pay only a part. */
export function RefundDecision({ refund }: { refund: RefundPreview }) {
  const { refund_id: refundId, currency, requested_amount, status } = refund;
  const { linkTo } = useAppNavigation();
  const accessUnknown = useActionsHeld();
  const title = `Refund ${lastEight(refundId)}`;
  const form = useForm(
    { amount: '', note: '' },
    { of: { id: refundId, name: title }, kinds: { amount: needed(), note: needed() }, once: true },
  );
  const part = { amount: form.values.amount.trim(), note: form.values.note.trim() };
  const request = useSecondConfirmation({
    read: refundPreview(refundId),
    trail: ({ partial_request, ...now }) => ({
      ...partial_request,
      pending: now.status === 'REQUESTED' ? partial_request?.pending : null,
    }),
    confirm: (approvalId) => confirmPartialRefund(refundId, approvalId),
    reject: (note, approvalId) => rejectPartialRefund(refundId, note, approvalId),
    confirmed: 'The partial refund is approved. Its money is not yet confirmed as returned.',
    rejected: 'The request is closed. The refund waits for a decision as before.',
    refresh: showsRefunds,
  });
  const decide = useDecision({
    form,
    read: refundPreview(refundId),
    see: (now) => now,
    send: ({ choice, seen }: { choice: RefundActionKey; seen: RefundPreview }, { still }) =>
      REFUND_ACTIONS[choice].send(seen, part, still),
    done: (_answer, { choice }) => REFUND_ACTIONS[choice].done,
    // The request of a part tells of itself, as long as it waits.
    requested: (_answer, { choice }) =>
      choice === 'PARTIAL'
        ? undefined
        : 'Requested, not done yet. A different worker must confirm it first.',
    failed: 'The refund action failed.',
    refresh: showsRefunds,
  });
  const held = decide.busy || accessUnknown;
  const choose = (action: RefundActionKey) => () => decide.open(action);
  const partHeld = held || !form.complete;
  const { pending } = request;
  return (
    <>
      <RecordLine
        title={`${title} · ${refund.reason_code}`}
        mark={<Badge tone={status === 'REQUESTED' ? 'alert' : 'neutral'}>{status}</Badge>}
        lines={[
          joined(
            `Requested ${currency} ${requested_amount}`,
            `line total ${refund.line_total}`,
            `already refunded ${refund.already_committed}`,
            `at most ${refund.max_eligible} more`,
            `${refund.kind === 'FULL' ? 'full' : 'partial'} refund`,
          ),
          joined(
            `Customer receives ${customerReceives(refund)}`,
            refund.requires_second_approval && 'needs a second approver',
          ),
          refund.adjustments
            .map(
              ({ what, direction, account_type, amount }) =>
                `${what}: ${direction} ${account_type} ${amount}`,
            )
            .join('\n'),
          ledgerText(refund),
        ]}
      />
      {refund.blockers.map((blocker) => (
        <InlineAlert key={blocker} tone="alert">
          {blocker}
        </InlineAlert>
      ))}
      <Outcome of={[decide, request]} />
      <SecondConfirmation
        {...request}
        what={`Partial refund of ${pending?.details.partial_amount} instead of ${requested_amount} ${currency}`}
        effect="The amount is lowered and the refund is approved and paid."
        confirmLabel="Confirm partial refund"
        secondRole="a different Finance worker"
      />
      {status === 'REQUESTED' && !pending && (
        <>
          <SendOnEnter onSend={partHeld ? undefined : choose('PARTIAL')}>
            <Grid minColumnWidth={200} maxColumns={2} gap={2}>
              <TextInput label="Partial amount (lower only)" {...form.field('amount')} />
              <TextInput label="Why partial (required)" {...form.field('note')} />
            </Grid>
          </SendOnEnter>
          <Row wrap gap={2}>
            <Button variant="secondary" size="sm" disabled={partHeld} onPress={choose('PARTIAL')}>
              Request partial refund
            </Button>
            <Button
              size="sm"
              disabled={held || refund.blockers.length > 0}
              onPress={choose('APPROVE')}
            >
              Approve refund
            </Button>
            <Button variant="danger" size="sm" disabled={held} onPress={choose('REJECT')}>
              Reject refund
            </Button>
            <Button
              variant="secondary"
              size="sm"
              {...linkTo('Finance', { tab: 'refunds', id: refundId })}
            >
              Open in Finance
            </Button>
          </Row>
        </>
      )}
      <DecisionDialog of={decide} words={(action) => REFUND_ACTIONS[action].words(refund, part)} />
    </>
  );
}
