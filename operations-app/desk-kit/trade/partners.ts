import type { CityPair } from '../../api/intercity/intercityRoutes';
import type { PartnerFilters } from '../../api/partners/partners';
import { savedOrSubmitted } from '../outcome/savedOrSubmitted';
import { codeLabels } from '../words';

export const partnerStateLabel = codeLabels({
  ACTIVE: 'Active',
  SUSPENDED: 'Suspended',
  ONLINE: 'Online',
  OFFLINE: 'Offline',
  ON_DELIVERY: 'On a delivery',
  NO_CURRENT_DELIVERY: 'No delivery assigned',
  RIDER_ASSIGNED: 'Assigned',
  PICKED_UP: 'Picked up',
  OUT_FOR_DELIVERY: 'On the way',
});

/** What a choice of the delivery partner list asks the service for; other choices ask for everyone. */
const DELIVERY_FILTERS = new Map<string, PartnerFilters>([
  ['ACTIVE', { status: 'ACTIVE' }],
  ['SUSPENDED', { status: 'SUSPENDED' }],
  ['ONLINE', { status: 'ACTIVE', availability: 'ONLINE' }],
  ['OFFLINE', { status: 'ACTIVE', availability: 'OFFLINE' }],
  ['ON_DELIVERY', { work: 'ON_DELIVERY' }],
]);

export const deliveryFilter = (status: string): PartnerFilters =>
  DELIVERY_FILTERS.get(status) ?? {};

/** The intercity routes that can still be added to the chosen ones. */
export const availableRoutes = <Route extends CityPair & { status: string }>(
  routes: readonly Route[],
  chosen: readonly CityPair[],
): Route[] =>
  routes.filter(
    ({ status, originCityId, destinationCityId }) =>
      status === 'ACTIVE' &&
      originCityId !== destinationCityId &&
      !chosen.some(
        (one) => one.originCityId === originCityId && one.destinationCityId === destinationCityId,
      ),
  );

/** What is said after a designation was saved; some changes wait for approval. */
export const designationMessage = savedOrSubmitted({
  saved: 'Designation saved.',
  submitted: 'Sent to the City Manager. Nothing changes until approved.',
});
