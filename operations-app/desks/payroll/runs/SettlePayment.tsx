import { Button, type ButtonVariant, Row, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { paymentAction } from '../../../api/payroll/payroll';
import type { PayrollPayment } from '../../../api/payroll/payrollRecords';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { pickEvidenceFile } from '../../treasury/shared/pickEvidenceFile';
import { payrollRun } from '../queries';
import { type PaymentStep, stepsOf } from './paymentSteps';
import { useRunBusy, useRunWrite } from './useRunWrite';

interface Props {
  payment: PayrollPayment;
  runId: string;
}

const DONE: Record<Exclude<PaymentStep, 'evidence'>, string> = {
  'record-manual': 'The bank transfer is recorded.',
  uncertain: 'The payment waits to be reconciled.',
  'not-paid': 'Recorded as not paid.',
  'check-status': 'The status was checked.',
  cancel: 'The payment is cancelled.',
};

const BUTTONS: Record<PaymentStep, { label: string; variant: ButtonVariant }> = {
  evidence: { label: 'Attach evidence', variant: 'secondary' },
  'record-manual': { label: 'Record bank transfer', variant: 'primary' },
  uncertain: { label: 'Not sure it went out', variant: 'secondary' },
  'not-paid': { label: 'Confirm not paid', variant: 'danger' },
  'check-status': { label: 'Check status', variant: 'secondary' },
  cancel: { label: 'Cancel payment', variant: 'secondary' },
};

/** Finance's steps for a payment that isn't settled. */
export function SettlePayment({ payment: { paymentId, status, channel }, runId }: Props) {
  const steps = stepsOf({ status, channel });
  const reference = useReason(4);
  const reason = useReason(3);
  const [made, setMade] = useState(false);
  const [evidenceIds, setEvidenceIds] = useState<string[]>([]);

  const attach = useWrite({
    send: async () => {
      const photo = await pickEvidenceFile();
      if (!photo) return undefined;
      const failed = ['NEEDS_RECONCILIATION', 'UNKNOWN'].includes(status);
      const { evidenceId } = await paymentAction(paymentId, 'evidence', {
        kind: failed ? 'FAILURE_EVIDENCE' : 'BANK_CONFIRMATION',
        file: photo.file,
      });
      if (evidenceId) setEvidenceIds((now) => [...now, evidenceId]);
      return evidenceId;
    },
    done: (evidenceId) => evidenceId && 'Evidence attached.',
    failed: messageOr('That did not work.'),
  });
  const sends: Record<Exclude<PaymentStep, 'evidence'>, () => Promise<unknown>> = {
    'record-manual': () =>
      paymentAction(paymentId, 'record-manual', {
        bankReference: reference.typed,
        evidenceIds,
        confirm: true,
      }),
    uncertain: () => paymentAction(paymentId, 'uncertain', { reason: reason.typed }),
    'not-paid': () => paymentAction(paymentId, 'not-paid', { reason: reason.typed, evidenceIds }),
    'check-status': () => paymentAction(paymentId, 'check-status'),
    cancel: () =>
      paymentAction(paymentId, 'cancel', { reason: reason.typed || 'Cancelled by Finance' }),
  };
  const settle = useRunWrite(runId, {
    restsOn: asSeen(payrollRun(runId), ({ payments }) => {
      const now = payments.find((payment) => payment.paymentId === paymentId);
      return now && { status: now.status, amount: now.amount };
    }),
    send: (step: keyof typeof sends) => sends[step](),
    done: (_, step) => DONE[step],
  });
  const recordTransfer = settle.with({ form: reference });
  const settleForReason = settle.with({ form: reason });
  const take = (step: PaymentStep) => {
    if (step === 'evidence') return attach.run();
    if (step === 'check-status') return settle.run(step);
    return (step === 'record-manual' ? recordTransfer : settleForReason).run(step);
  };

  const ready: Record<PaymentStep, boolean> = {
    evidence: true,
    'record-manual': made && reference.enough && evidenceIds.length > 0,
    uncertain: reason.enough,
    'not-paid': reason.enough && evidenceIds.length > 0,
    'check-status': true,
    cancel: status === 'PREPARED' || reason.enough,
  };
  const isHeld = useRunBusy(settle.busy, 'payment');
  const busy = attach.busy || isHeld;
  return (
    <>
      {steps.includes('record-manual') && (
        <>
          <ReasonField of={reference} label="Bank transfer reference" />
          <Row wrap gap={2}>
            <Button
              variant={made ? 'primary' : 'secondary'}
              size="sm"
              disabled={busy}
              onPress={() => setMade(!made)}
            >
              {made ? 'Confirmed: the transfer was made' : 'Confirm the transfer was made'}
            </Button>
            <ThemedText variant="caption" tone="muted">
              {`Evidence attached: ${evidenceIds.length}`}
            </ThemedText>
          </Row>
        </>
      )}
      {(steps.includes('uncertain') || steps.includes('not-paid')) && (
        <ReasonField of={reason} label="Reason" />
      )}
      {steps.length > 0 && (
        <Row wrap gap={2}>
          {steps.map((step) => (
            <Button
              key={step}
              size="sm"
              variant={BUTTONS[step].variant}
              disabled={busy || !ready[step]}
              onPress={() => take(step)}
            >
              {BUTTONS[step].label}
            </Button>
          ))}
        </Row>
      )}
      <Outcome of={[attach, settle]} />
    </>
  );
}
