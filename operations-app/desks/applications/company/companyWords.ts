import type {
  ApplicationData,
  MaskedAccount,
  PlaceFindings,
  VehicleFindings,
} from '../../../api/applications/applications';
import { joined } from '../../../desk-kit/words';
import { isRestaurantOnly } from '../applicationWords';
import { accountWords, contactWords, formText } from '../partnerWords';

/** What the service found out about each entry of the form; absent while it isn't read. */
type Found<Findings> = readonly Findings[] | undefined;

const ownership = ({ ownershipType, legalName, registeredName }: ApplicationData): string =>
  ownershipType === 'INDIVIDUAL'
    ? `Individual: ${formText(legalName)}`
    : `Business: ${formText(registeredName)}`;

/** Whether the partner was approved before, and now adds to the business. */
const isAddition = ({ organizationId }: ApplicationData): boolean =>
  typeof organizationId === 'string' && organizationId !== '';

const payoutOf = ({ payoutArrangement }: ApplicationData): string =>
  `payout ${formText(payoutArrangement, 'existing arrangement')}`;

export const merchantsHead = (data: ApplicationData): string =>
  isRestaurantOnly(data)
    ? `Restaurant · ${ownership(data)}`
    : `${ownership(data)} | ${payoutOf(data)}`;

export const facilitiesHead = (data: ApplicationData, count: number): string =>
  `${isAddition(data) ? 'Additional PUDO stations' : ownership(data)}: ${count} PUDO station(s) | ${payoutOf(data)}`;

export const vehiclesHead = (data: ApplicationData, count: number): string =>
  `${isAddition(data) ? 'Additional or changed vehicles' : ownership(data)}: ${count} vehicle(s)`;

export const sharedPayout = (accounts: readonly MaskedAccount[] | null | undefined) =>
  accounts?.length ? `Shared payout: ${accountWords(accounts)}` : undefined;

const entryOf = <Findings extends { key: string }>(
  found: Found<Findings>,
  { key }: ApplicationData,
) => found?.find((one) => one.key === key);

const placeConfirmed = ({ locationConfirmed }: ApplicationData): string =>
  locationConfirmed === true ? 'Place confirmed' : 'Place not confirmed';

function contactsAt(place: ApplicationData, found: Found<PlaceFindings>): string | undefined {
  if (place.contactMode !== 'DIFFERENT') return 'contacts same as partner contacts';
  return found && `contacts ${contactWords(entryOf(found, place)?.contacts)}`;
}

const payoutAt = (place: ApplicationData, found: Found<PlaceFindings>): string | undefined =>
  found && `payout ${accountWords(entryOf(found, place)?.payoutAccounts ?? []) || 'shared / none'}`;

export const merchantLine = (
  place: ApplicationData,
  found: Found<PlaceFindings>,
  restaurantOnly: boolean,
): string =>
  `Business location: ${joined(
    formText(place.tradeName),
    formText(place.address),
    placeConfirmed(place),
    contactsAt(place, found),
    !restaurantOnly && payoutAt(place, found),
  )}`;

function stationWords({ facilityType, stationType, stationTypeOther }: ApplicationData): string {
  if (facilityType === 'PUDO') return 'PUDO';
  const other = stationType === 'OTHER' ? `: ${stationTypeOther ?? ''}` : '';
  return `PUDO station (${formText(stationType)}${other})`;
}

export const facilityLine = (
  place: ApplicationData,
  number: number,
  found: Found<PlaceFindings>,
): string =>
  `Facility ${number}: ${joined(
    formText(place.facilityName),
    stationWords(place),
    formText(place.address),
    placeConfirmed(place),
    `capacity ${formText(place.capacity, 'not given')}`,
    contactsAt(place, found),
    payoutAt(place, found),
  )}`;

type VehicleFinding = VehicleFindings['vehicles'][number];

function areaWords({ area }: Pick<VehicleFinding, 'area'>): string {
  if (!area) return 'area not valid';
  return `${area.country || '-'} / ${area.city || '-'} / ${area.wards.join(', ')}`;
}

export function vehicleLine(
  vehicle: ApplicationData,
  number: number,
  found: Found<VehicleFinding>,
): string {
  const entry = entryOf(found, vehicle);
  const { vehicleType, plateNumber, makeModel, makeModelOther } = vehicle;
  const alsoElsewhere = entry?.plateAlsoOnIndividualRider
    ? ' (ALSO on an individual delivery partner - check)'
    : '';
  const start = entry?.changesVehicleId ? 'Change to approved vehicle' : 'Vehicle';
  return `${start} ${number}: ${joined(
    formText(vehicleType),
    `plate ${formText(plateNumber)}${alsoElsewhere}`,
    makeModel === 'OTHER' ? `Other: ${formText(makeModelOther)}` : formText(makeModel),
    found && areaWords(entry ?? {}),
  )}`;
}
