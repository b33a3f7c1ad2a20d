import type { ButtonVariant } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import {
  authorizeTreasuryTransfer,
  cancelTreasuryTransfer,
  changeTreasuryTransfer,
  checkTreasuryTransfer,
  correctTreasuryToSuccessful,
  markTreasuryNeedsReconciliation,
  recordTreasuryExecution,
  recordTreasuryFailure,
  recordTreasuryFee,
  reserveTreasuryTransfer,
  reverseTreasuryFee,
  reverseTreasuryTransfer,
  submitTreasuryTransfer,
  type TransferActionResult,
  type TreasuryTransfer,
} from '../../../api/treasury/treasuryTransfers';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { orDash, sentenceCode } from '../../../desk-kit/words';
import { attachPhoto } from '../evidence/attachPhoto';
import { methodLabel } from '../treasuryWords';
import { transferAmount } from './transferWords';
import type { ActionForm } from './useActionForm';

/** What a step is sent with. */
interface Step {
  transferId: string;
  /** Of the terms that the worker saw. */
  termsHash?: string | null;
  /** Of the fee that is reversed. */
  feeId?: string;
  form: ActionForm;
  still: StillSo;
}

export interface TransferAction {
  label: string;
  variant?: ButtonVariant;
  /** What the step does, said before it is confirmed. */
  explain?: (transfer: TreasuryTransfer) => string;
  /** Whether all that the step needs is typed and can be read. */
  ready?: (form: ActionForm, transfer: TreasuryTransfer) => boolean;
  /** Gives nothing when the worker chose no photo after all. */
  send: (step: Step) => Promise<TransferActionResult | 'stored' | undefined>;
}

export const LEAST_REASON = 3;
export const LEAST_TO_CORRECT = 5;
export const LEAST_REFERENCE = 3;

const reasonOf =
  (least: number) =>
  ({ values }: ActionForm) =>
    isLongEnough(values.reason, least);

const hasReference = ({ values, canRead }: ActionForm) =>
  isLongEnough(values.bankReference, LEAST_REFERENCE) && canRead('executedAt');

const hasTerms = (_: ActionForm, { terms_hash }: TreasuryTransfer) => Boolean(terms_hash);

/** The fee that is typed; nothing while it can't be sent. */
function feeOf({ read, canRead, feeKind, feeChargedTo }: ActionForm) {
  const feeAmount = canRead('feeAmount') && read('feeAmount');
  return feeAmount && feeKind && feeChargedTo ? { feeAmount, feeKind, feeChargedTo } : undefined;
}

async function authorize({ transferId, termsHash }: Step) {
  if (!termsHash) throw new Error('No reviewed terms. Open the transfer again.');
  return authorizeTreasuryTransfer(transferId, termsHash);
}

const ACTIONS: Readonly<Record<string, TransferAction>> = {
  change: {
    label: 'Change',
    ready: ({ values, canRead }) =>
      canRead('amount') && Boolean(values.amount.trim() || values.note.trim()),
    send: ({ transferId, form, still }) =>
      changeTreasuryTransfer(
        transferId,
        { amount: form.toSend('amount'), note: form.toSend('note') },
        still,
      ),
  },
  authorize: {
    label: 'Authorize',
    variant: 'primary',
    explain: (transfer) => {
      const { destination, beneficiary, source_of_funds, transfer_method } = transfer;
      const holder = beneficiary ? ` (${beneficiary.account_holder_name})` : '';
      return `You alone authorize exactly these terms: ${transferAmount(transfer)} by ${methodLabel(transfer_method)} from ${orDash(source_of_funds)} to ${orDash(destination)}${holder}. The funds are then reserved against the live balances.`;
    },
    ready: hasTerms,
    send: authorize,
  },
  reserve: {
    label: 'Retry reservation',
    explain: () =>
      'Re-checks the eligible funds and the live provider balance now, and reserves the amount if they cover it.',
    send: ({ transferId }) => reserveTreasuryTransfer(transferId),
  },
  renew_authorization: {
    label: 'Renew authorization',
    variant: 'primary',
    explain: ({ destination }) =>
      `The beneficiary changed after you authorized this transfer. Renewing authorizes it against the beneficiary's current details: ${orDash(destination)}.`,
    ready: hasTerms,
    send: authorize,
  },
  cancel: {
    label: 'Cancel transfer',
    variant: 'danger',
    ready: reasonOf(LEAST_REASON),
    send: ({ transferId, form }) => cancelTreasuryTransfer(transferId, form.toSend('reason', '')),
  },
  submit: {
    label: 'Submit',
    variant: 'primary',
    explain: (transfer) =>
      transfer.manual_transfer
        ? `Marks the bank transfer as starting now. Vemora sends no money: make the transfer of ${transferAmount(transfer)} to ${orDash(transfer.destination)} through the bank / Paytota dashboard, then record its execution with the reference.`
        : `Sends ${transferAmount(transfer)} to ${orDash(transfer.destination)} through Paytota now, after re-checking the beneficiary, the terms and the live Paytota balance. This happens once.`,
    send: ({ transferId }) => submitTreasuryTransfer(transferId),
  },
  record_execution: {
    label: 'Record execution',
    variant: 'primary',
    explain: (transfer) =>
      `Posts ${transferAmount(transfer)} to the treasury ledger exactly once. Corrections later are append-only.`,
    ready: (form) =>
      hasReference(form) && (!form.values.feeAmount.trim() || feeOf(form) !== undefined),
    send: ({ transferId, form }) =>
      recordTreasuryExecution(transferId, {
        bankReference: form.toSend('bankReference', ''),
        executedAt: form.toSend('executedAt'),
        evidenceIds: form.values.evidenceIds,
        ...feeOf(form),
      }),
  },
  record_failure: {
    label: 'Record failure',
    variant: 'danger',
    explain: () =>
      'Releases the reserved funds. Only with evidence that no money left the account.',
    ready: reasonOf(LEAST_REASON),
    send: ({ transferId, form }) =>
      recordTreasuryFailure(transferId, {
        reason: form.toSend('reason', ''),
        bankReference: form.toSend('bankReference'),
        evidenceIds: form.values.evidenceIds,
      }),
  },
  needs_reconciliation: {
    label: 'Needs reconciliation',
    explain: () =>
      'The outcome is not known: the funds stay reserved until the statement or Paytota settles it.',
    ready: reasonOf(LEAST_REASON),
    send: ({ transferId, form }) =>
      markTreasuryNeedsReconciliation(transferId, form.toSend('reason', '')),
  },
  check_status: {
    label: 'Check status',
    explain: ({ manual_transfer }) =>
      manual_transfer
        ? 'Vemora cannot ask the bank about a manual transfer; check the statement.'
        : 'Asks Paytota where this payout stands and records a final answer.',
    send: ({ transferId }) => checkTreasuryTransfer(transferId),
  },
  record_fee: {
    label: 'Record actual fee',
    ready: (form) => feeOf(form) !== undefined,
    send: async ({ transferId, form }) => {
      const fee = feeOf(form);
      return (
        fee &&
        recordTreasuryFee(transferId, {
          ...fee,
          source: 'MANUAL',
          reference: form.toSend('reference'),
        })
      );
    },
  },
  reverse: {
    label: 'Reverse transfer',
    variant: 'danger',
    explain: () =>
      'Reverses the posted transfer with append-only entries; the funds become available again.',
    ready: (form) => reasonOf(LEAST_TO_CORRECT)(form) && form.values.evidenceIds.length > 0,
    send: ({ transferId, form }) =>
      reverseTreasuryTransfer(transferId, {
        reason: form.toSend('reason', ''),
        evidenceIds: form.values.evidenceIds,
      }),
  },
  reverse_fee: {
    label: 'Reverse a fee',
    variant: 'danger',
    ready: reasonOf(LEAST_TO_CORRECT),
    send: async ({ transferId, feeId, form }) =>
      feeId ? reverseTreasuryFee(transferId, feeId, form.toSend('reason', '')) : undefined,
  },
  correct_to_successful: {
    label: 'Correct to successful',
    explain: () =>
      'This transfer was recorded failed but the money did move. Posts it as successful with your evidence.',
    ready: (form) =>
      reasonOf(LEAST_TO_CORRECT)(form) && hasReference(form) && form.values.evidenceIds.length > 0,
    send: ({ transferId, form }) =>
      correctTreasuryToSuccessful(transferId, {
        bankReference: form.toSend('bankReference', ''),
        reason: form.toSend('reason', ''),
        evidenceIds: form.values.evidenceIds,
        executedAt: form.toSend('executedAt'),
      }),
  },
  add_evidence: {
    label: 'Add evidence',
    send: ({ transferId, form }) =>
      attachPhoto({
        transferId,
        kind: form.values.evidenceKind,
        description: form.toSend('description'),
      }),
  },
};

/** A step that this version doesn't know asks for nothing and sends nothing. */
export const transferAction = (code: string): TransferAction =>
  Object.hasOwn(ACTIONS, code) && ACTIONS[code]
    ? ACTIONS[code]
    : { label: sentenceCode(code), send: async () => undefined };

/** The steps with a button in the row below a transfer, in their order. */
export function offeredActions({
  actions,
  beneficiary_changed_since_authorization: changed,
}: TreasuryTransfer): string[] {
  const first = [
    ...(actions.includes('authorize') ? ['authorize'] : []),
    ...(actions.includes('renew_authorization') && changed ? ['renew_authorization'] : []),
  ];
  const elsewhere = ['authorize', 'renew_authorization', 'reverse_fee'];
  return [...first, ...actions.filter((action) => !elsewhere.includes(action))];
}
