import { Card } from '../../components/Card';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { isPositive } from '../payoutRules';
import {
  type EarningReferral,
  money,
  type ReferralEarnings,
  referralState,
  referredPerson,
  shortDate,
} from './partnerRecords';

export interface ReferralEarningsSummaryProps {
  earnings: ReferralEarnings;
  /** Also lists the people who joined. */
  showReferrals?: boolean;
  testID?: string;
}

/** What somebody's invitations have earned. */
export function ReferralEarningsSummary({
  earnings,
  showReferrals = true,
  testID = 'referral-earnings',
}: ReferralEarningsSummaryProps) {
  const { earned, paid, pending, pendingQualification, reversed } = earnings;
  const referrals = earnings.referrals ?? [];
  return (
    <Card testID={testID}>
      <Stack gap={2}>
        <ThemedText variant="heading">Your rewards</ThemedText>
        <ThemedText testID={`${testID}-totals`}>
          {`Earned ${money(earned)} · Paid ${money(paid)} · Not yet withdrawn ${money(pending)}`}
        </ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          {`Pending (waiting for the order to complete its waiting period): ${money(pendingQualification)}`}
        </ThemedText>
        {isPositive(reversed) && (
          <ThemedText variant="bodySmall" tone="muted">
            {`Reversed after refunds: ${money(reversed)}`}
          </ThemedText>
        )}
        {showReferrals && referrals.length === 0 && (
          <ThemedText tone="muted">Nobody has joined with your invitation yet.</ThemedText>
        )}
        {showReferrals &&
          referrals.map((referral) => <Referral key={referral.referral_id} {...referral} />)}
      </Stack>
    </Card>
  );
}

function Referral(referral: EarningReferral) {
  const { pendingQualification: pending, window_ends_at: end } = referral;
  const parts = [
    `Earned ${money(referral.earned)}`,
    isPositive(pending) && `pending ${money(pending)}`,
    end && `earns until ${shortDate(end)}`,
  ];
  return (
    <Stack gap={0} testID={`referral-${referral.referral_id}`}>
      <ThemedText>{`${referredPerson(referral.referred_type)} · ${referralState(referral)}`}</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {parts.filter(Boolean).join(' · ')}
      </ThemedText>
    </Stack>
  );
}
