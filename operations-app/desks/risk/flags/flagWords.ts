import type { SelectOption } from '@vemora/ui';
import type { RiskFlagDecision } from '../../../api/risk/risk';
import type { WaybillSighting } from '../../../api/risk/waybillScans';

export const FLAG_STATUS_TABS = [
  { key: 'OPEN', label: 'Open' },
  { key: 'REVIEWED', label: 'Reviewed' },
  { key: 'CONFIRMED', label: 'Confirmed' },
  { key: 'DISMISSED', label: 'Dismissed' },
] as const;

export const FLAG_DECISIONS: readonly {
  decision: RiskFlagDecision;
  label: string;
  variant: 'secondary' | 'danger';
  done: string;
}[] = [
  { decision: 'review', label: 'Mark reviewed', variant: 'secondary', done: 'Marked as reviewed.' },
  { decision: 'dismiss', label: 'Dismiss', variant: 'secondary', done: 'Dismissed.' },
  { decision: 'confirm', label: 'Confirm risk', variant: 'danger', done: 'The risk is confirmed.' },
];

interface HandoffKind {
  heading: string;
  /** Of the button that lets the handover go on. */
  approve: string;
}

export const PIN_RECOVERY = 'PIN_RECOVERY';

export const HANDOFF_KINDS: ReadonlyMap<string, HandoffKind> = new Map([
  ['OFFLINE_PIN', { heading: 'PIN entered offline', approve: 'Approve handover' }],
  [
    'NO_LOCATION_FIX',
    {
      heading: 'Handover without a reliable location fix',
      approve: 'Allow without location',
    },
  ],
  [
    'PICKUP_REJECTED',
    {
      heading: 'Delivery Partner rejected a pickup',
      approve: 'Resolved: pickup may go ahead',
    },
  ],
  ['PUDO_REROUTE', { heading: 'Reroute to a PUDO station', approve: 'Approve reroute' }],
  [
    PIN_RECOVERY,
    {
      heading: 'Customer lost their delivery PIN',
      approve: 'Identity checked: hand over',
    },
  ],
]);

export const handoffWords = (kind: string | null | undefined): HandoffKind =>
  HANDOFF_KINDS.get(kind ?? '') ?? { heading: kind || 'Handover exception', approve: 'Approve' };

/** With whom a parcel may have been seen. */
export const SIGHTING_PLACES: readonly SelectOption[] = [
  { value: 'PUDO', label: 'PUDO' },
  { value: 'PUDO_STATION', label: 'PUDO station' },
  { value: 'RIDER', label: 'Delivery Partner' },
  { value: 'MERCHANT', label: 'Merchant' },
];

const holderWords = (holder: WaybillSighting['sightings'][number]['holder']): string =>
  holder ? `${holder.type} ${holder.id}` : 'nobody';

const placeWords = ({ matches, holder, seenWith }: WaybillSighting['sightings'][number]): string =>
  matches
    ? `with ${holderWords(holder)}, as recorded`
    : `seen with ${holderWords(seenWith)}, but recorded with ${holderWords(holder)}`;

/** @param scannedAt As a reader's clock tells it. */
export const sightingWords = (sighting: WaybillSighting, scannedAt: string): string =>
  `Waybill ${sighting.waybill} (order ${sighting.orderId}) at ${scannedAt}: ${sighting.sightings
    .map(placeWords)
    .join('; ')}. ${sighting.note ?? ''}`;
