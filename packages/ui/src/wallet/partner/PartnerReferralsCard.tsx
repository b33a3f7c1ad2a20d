import { useEffect, useState } from 'react';
import { readRecord } from '../../chat/serviceRequest';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { shareText } from '../../platform/shareText';

interface ReferralDetails {
  /** The partner's invite code. */
  code: string;
  rewardsEnabled: { customers: boolean; merchants: boolean; riders: boolean };
  /** For how long an invited person's activity earns. */
  windowMonths: number;
  applicationHint: string;
  /** The whole message to share. */
  shareText: string;
}

/** Amounts as the service sends them. */
interface ReferralTotals {
  referrals: readonly unknown[];
  earned: string;
  pending: string;
  /** Set while earnings below the least payout wait for the next month. */
  carried_forward?: string | number | boolean | null;
  minimum_payout: string;
}

export interface PartnerReferralsCardProps {
  /** Reads from the host's service. Must stay the same function: another one is read anew. */
  fetchJson: (path: string) => Promise<unknown>;
  /** What the paths of the partner's referrals begin with. */
  base: string;
  testID?: string;
}

/** A partner's invite code, and what it has earned. */
export function PartnerReferralsCard({
  fetchJson,
  base,
  testID = 'partner-referrals',
}: PartnerReferralsCardProps) {
  const [details, setDetails] = useState<ReferralDetails>();
  const [totals, setTotals] = useState<ReferralTotals>();
  const [failed, setFailed] = useState(false);

  useEffect(() => {
    let isLatest = true;
    const read = async <Answer,>(path: string, show: (answer: Answer | undefined) => void) => {
      const answer = await readRecord<Answer>(fetchJson, `${base}/referrals${path}`);
      if (isLatest) show(answer);
    };
    setDetails(undefined);
    setTotals(undefined);
    setFailed(false);
    read('', setDetails).catch(() => isLatest && setFailed(true));
    // The card is whole without them.
    read('/earnings', setTotals).catch(() => {});
    return () => {
      isLatest = false;
    };
  }, [fetchJson, base]);

  if (failed) {
    return (
      <InlineAlert tone="alert" testID={testID}>
        Could not load your invite code.
      </InlineAlert>
    );
  }
  if (!details) return null;
  const isRewarded = Object.values(details.rewardsEnabled).some(Boolean);
  return (
    <Card testID={testID}>
      <Stack gap={2}>
        <ThemedText variant="heading">Invite and earn</ThemedText>
        <ThemedText selectable>{`Your code: ${details.code}`}</ThemedText>
        <ThemedText variant="caption" tone="muted">
          {isRewarded
            ? `You earn a share of Vemora's revenue from people you invite for ${details.windowMonths} months, paid to your payout account.`
            : 'There are no invite rewards at the moment; you can still share Vemora.'}
        </ThemedText>
        <ThemedText variant="caption" tone="muted">
          {details.applicationHint}
        </ThemedText>
        <Row>
          <Button
            variant="secondary"
            onPress={() => {
              shareText(details.shareText).catch(() => {});
            }}
          >
            Share invite
          </Button>
        </Row>
        {totals && (isRewarded || Number(totals.earned) !== 0) && <Totals {...totals} />}
      </Stack>
    </Card>
  );
}

function Totals({ referrals, earned, pending, carried_forward, minimum_payout }: ReferralTotals) {
  return (
    <>
      <ThemedText>
        {`Invited: ${referrals.length} · Earned: UGX ${earned} · Not yet paid: UGX ${pending}`}
      </ThemedText>
      {/* An amount of "0" is none. */}
      {carried_forward && Number(carried_forward) !== 0 ? (
        <ThemedText variant="caption" tone="muted">
          {`Paid monthly once it reaches UGX ${minimum_payout}; smaller amounts carry forward.`}
        </ThemedText>
      ) : null}
    </>
  );
}
