import { formatDateTime } from '@vemora/ui';
import type {
  CategoryCommission,
  ReferralCommissionPolicy,
} from '../../../api/inviteEarn/inviteEarn';
import { isMissing, orDash } from '../../../desk-kit/words';
import { revenueCategory } from '../revenueCategories';

/** A part of one as a percentage with two decimals at most. */
const ratePercent = (rate: string | null | undefined): string =>
  isMissing(rate)
    ? 'Not set (pays nothing)'
    : `${orDash(Number((Number(rate) * 100).toFixed(2)))}%`;

export function rateLine({
  category,
  commissionRate,
  campaignLabel,
  effectiveTo,
}: CategoryCommission): string {
  const until = effectiveTo ? formatDateTime(effectiveTo) : '-';
  const campaign = campaignLabel ? ` (campaign "${campaignLabel}" until ${until})` : '';
  return `${revenueCategory(category)}: ${ratePercent(commissionRate)}${campaign}`;
}

export const rateHistoryLine = (policy: ReferralCommissionPolicy): string =>
  [
    `${policy.programme} · ${revenueCategory(policy.revenue_category)}: `,
    `${ratePercent(policy.commission_rate)} from ${formatDateTime(policy.effective_from)}`,
    policy.effective_to ? ` to ${formatDateTime(policy.effective_to)}` : '',
    policy.campaign_label ? ` · ${policy.campaign_label}` : '',
  ].join('');
