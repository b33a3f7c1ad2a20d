import { formatDateTime, Select, TextInput, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { TreasuryOverview } from '../../../api/treasury/treasury';
import type { TreasuryTransfer } from '../../../api/treasury/treasuryTransfers';
import { tooShort } from '../../../desk-kit/form/kinds';
import { ToggleButtons } from '../../../desk-kit/form/ToggleButtons';
import { sentenceCodeFirstKept } from '../../../desk-kit/words';
import { codeOptions, EVIDENCE_KINDS } from '../treasuryWords';
import { LEAST_REASON, LEAST_REFERENCE, LEAST_TO_CORRECT } from './transferActions';
import type { ActionForm } from './useActionForm';

interface Props {
  form: ActionForm;
  transfer: TreasuryTransfer;
  overview: TreasuryOverview;
}

type Part = (props: Props) => ReactNode;

const Note = ({ children }: { children: string }) => (
  <ThemedText variant="caption" tone="muted">
    {children}
  </ThemedText>
);

const reasonOf =
  (least: number): Part =>
  ({ form }) => (
    <TextInput
      label="Reason"
      {...form.field('reason')}
      error={tooShort(form.values.reason, least)}
    />
  );

const Reason = reasonOf(LEAST_REASON);
/** For what corrects the ledger. */
const ReasonToCorrect = reasonOf(LEAST_TO_CORRECT);

const Reference: Part = ({ form }) => (
  <TextInput
    label="Bank / Paytota reference"
    {...form.field('bankReference')}
    error={tooShort(form.values.bankReference, LEAST_REFERENCE)}
  />
);

const ExecutedOn: Part = ({ form }) => (
  <TextInput
    label="Executed on (YYYY-MM-DD, empty = today)"
    autoCorrect={false}
    {...form.field('executedAt')}
  />
);

const FeeKind: Part = ({ form, overview }) => (
  <Select
    label="Fee kind"
    options={codeOptions(overview.fee_kinds)}
    value={form.feeKind}
    onValueChange={(feeKind) => form.set({ feeKind })}
  />
);

const FeeBearer = ({ form, overview, label }: Props & { label: string }) => (
  <Select
    label={label}
    options={codeOptions(overview.fee_charged_to)}
    value={form.feeChargedTo}
    onValueChange={(feeChargedTo) => form.set({ feeChargedTo })}
  />
);

/** Which of the transfer's files show what is recorded. They are known once it was read by itself. */
function EvidencePicker({ form, transfer: { evidence }, title }: Props & { title: string }) {
  const { value: chosen, onValueChange } = form.choice('evidenceIds');
  return (
    <>
      <ThemedText variant="label">{title}</ThemedText>
      {evidence?.length === 0 && (
        <ThemedText>No evidence is attached to this transfer yet. Add evidence first.</ThemedText>
      )}
      {evidence && evidence.length > 0 && (
        <ToggleButtons
          label={title}
          options={evidence.map(({ evidence_id, kind, created_at }) => ({
            value: evidence_id,
            label: `${chosen.includes(evidence_id) ? '✓ ' : ''}${sentenceCodeFirstKept(kind)} ${formatDateTime(created_at)}`,
          }))}
          value={chosen}
          onValueChange={onValueChange}
        />
      )}
    </>
  );
}

const FIELDS: Readonly<Record<string, Part>> = {
  change: ({ form, transfer }) => (
    <>
      <TextInput
        label={`New amount (${transfer.currency}, empty = unchanged)`}
        {...form.field('amount')}
      />
      <TextInput label="Note (empty = unchanged)" {...form.field('note')} />
      <Note>
        A change to the amount clears an authorization; you authorize the new terms again.
      </Note>
    </>
  ),
  cancel: Reason,
  needs_reconciliation: Reason,
  reverse_fee: ReasonToCorrect,
  record_execution: (props) => (
    <>
      <Reference {...props} />
      <ExecutedOn {...props} />
      <TextInput
        label={`Actual fee (${props.transfer.currency}, optional)`}
        {...props.form.field('feeAmount')}
      />
      {props.form.values.feeAmount.trim() !== '' && (
        <>
          <FeeKind {...props} />
          <FeeBearer {...props} label="Fee charged to" />
        </>
      )}
      <EvidencePicker {...props} title="Evidence (optional)" />
    </>
  ),
  record_failure: (props) => (
    <>
      <Reason {...props} />
      <TextInput label="Bank reference (optional)" {...props.form.field('bankReference')} />
      <EvidencePicker
        {...props}
        title="Evidence that the money did not move (without it, use “Needs reconciliation”)"
      />
    </>
  ),
  record_fee: (props) => (
    <>
      <FeeKind {...props} />
      <TextInput
        label={`Actual fee (${props.transfer.currency})`}
        {...props.form.field('feeAmount')}
      />
      <FeeBearer {...props} label="Charged to" />
      <TextInput label="Reference (optional)" {...props.form.field('reference')} />
    </>
  ),
  reverse: (props) => (
    <>
      <ReasonToCorrect {...props} />
      <EvidencePicker {...props} title="Evidence (required)" />
    </>
  ),
  correct_to_successful: (props) => (
    <>
      <Reference {...props} />
      <ExecutedOn {...props} />
      <ReasonToCorrect {...props} />
      <EvidencePicker {...props} title="Evidence (required)" />
    </>
  ),
  add_evidence: ({ form }) => (
    <>
      <Select label="Kind" options={codeOptions(EVIDENCE_KINDS)} {...form.choice('evidenceKind')} />
      <TextInput label="Description (optional)" {...form.field('description')} />
      <Note>
        Choose a photo after confirming. PDFs can be attached from the web Operations app.
      </Note>
    </>
  ),
};

/** What a step of a transfer asks for. */
export function ActionFields({ action, ...props }: Props & { action: string }) {
  const Fields = Object.hasOwn(FIELDS, action) && FIELDS[action];
  return Fields ? <Fields {...props} /> : null;
}
