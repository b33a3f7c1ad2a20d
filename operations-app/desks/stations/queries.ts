import { queryOptions } from '@tanstack/react-query';
import { listPartners } from '../../api/partners/partners';
import {
  getStationRequirement,
  listComplianceIncidents,
  listInTransitToStations,
  listStationParcels,
} from '../../api/stations/stations';
import { getVehicleEligibility } from '../../api/stations/vehicleEligibility';

declare global {
  interface ReadFamilies {
    'vehicle-eligibility': true;
    'station-requirement': true;
    'station-incidents': true;
    'station-parcels': true;
    'station-in-transit': true;
    'pudo-station-picker': true;
    // Read by the partner registry, which shows the stations too.
    partner: true;
    partners: true;
    'partners-overview': true;
  }
}

const MINUTE = 60_000;

/** @param cityId Empty for the national defaults. */
export const vehicleEligibility = (cityId: string) =>
  queryOptions({
    queryKey: ['vehicle-eligibility', cityId],
    queryFn: () => getVehicleEligibility(cityId),
    meta: { oldAnswer: 'goes when offline' },
  });

export const stationRequirement = queryOptions({
  queryKey: ['station-requirement'],
  queryFn: getStationRequirement,
  meta: { oldAnswer: 'goes when offline' },
});

export const openIncidents = queryOptions({
  queryKey: ['station-incidents'],
  queryFn: () => listComplianceIncidents('OPEN'),
  meta: { oldAnswer: 'goes when failed' },
});

export const stationParcels = (stationId: string) =>
  queryOptions({
    queryKey: ['station-parcels', stationId],
    queryFn: () => listStationParcels(stationId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const parcelsInTransit = queryOptions({
  queryKey: ['station-in-transit'],
  queryFn: listInTransitToStations,
  meta: { oldAnswer: 'goes when failed' },
  refetchInterval: MINUTE,
});

/** One page of the stations whose names match. */
export const stationPage = (q: string | undefined, page: number, activeOnly: boolean) =>
  queryOptions({
    queryKey: ['pudo-station-picker', q ?? '', page, activeOnly],
    queryFn: () =>
      listPartners('nodes', {
        page,
        q,
        status: activeOnly ? 'ACTIVE' : undefined,
        type: 'PUDO_STATION',
      }),
    meta: { oldAnswer: 'goes when failed' },
  });
