import { locationLabel } from '../orders/shared/orderWords';

/** What is known of a delivery partner's position, as it stands within a line. */
export const gpsWords = (locationState: string): string =>
  `GPS ${locationLabel(locationState).toLowerCase()}`;
