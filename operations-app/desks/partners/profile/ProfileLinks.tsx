import { Button, type Link, Row } from '@vemora/ui';
import type { PartnerProfile } from '../../../api/partners/partners';
import { useAppNavigation } from '../../../desk-kit/navigation';
import type { OpenPartner } from '../openPartner';

interface Props {
  open: OpenPartner;
  profile: PartnerProfile;
  /** What the open tab is about. */
  shows: { work: boolean; account: boolean };
  screens: Readonly<Record<string, boolean>>;
}

/** The ways to the desks where more is known of the partner. */
export function ProfileLinks({ open, profile, shows, screens }: Props) {
  const { linkTo, linkOnTop } = useAppNavigation();
  const { id, name, kind, live_map_agent_id: focusAgentId } = profile;
  const isRider = kind === 'rider';
  const isOn = (screen: string) => screens[screen] !== false;
  const links: [label: string, shown: boolean, link: Link][] = [
    [
      'Open Risk',
      (profile.risk?.open_signals ?? 0) > 0 && (!isRider || (shows.account && isOn('RiskDesk'))),
      linkOnTop('RiskDesk'),
    ],
    ['Open Disputes', (profile.disputes?.open_orders ?? 0) > 0, linkOnTop('Disputes')],
    [
      'Settlements',
      kind === 'merchant' || (shows.account && isOn('Finance')),
      linkTo('Finance', { tab: 'settlements', partyId: id }),
    ],
    [
      'Live Map',
      !!focusAgentId && (!isRider || (shows.work && isOn('LiveMap'))),
      linkTo('LiveMap', { focusAgentId: focusAgentId ?? undefined }),
    ],
    [
      'See parcels and account status',
      kind === 'node' &&
        profile.node_type === 'PUDO_STATION' &&
        shows.work &&
        isOn('StationDelivery'),
      linkTo('StationDelivery', { stationId: id, tab: 'compliance' }),
    ],
    [
      'Manage selling permissions',
      kind === 'merchant',
      linkTo('MerchantAccounts', { merchantId: open.id, merchantName: name }),
    ],
    [
      'Open identity review list',
      kind !== 'merchant' && shows.account,
      linkTo('RiderIdentity', { who: isRider ? 'rider' : 'pudo' }),
    ],
  ];
  const offered = links.filter(([, shown]) => shown);
  return (
    offered.length > 0 && (
      <Row wrap gap={2}>
        {offered.map(([label, , link]) => (
          <Button key={label} variant="secondary" size="sm" {...link}>
            {label}
          </Button>
        ))}
      </Row>
    )
  );
}
