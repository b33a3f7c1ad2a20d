import {
  confirmWholesaleRate,
  type NewRateProposal,
  proposeWholesaleRate,
  type RateProposal,
  rejectWholesaleRate,
} from '../../../api/wholesale/wholesaleTerms';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wholesaleCommission } from '../queries';

export type CommissionChange =
  /** With the name of what the rate is for. */
  | { kind: 'propose'; proposal: NewRateProposal; scope: string }
  | { kind: 'confirm'; of: RateProposal }
  | { kind: 'reject'; of: RateProposal; note: string };

const send = (change: CommissionChange): Promise<unknown> => {
  if (change.kind === 'propose') return proposeWholesaleRate(change.proposal);
  const { entity_id, approval_id } = change.of;
  return change.kind === 'confirm'
    ? confirmWholesaleRate(entity_id, approval_id)
    : rejectWholesaleRate(entity_id, approval_id, change.note);
};

const DONE: Record<CommissionChange['kind'], string> = {
  propose: 'The rate is sent for approval.',
  confirm: 'The rate is confirmed.',
  reject: 'The proposal is closed.',
};

const ratesInForce = asSeen(wholesaleCommission, ({ current, scheduled }) => ({
  current,
  scheduled,
}));

export type CommissionWrite = ReturnType<typeof useCommissionWrite>;

/**
 * Every change of the commission, one at a time.
 * @param forms What is typed for those that need it.
 */
export const useCommissionWrite = (forms: Record<'propose' | 'reject', SentForm>) =>
  useConfirmedWrite({
    form: ({ kind }) => (kind === 'confirm' ? undefined : forms[kind]),
    of: (change) =>
      change.kind === 'propose'
        ? { id: 'new rate', name: change.scope }
        : { id: change.of.approval_id, name: change.of.applies_to },
    // Whoever asks for a new rate, or confirms one, has seen which one it takes the place of.
    restsOn: ({ kind }) => (kind === 'reject' ? null : ratesInForce),
    send: (change: CommissionChange) => send(change),
    done: (_, { kind }) => DONE[kind],
    refresh: ['ops-wcomm'],
    refreshAlways: true,
    closes: 'succeeded',
  });
