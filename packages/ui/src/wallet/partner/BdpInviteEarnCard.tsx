import type { ServiceRequest } from '../../chat/serviceRequest';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { PartBoundary } from '../../states/PartBoundary';
import { ChannelInvitations, TryAgain, UniversalInvitation } from './Invitations';
import { PartnerApplication } from './PartnerApplication';
import { PartnerMoney } from './PartnerMoney';
import type { BdpDashboard } from './partnerRecords';
import { type Partner, usePartner } from './usePartner';

export interface BdpInviteEarnCardProps {
  /** Must stay the same function: another one is taken for another partner's. */
  apiFetch: ServiceRequest;
  /** What the partner's paths begin with. */
  base?: string;
  /** Leaves PUDO partners out of those whom one may invite. */
  hidePudoInvites?: boolean;
  /** For agents, whose one code serves everybody and who don't apply. */
  agentMode?: boolean;
  /** Shows the money without the people who brought it. */
  moneyOnly?: boolean;
  /** Opens the host's money screen; in agent mode it stands in place of the wallet. */
  onOpenMoney?: () => void;
  testID?: string;
}

/** The home of those who refer people for rewards: application, invitations, earnings and payouts. */
export function BdpInviteEarnCard({
  apiFetch,
  base = '/operations/business-development-partner',
  hidePudoInvites = false,
  agentMode = false,
  moneyOnly = false,
  onOpenMoney,
  testID = 'bdp-invite-earn',
}: BdpInviteEarnCardProps) {
  const partner = usePartner(apiFetch, base);
  const { overview, dashboard, error, load } = partner;
  if (!overview) {
    return error ? (
      <Stack gap={3}>
        <InlineAlert tone="alert">{error}</InlineAlert>
        <TryAgain onPress={load} />
      </Stack>
    ) : (
      <ThemedText tone="muted" testID={`${testID}-loading`}>
        Loading Invite & Earn…
      </ThemedText>
    );
  }
  const modes = { hidePudoInvites, agentMode, moneyOnly };
  return (
    <Stack testID={testID}>
      <Card>
        <Stack gap={3}>
          {error && <InlineAlert tone="alert">{error}</InlineAlert>}
          <Standing {...partner} {...modes} status={overview.bdp?.status} testID={testID} />
        </Stack>
      </Card>
      {dashboard && (
        <PartBoundary resetKey={dashboard} onRetry={load}>
          <PartnerMoney {...modes} {...{ dashboard, apiFetch, base, onOpenMoney, testID }} />
        </PartBoundary>
      )}
    </Stack>
  );
}

type Modes = Required<
  Pick<BdpInviteEarnCardProps, 'hidePudoInvites' | 'agentMode' | 'moneyOnly' | 'testID'>
>;

/** What the person's standing in the programme asks for. */
function Standing({ status, ...props }: Partner & Modes & { status: string | undefined }) {
  const { overview, dashboard, error, load, agentMode, hidePudoInvites, testID } = props;
  if (agentMode && status !== 'ACTIVE') {
    return (
      <>
        <InlineAlert tone="alert">
          {status === 'SUSPENDED'
            ? 'Invite & Earn is suspended. Contact Vemora Support.'
            : 'Your invitations are not ready. Try again.'}
        </InlineAlert>
        <TryAgain onPress={load} />
      </>
    );
  }
  switch (status) {
    case undefined:
    case 'REJECTED':
      return (
        <PartnerApplication
          {...props}
          rejected={overview?.bdp}
          invitees={
            hidePudoInvites
              ? 'merchants, delivery partners and customers'
              : 'merchants, PUDO partners, delivery partners and customers'
          }
        />
      );
    case 'SUSPENDED': {
      const note = overview?.bdp?.reviewNote;
      return (
        <InlineAlert tone="alert">
          {`Your Business Development Partner account is suspended${note ? `: ${note}` : '.'}`}
        </InlineAlert>
      );
    }
    case 'ACTIVE':
      if (dashboard) return <Invitations {...props} dashboard={dashboard} />;
      return error ? (
        <TryAgain onPress={load} />
      ) : (
        <ThemedText tone="muted">Loading your dashboard…</ThemedText>
      );
    default:
      return (
        <ThemedText testID={`${testID}-pending`}>
          Your application is with Vemora for review. Your invitation codes appear here once it is
          approved.
        </ThemedText>
      );
  }
}

interface InvitationsProps extends Modes, Pick<Partner, 'setError' | 'load'> {
  dashboard: BdpDashboard;
}

function Invitations({ dashboard, setError, load, testID, ...modes }: InvitationsProps) {
  const { agentMode, moneyOnly, hidePudoInvites } = modes;
  const { universalInvite, channels } = dashboard.bdp;
  const isUniversal = agentMode || (universalInvite && !channels.some(({ code }) => code));
  const invited = channels.filter(
    ({ channel }) => !(hidePudoInvites && channel === 'PUDO_PARTNER'),
  );
  return (
    <>
      {dashboard.programme?.active === false && (
        <InlineAlert>
          The programme is paused: new invitations are not attributed right now.
        </InlineAlert>
      )}
      {agentMode && moneyOnly ? (
        <ThemedText variant="heading">Invite & Earn money</ThemedText>
      ) : isUniversal ? (
        <UniversalInvitation
          dashboard={dashboard}
          onShare={setError}
          onRetry={load}
          testID={testID}
        />
      ) : (
        <ChannelInvitations channels={invited} testID={testID} />
      )}
    </>
  );
}
