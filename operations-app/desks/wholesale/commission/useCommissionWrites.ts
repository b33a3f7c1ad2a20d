import {
  confirmWholesaleRate,
  type NewRateProposal,
  proposeWholesaleRate,
  type RateProposal,
  rejectWholesaleRate,
} from '../../../api/wholesale/wholesaleTerms';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import type { Reason } from '../../../desk-kit/decide/useReason';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { wholesaleCommission } from '../queries';

export type CommissionWrites = ReturnType<typeof useCommissionWrites>;

const COMMISSION_WRITE = { refresh: ['ops-wcomm'], refreshAlways: true } as const;

/** Whoever asks for a new rate, or confirms one, has seen which one it takes the place of. */
const ratesInForce = asSeen(wholesaleCommission, ({ current, scheduled }) => ({
  current,
  scheduled,
}));

const recordOf = ({ approval_id, applies_to }: RateProposal) => ({
  id: approval_id,
  name: applies_to,
});

/** Every change of the commission, one at a time. */
export function useCommissionWrites(newRate: SentForm, reason: Reason) {
  const propose = useConfirmedWrite({
    ...COMMISSION_WRITE,
    form: newRate,
    restsOn: ratesInForce,
    send: ({ proposal }: { proposal: NewRateProposal; scope: string }) =>
      proposeWholesaleRate(proposal),
    done: (_, { scope }) => `The rate for ${scope} is sent for approval.`,
    closes: 'succeeded',
  });
  const confirm = useConfirmedWrite({
    ...COMMISSION_WRITE,
    of: recordOf,
    restsOn: ratesInForce,
    send: ({ entity_id, approval_id }: RateProposal) =>
      confirmWholesaleRate(entity_id, approval_id),
    done: 'The rate is confirmed.',
    closes: 'succeeded',
  });
  const reject = useWrite({
    ...COMMISSION_WRITE,
    of: recordOf,
    form: reason,
    send: ({ entity_id, approval_id }: RateProposal) =>
      rejectWholesaleRate(entity_id, approval_id, reason.trimmed),
    done: (_, { can_confirm }) => `The proposal is ${can_confirm ? 'rejected' : 'withdrawn'}.`,
  });
  return { propose, confirm, reject, busy: propose.busy || confirm.busy || reject.busy };
}
