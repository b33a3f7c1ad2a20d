import { formatDateTime } from '@vemora/ui';
import {
  decideMerchantVerification,
  type listMerchantVerifications,
} from '../../../api/marketplaceTrust/marketplaceTrust';
import type { StillSo } from '../../../api/request';
import { joined, lowerCode } from '../../../desk-kit/words';
import { merchantVerifications } from '../queries';
import { ReviewList, type ReviewRecord } from './ReviewList';

type Answer = Awaited<ReturnType<typeof listMerchantVerifications>>;

const recordsOf = ({ verifications, rejection_reasons: reasons }: Answer): ReviewRecord[] =>
  verifications.map(({ verification_id, merchant_id, merchant, submitted_at }) => {
    const name = merchant.business_name;
    return {
      id: verification_id,
      name,
      details: joined(
        merchant.registered_business_name,
        merchant.business_type && lowerCode(merchant.business_type),
        merchant.contact_person,
        merchant.address,
        merchant.locationWard?.name,
        submitted_at && `submitted ${formatDateTime(submitted_at)}`,
        // The verification checks are found by it.
        `merchant id ${merchant_id}`,
      ),
      decisions: [
        {
          label: 'Approve',
          question: `Approve verification for ${name}?`,
          send: (still) => decideMerchantVerification(merchant_id, { decision: 'approve' }, still),
        },
        ...reasons.map((reasonCode) => ({
          label: `Reject: ${lowerCode(reasonCode)}`,
          question: `Reject verification for ${name}: ${lowerCode(reasonCode)}?`,
          send: (still: StillSo) =>
            decideMerchantVerification(merchant_id, { decision: 'reject', reasonCode }, still),
        })),
      ],
    };
  });

/** Businesses that want to sell. */
export const MerchantVerifications = () => (
  <ReviewList
    read={merchantVerifications}
    recordsOf={recordsOf}
    reviewLabel="Review business"
    empty="No merchant is waiting for verification."
  />
);
