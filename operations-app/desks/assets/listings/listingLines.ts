import type { AssetListingDetail } from '../../../api/assets/assetDesk';
import { isMissing } from '../../../desk-kit/words';
import { deskMoney } from '../assetWords';

type Listing = AssetListingDetail['listing'];

export const priceLine = ({ asking_price, district, town }: Listing): string =>
  [
    isMissing(asking_price) ? 'Price not set' : deskMoney(asking_price),
    [district, town].filter(Boolean).join(', '),
  ]
    .filter(Boolean)
    .join(' · ');

export const papersOnRecord = ({ asset }: Listing): string =>
  `Private papers on record: ${asset?.documents?.length ?? 0}.`;

const VEHICLE_FACTS = [
  'make',
  'model',
  'model_year',
  'fuel_type',
  'transmission',
  'mileage',
  'condition',
  'logbook_available',
  'outstanding_finance',
  'accident_history',
  'flood_damage',
  'fire_damage',
  'mechanical_issues',
  'known_defects',
];

/** What the seller says of a vehicle. */
export const vehicleFacts = ({ asset }: Listing): string[] =>
  VEHICLE_FACTS.map((fact) => {
    const value = asset?.vehicle?.[fact];
    return `${fact.replaceAll('_', ' ')}: ${isMissing(value) ? 'Not stated' : String(value)}`;
  });
