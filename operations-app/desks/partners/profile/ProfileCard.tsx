import { Badge, Card, Row, Stack, Tabs, ThemedText } from '@vemora/ui';
import type { PartnerProfile } from '../../../api/partners/partners';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { pudoTypeLabel } from '../../../desk-kit/trade/collectionPoints';
import { partnerStateLabel } from '../../../desk-kit/trade/partners';
import { PudoIntercity } from '../designation/PudoIntercity';
import { RiderDesignation } from '../designation/RiderDesignation';
import { RiderVehicleRoutes } from '../designation/RiderVehicleRoutes';
import type { OpenPartner } from '../openPartner';
import { partnerTone } from '../partnerWords';
import { AccountActions } from './AccountActions';
import { AccountRecord } from './AccountRecord';
import { ChatWithPartner } from './ChatWithPartner';
import { ProfileLinks } from './ProfileLinks';
import { profileTabs } from './profileTabs';
import { profileLines } from './profileWords';
import { Work } from './Work';

interface Props {
  open: OpenPartner;
  profile: PartnerProfile;
  tab?: string;
  onTab: (tab: string) => void;
  screens: Readonly<Record<string, boolean>>;
}

/** A merchant's profile is one page, the others have tabs. */
export function ProfileCard({ open, profile, tab, onTab, screens }: Props) {
  const { kind, id, nodeType } = open;
  const tabs = profileTabs(profile);
  const active = tabs.find(({ key }) => key === tab)?.key ?? tabs[0]?.key;
  const shows = {
    work: !active || active === tabs[0]?.key,
    account: !active || active === 'account',
  };
  // Only delivery partners have all of their account on its tab.
  const alsoAccount = kind !== 'riders' || shows.account;
  const { risk, disputes } = profile;
  return (
    <>
      <Card>
        <Stack gap={3}>
          <Row wrap gap={2}>
            <ThemedText variant="heading">{profile.name}</ThemedText>
            <States of={profile} />
          </Row>
          {profileLines(profile).map((line) => (
            <ThemedText key={line} variant="bodySmall" tone="muted">
              {line}
            </ThemedText>
          ))}
          <RecordId of="Partner" id={profile.id} />
          {profile.kind === 'node' && <ThemedText>{pudoTypeLabel(profile.node_type)}</ThemedText>}
          {active && (
            <Tabs accessibilityLabel="Profile" tabs={tabs} active={active} onChange={onTab} />
          )}
          {shows.work && <Work of={profile} screens={screens} />}
          {risk && alsoAccount && (
            <ThemedText>
              {risk.open_signals > 0
                ? `${risk.open_signals} open risk signal(s) - signals to investigate, not findings`
                : 'No open risk signals'}
            </ThemedText>
          )}
          {disputes && (
            <ThemedText>{`Orders with an open dispute: ${disputes.open_orders}`}</ThemedText>
          )}
          <ProfileLinks {...{ open, profile, shows, screens }} />
          <ChatWithPartner
            type={{ merchants: 'MERCHANT', riders: 'RIDER', nodes: chatType(nodeType) }[kind]}
            id={id}
          />
          {profile.documents_note && alsoAccount && (
            <ThemedText tone="muted">{profile.documents_note}</ThemedText>
          )}
          {shows.account && <AccountRecord of={profile} />}
          {profile.actions && alsoAccount && <AccountActions open={open} profile={profile} />}
        </Stack>
      </Card>
      {active === 'routes' && kind === 'riders' && (
        <>
          <RiderDesignation riderId={id} />
          <RiderVehicleRoutes riderId={id} />
        </>
      )}
      {active === 'routes' && kind === 'nodes' && <PudoIntercity nodeId={id} />}
    </>
  );
}

const chatType = (nodeType?: string) => (nodeType === 'PUDO_STATION' ? nodeType : 'PUDO');

function States({ of: profile }: { of: PartnerProfile }) {
  if (profile.kind === 'node') {
    return <Badge tone={partnerTone(profile.status)}>{partnerStateLabel(profile.status)}</Badge>;
  }
  const { account } = profile.status;
  if (profile.kind === 'merchant') return <Badge tone={partnerTone(account)}>{account}</Badge>;
  const { availability, delivery } = profile.status;
  return (
    <>
      <Badge tone={partnerTone(account)}>{partnerStateLabel(account)}</Badge>
      <Badge tone={partnerTone(availability)}>{partnerStateLabel(availability)}</Badge>
      <Badge>{partnerStateLabel(delivery)}</Badge>
    </>
  );
}
