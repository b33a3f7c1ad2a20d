import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { ListGroup } from '../../components/ListGroup';
import { ListRow } from '../../components/ListRow';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import type { BdpInviteEarnCardProps } from './BdpInviteEarnCard';
import { InviteEarnWallet } from './InviteEarnWallet';
import { type BdpDashboard, money, registeredThrough, shortDate } from './partnerRecords';
import { ReferralEarningsSummary } from './ReferralEarningsSummary';

const SHOWN_NOTICES = 10;

interface Props
  extends Required<
      Pick<BdpInviteEarnCardProps, 'apiFetch' | 'base' | 'agentMode' | 'moneyOnly' | 'testID'>
    >,
    Pick<BdpInviteEarnCardProps, 'onOpenMoney'> {
  dashboard: BdpDashboard;
}

/** What an active partner has earned, by whom, and the way to withdraw it. */
export function PartnerMoney({
  dashboard,
  apiFetch,
  base,
  agentMode,
  moneyOnly,
  onOpenMoney,
  testID,
}: Props) {
  const { payouts, earnings, referrals, notices = [] } = dashboard;
  return (
    <>
      {agentMode && payouts && (
        <Card>
          <ThemedText variant="label" tone="muted">
            Money you can withdraw
          </ThemedText>
          <ThemedText variant="metric">{money(payouts.availableBalance)}</ThemedText>
        </Card>
      )}
      <ReferralEarningsSummary
        earnings={earnings}
        showReferrals={!moneyOnly}
        testID={`${testID}-earnings`}
      />
      {!agentMode && referrals && referrals.length > 0 && (
        <ListGroup title="Referred registrations">
          {referrals.map(({ referral_id, invite_channel, status, registered_at }) => (
            <ListRow
              key={referral_id}
              title={registeredThrough(invite_channel)}
              subtitle={[
                status?.replaceAll('_', ' ').toLowerCase(),
                registered_at && shortDate(registered_at),
              ]
                .filter(Boolean)
                .join(' · ')}
            />
          ))}
        </ListGroup>
      )}
      {!moneyOnly && notices.length > 0 && (
        <Card>
          <Stack gap={2}>
            <ThemedText variant="heading">Updates</ThemedText>
            {notices.slice(0, SHOWN_NOTICES).map(({ notice_id, title, body }) => (
              <ThemedText key={notice_id} variant="bodySmall" tone="muted">
                {`${title}: ${body}`}
              </ThemedText>
            ))}
          </Stack>
        </Card>
      )}
      {agentMode && !moneyOnly && onOpenMoney ? (
        <Button block icon="wallet" onPress={onOpenMoney}>
          My money
        </Button>
      ) : (
        <InviteEarnWallet apiFetch={apiFetch} base={base} testID={`${testID}-wallet`} />
      )}
    </>
  );
}
