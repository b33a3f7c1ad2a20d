import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type {
  TransferActionResult,
  TreasuryTransfer,
} from '../../../api/treasury/treasuryTransfers';
import { financialReviewKey } from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { treasuryTransfer } from '../queries';
import { TREASURY_WRITE } from '../treasuryWrite';
import { transferAction } from './transferActions';
import type { ActionForm } from './useActionForm';

interface Choice {
  action: string;
  feeId?: string;
}

/** All that a step rests on. The order in which the service lists the steps doesn't matter. */
const reviewKey = (transfer: TreasuryTransfer) =>
  financialReviewKey(
    transfer.transfer_id,
    transfer.status,
    transfer.terms_hash,
    transfer.amount,
    transfer.currency,
    transfer.destination,
    transfer.beneficiary?.version_id,
    [...transfer.actions].sort(),
  );

function said(answer: TransferActionResult | 'stored' | undefined, { action }: Choice) {
  if (!answer) return undefined;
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
 */
export function useTransferStep(row: TreasuryTransfer, form: ActionForm, keepAt: OutcomePlace) {
  const queries = useQueryClient();
  const read = treasuryTransfer(row.transfer_id);
  const [detailsOpen, showDetails] = useState(false);
  const step = useDecision({
    read,
    shownBefore: row,
    see: (transfer) => ({ key: reviewKey(transfer), termsHash: transfer.terms_hash ?? null }),
    send: ({ choice, seen }: { choice: Choice; seen: { termsHash: string | null } }) =>
      transferAction(choice.action).send({
        transferId: row.transfer_id,
        termsHash: seen.termsHash,
        feeId: choice.feeId,
        form,
      }),
    done: (answer, { choice }) => said(answer, choice),
    ...TREASURY_WRITE,
    keepAt,
  });
  const isRead = detailsOpen || Boolean(step.opened);
  const detail = useQuery({ ...read, enabled: isRead });

  // An answer from an earlier look may be older than the list.
  const lookAfresh = () => {
    if (!isRead) queries.removeQueries({ queryKey: read.queryKey, exact: true });
  };
  return {
    step,
    detail,
    detailsOpen,
    /** The latest that is known of the transfer. */
    transfer: (isRead && detail.isSuccess && detail.data) || row,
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
