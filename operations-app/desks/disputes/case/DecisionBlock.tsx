import { Button, Card, Row, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { DisputeCase, DisputeDecision } from '../../../api/disputes/disputes';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { showsRefunds } from '../../refunds/shared/showsRefunds';
import { complaintCase } from '../queries';
import { disputeReasonLabel } from './caseWords';
import { DECISIONS, type ReviewedComplaint, reviewedComplaint, sendDecision } from './decisions';

/** Hands the complaint on to an investigation, or settles it for one of the two sides. */
export function DecisionBlock({ c }: { c: DisputeCase }) {
  const { order_id: orderId, actions, reasons } = c;
  const form = useForm(
    { note: '' },
    { of: orderId, kinds: { note: needed() }, once: true, draft: 'resolution' },
  );
  const [reasonCode, setReasonCode] = useState('');
  const decide = useDecision({
    form,
    read: complaintCase(orderId),
    see: reviewedComplaint,
    send: ({ choice, seen }: { choice: DisputeDecision; seen: ReviewedComplaint }) =>
      sendDecision(orderId, choice, { reasonCode, note: form.toSend('note', undefined) }, seen),
    done: (_answer, { choice }) => DECISIONS[choice].done,
    failed: 'Could not record the decision.',
    refresh: showsRefunds,
  });
  const choose = (decision: DisputeDecision) => () => {
    setReasonCode(reasons[decision][0] ?? '');
    decide.open(decision);
  };
  const escalates = decide.opened?.choice === 'ESCALATE';
  const mustSayWhy = reasonCode === 'OTHER';
  const held = decide.busy || !form.complete;
  return (
    <Card>
      <Section title="Decision">
        <Outcome of={decide} />
        {actions.can_escalate && (
          <Row>
            <Button variant="secondary" disabled={decide.busy} onPress={choose('ESCALATE')}>
              Escalate to investigation
            </Button>
          </Row>
        )}
        {actions.can_resolve && (
          <>
            <TextInput
              label="Resolution note (required to enable resolving)"
              placeholder="Why is this being released/refunded?"
              {...form.field('note')}
            />
            <ThemedText variant="caption" tone="muted">
              The note, reason and the evidence on file are recorded with the decision.
            </ThemedText>
            <Row wrap gap={2}>
              <Button disabled={held} onPress={choose('RELEASE')}>
                Resolve — release
              </Button>
              <Button variant="danger" disabled={held} onPress={choose('REFUND')}>
                Resolve — refund
              </Button>
            </Row>
          </>
        )}
        {!actions.can_escalate && !actions.can_resolve && (
          <ThemedText tone="muted">
            {`This case is ${c.state}; no further dispute decision applies.`}
          </ThemedText>
        )}
        <DecisionDialog
          of={decide}
          words={(decision) => {
            const { effect, title, confirmLabel, confirmVariant } = DECISIONS[decision];
            const recorded = `Your name, reason and note are recorded (${c.evidence.length} evidence item(s) on file).`;
            return { title, confirmLabel, confirmVariant, body: `${effect} ${recorded}` };
          }}
          changed="This complaint changed. Close and review it again."
          confirmDisabled={!reasonCode || (mustSayWhy && !form.complete)}
        >
          <Select
            label="Reason"
            options={reasons[decide.opened?.choice ?? 'ESCALATE'].map((code) => ({
              value: code,
              label: disputeReasonLabel(code),
            }))}
            value={reasonCode}
            onValueChange={setReasonCode}
          />
          {escalates && (
            <TextInput
              label={mustSayWhy ? 'Why (required)' : 'Note (optional)'}
              {...form.field('note')}
            />
          )}
        </DecisionDialog>
      </Section>
    </Card>
  );
}
