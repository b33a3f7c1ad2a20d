import type { Tone } from '@vemora/ui';
import type { MapAgent } from '../../api/liveMap/liveMap';
import { joined, orDash } from '../../desk-kit/words';
import { locationLabel } from '../orders/shared/orderWords';

const isNotLive = ({ location_state, stale }: MapAgent): boolean =>
  location_state ? location_state !== 'CURRENT' : stale;

/** Which delivery partners are listed and drawn. */
export const PARTNER_FILTERS = [
  { key: 'ALL', label: 'All delivery partners', passes: () => true },
  {
    key: 'AVAILABLE',
    label: 'Available',
    passes: ({ available, on_shift, active_deliveries }) =>
      available && on_shift !== false && active_deliveries === 0,
  },
  {
    key: 'ASSIGNED',
    label: 'On a delivery',
    passes: ({ active_deliveries }) => active_deliveries > 0,
  },
  { key: 'OFFLINE', label: 'Offline', passes: ({ on_shift }) => on_shift === false },
  { key: 'STALE', label: 'Location not live', passes: isNotLive },
] as const satisfies readonly {
  key: string;
  label: string;
  passes: (partner: MapAgent) => boolean;
}[];

export type PartnerFilter = (typeof PARTNER_FILTERS)[number]['key'];

export const partnersPassing = (
  partners: readonly MapAgent[],
  filter: PartnerFilter,
): MapAgent[] => {
  const passes: (partner: MapAgent) => boolean =
    PARTNER_FILTERS.find(({ key }) => key === filter)?.passes ?? (() => true);
  return partners.filter(passes);
};

export const partnerName = ({ name, agent_id }: MapAgent): string => name || agent_id;

export const partnerLocation = ({ location_state, stale }: MapAgent): string =>
  location_state ? locationLabel(location_state) : stale ? 'Stale' : 'Live';

const LOST = ['INTERRUPTED', 'PERMISSION_UNAVAILABLE', 'LAST_KNOWN_OFFLINE'];

/** A lost position matters while a parcel is with the delivery partner. */
export function partnerTone(partner: MapAgent): Tone {
  const { location_state, active_deliveries } = partner;
  if (!isNotLive(partner)) return 'healthy';
  return location_state && LOST.includes(location_state) && active_deliveries > 0
    ? 'alert'
    : 'neutral';
}

/** How long ago a delivery partner last told where they are. */
export function reportAge({ location_updated_at }: MapAgent, generatedAt: string): string {
  if (!location_updated_at) return 'never reported';
  const milliseconds = Date.parse(generatedAt) - Date.parse(location_updated_at);
  const seconds = Math.max(0, Math.round(milliseconds / 1000));
  if (Number.isNaN(seconds)) return orDash(seconds);
  return seconds < 60 ? `${seconds}s ago` : `${Math.round(seconds / 60)} min ago`;
}

/** What follows the name in the list. */
export const partnerLine = (partner: MapAgent, generatedAt: string): string => {
  const { position, active_deliveries } = partner;
  return joined(
    position ? `${position.lat.toFixed(5)}, ${position.lng.toFixed(5)}` : 'no position',
    reportAge(partner, generatedAt),
    active_deliveries > 0 && `${active_deliveries} active`,
  );
};
