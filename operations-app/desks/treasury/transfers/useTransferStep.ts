import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type {
  TransferActionResult,
  TreasuryTransfer,
} from '../../../api/treasury/treasuryTransfers';
import { financialReviewKey } from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useRead } from '../../../desk-kit/read/useRead';
import { treasuryTransfer } from '../queries';
import { TREASURY_WRITE } from '../treasuryWrite';
import { transferAction } from './transferActions';
import type { ActionForm } from './useActionForm';

interface Choice {
  action: string;
  feeId?: string;
}

/** All that a step rests on. The order in which the service lists the steps doesn't matter. */
const reviewKey = (transfer: TreasuryTransfer, step: string) =>
  financialReviewKey(
    transfer.transfer_id,
    transfer.status,
    transfer.terms_hash,
    transfer.amount,
    transfer.currency,
    transfer.destination,
    transfer.beneficiary?.version_id,
    // The worker's own fee brings this one, also where its answer was lost: only its own step rests on it.
    transfer.actions.filter((action) => action !== 'reverse_fee' || action === step).sort(),
  );

function said(answer: TransferActionResult | 'stored' | undefined, { action }: Choice) {
  // Nobody chose a photo: what is typed stays. An empty answer is null, and its step went out.
  if (answer === undefined) return { alert: '' };
  if (answer === 'stored') return 'Evidence attached.';
  const { reservation_error, reconcile_result, status_label } = answer;
  if (reservation_error) {
    return { warning: `Authorized, but the funds could not be reserved: ${reservation_error}` };
  }
  return (
    reconcile_result || `${transferAction(action).label}: the transfer is now ${status_label}.`
  );
}

/**
 * The steps of one transfer. While its details or a step are open the transfer is read by itself, and
 * a step goes out only when that reading agrees with what the worker saw.
 * @param row The transfer as the list has it.
 * @param readAt When the list was read.
 */
export function useTransferStep(row: TreasuryTransfer, readAt: number, form: ActionForm) {
  const queries = useQueryClient();
  const read = treasuryTransfer(row.transfer_id);
  const [detailsOpen, showDetails] = useState(false);
  const step = useDecision({
    read,
    shownBefore: row,
    see: (transfer, { action }: Choice) => ({
      key: reviewKey(transfer, action),
      termsHash: transfer.terms_hash ?? null,
      // In words, for the worker who is told of a change.
      status: transfer.status_label,
      amount: transfer.amount,
      destination: transfer.destination,
    }),
    send: ({ choice, seen }: { choice: Choice; seen: { termsHash: string | null } }, { still }) =>
      transferAction(choice.action).send({
        transferId: row.transfer_id,
        termsHash: seen.termsHash,
        feeId: choice.feeId,
        form,
        still,
      }),
    // Evidence is often added for a step that is half typed, which is still to come.
    form: ({ choice }) =>
      asAtPress(choice.action === 'add_evidence' ? form.part(['description']) : form),
    done: (answer, { choice }) => said(answer, choice),
    ...TREASURY_WRITE,
  });
  const isRead = detailsOpen || Boolean(step.opened);
  const detail = useRead({ ...read, enabled: isRead });

  const isNewer = detail.dataUpdatedAt >= readAt;
  // An answer from an earlier look may be older than the list.
  const lookAfresh = () => {
    if (!isRead && !isNewer) queries.removeQueries({ queryKey: read.queryKey, exact: true });
  };
  return {
    step,
    detail,
    detailsOpen,
    /** The latest that is known of the transfer. */
    transfer: ((isRead || isNewer) && detail.isSuccess && detail.data) || row,
    toggleDetails: () => {
      lookAfresh();
      showDetails(!detailsOpen);
    },
    open: (choice: Choice) => {
      lookAfresh();
      step.clear();
      step.open(choice);
    },
  };
}
