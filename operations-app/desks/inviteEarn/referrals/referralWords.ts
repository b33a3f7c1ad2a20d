import { formatDateTime, formatUgx } from '@vemora/ui';
import type {
  CommissionAccrual,
  ReferralCommissionDetail,
  ReferralItem,
} from '../../../api/inviteEarn/inviteEarn';
import { firstEight, joined } from '../../../desk-kit/words';
import { revenueCategory } from '../revenueCategories';

const timeOrDash = (at: string | null | undefined) => (at ? formatDateTime(at) : '-');

/** Whoever isn't a business development partner refers as a consumer. */
export const partyName = (partyType: string): string => (partyType === 'BDP' ? 'BDP' : 'Consumer');

export function referralTitle(referral: ReferralItem): string {
  const { referrerType, referrerId, referredType, referredId } = referral;
  const programme = joined(referral.programme, referral.inviteChannel);
  return `${programme}: ${referrerType} ${firstEight(referrerId)} → ${referredType} ${firstEight(referredId)}`;
}

export const referralLine = (referral: ReferralItem): string =>
  joined(
    `Registered ${timeOrDash(referral.registeredAt)}`,
    `earns until ${timeOrDash(referral.windowEndsAt)}`,
    `earned ${formatUgx(referral.earned)}`,
    `pending ${formatUgx(referral.pendingQualification)}`,
    referral.rejectionReason,
  );

export function captureLine(capture: ReferralCommissionDetail['capture']): string {
  if (!capture) return 'Attributed from a code typed at registration / on the application.';
  const { capturedAt, code, expiresAt, status } = capture;
  return `Link opened ${formatDateTime(capturedAt)} (code ${code}), valid until ${formatDateTime(expiresAt)} · ${status}`;
}

/** How a commission was worked out; only its result is written as money. */
export function commissionLine(accrual: CommissionAccrual): string {
  const { category, outcome, reason, gross, collectionFeeDeducted, base, rate } = accrual;
  const { amount, qualifiesAt, settledAt, clawbacks, policyId } = accrual;
  const sum = `gross ${gross}, fee deducted ${collectionFeeDeducted ?? '-'}, base ${base ?? '-'} × ${rate ?? '-'} = ${formatUgx(amount)}`;
  return joined(
    category ? revenueCategory(category) : '-',
    `${outcome}${reason ? ` (${reason})` : ''}: ${sum}`,
    qualifiesAt && `qualifies ${formatDateTime(qualifiesAt)}`,
    settledAt && `settled ${formatDateTime(settledAt)}`,
    clawbacks.length > 0 && `clawed back ${clawbacks.map((one) => one.amount).join(', ')}`,
    `policy ${policyId ?? '-'}`,
  );
}
