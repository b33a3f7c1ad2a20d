import type { IntercityParcel, IntercityRoute } from '../../api/intercity/intercityRoutes';

const listed = (names: readonly string[]): string => names.join(', ') || 'none assigned';

export const routeTitle = ({ originCityName, destinationCityName }: IntercityRoute): string =>
  `${originCityName} to ${destinationCityName}`;

export const pudosLine = ({ pudos }: IntercityRoute): string =>
  `PUDOs: ${listed(pudos.map(({ name, side }) => `${name} (${side === 'ORIGIN' ? 'sends' : 'receives'})`))}`;

export const partnersLine = ({ deliveryPartners }: IntercityRoute): string =>
  `Delivery Partners: ${listed(deliveryPartners.map(({ name }) => name))}`;

export const parcelTitle = (parcel: IntercityParcel): string =>
  `Order ${parcel.orderNumber} · ${parcel.originCityName} to ${parcel.destinationCityName}`;

export const journeyLine = (parcel: IntercityParcel): string =>
  `${parcel.originPudo ?? 'PUDO'} to ${parcel.destinationPudo ?? 'PUDO'} · leaves ${parcel.departureDate} at ${parcel.departureTime}`;

/** Who carries a parcel, and how they came to it; nothing while nobody does. */
export const carrierLine = ({ carrierName, assignedByWorker }: IntercityParcel) =>
  carrierName &&
  `Delivery Partner: ${carrierName} ${assignedByWorker ? '(assigned by an officer)' : '(accepted it)'}`;

/** Stands for no delivery partner in a choice. */
export const NOBODY = '';

/** Whom a parcel can be given to: anybody but the one who has it. */
export const newCarriers = ({ eligible, carrierRiderId }: IntercityParcel) => [
  { value: NOBODY, label: 'Nobody (open it to the route again)' },
  ...eligible
    .filter(({ riderId }) => riderId !== carrierRiderId)
    .map(({ riderId, name }) => ({ value: riderId, label: name })),
];
