import { type AffiliateRow, transferAffiliate } from '../../../api/affiliates/affiliates';
import type { StillSo } from '../../../api/request';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';

interface Transfer {
  affiliate: AffiliateRow;
  toOperatorId: string;
  reason: string;
}

/** Outlives the form of one affiliate, which closes once that has moved. */
export const useTransfer = () =>
  useWrite({
    send: ({ affiliate: { entityType, entityId }, ...to }: Transfer, { still }: Sending<StillSo>) =>
      transferAffiliate({ entityType, entityId, ...to }, still),
    done: (_, { affiliate }) =>
      `${affiliate.name} was transferred. Earlier commission stays with the previous worker.`,
    failed: refusedOr('The transfer was refused.'),
    refresh: ['affiliate-worker', 'affiliate-workers', 'affiliate-transfers'],
    refreshAlways: true,
  });
