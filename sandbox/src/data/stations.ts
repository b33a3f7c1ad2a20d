/*
 * Lists parcels on their way to collection points or waiting there, the limits after which a
 * parcel is overdue, and incidents reported at the stations. A leg names its station but not its
 * city, while the limits go by city, so the station has to be looked up before a leg can be
 * judged. With kampala's limit of 90 minutes, the 131 minutes of leg-1 would be late and the 47 of
 * leg-2 would not.
 */
import type { CollectionPointId } from './collectionPoints';
import type { CityId } from './places';

interface StationLegSeed {
  id: string;
  /**
   * The full id counts, not the number in it: group-1041-1 and group-1041-2 go to different
   * stations.
   */
  groupId: string;
  stationId: CollectionPointId;
  /**
   * The place decides whether minutesAgo can be expected: no leg AT_MERCHANT has one, and leg-7 is
   * with a partner and still has none.
   */
  where: 'AT_MERCHANT' | 'WITH_DELIVERY_PARTNER' | 'AT_STATION';
  /** Since the pickup; nothing where that isn't known. */
  minutesAgo?: number;
}

/** The parcels bound for a station, or waiting there for their customers. */
export const STATION_LEGS: StationLegSeed[] = [
  {
    id: 'leg-1',
    groupId: 'group-1014-1',
    stationId: 'pudo-101',
    where: 'WITH_DELIVERY_PARTNER',
    minutesAgo: 131,
  },
  {
    id: 'leg-2',
    groupId: 'group-1003-2',
    stationId: 'pudo-104',
    where: 'WITH_DELIVERY_PARTNER',
    minutesAgo: 47,
  },
  { id: 'leg-3', groupId: 'group-1004-1', stationId: 'pudo-104', where: 'AT_MERCHANT' },
  { id: 'leg-4', groupId: 'group-1017-1', stationId: 'pudo-104', where: 'AT_STATION' },
  { id: 'leg-5', groupId: 'group-1016-1', stationId: 'pudo-103', where: 'AT_STATION' },
  { id: 'leg-6', groupId: 'group-1043-1', stationId: 'pudo-103', where: 'AT_MERCHANT' },
  { id: 'leg-7', groupId: 'group-1202-1', stationId: 'pudo-201', where: 'WITH_DELIVERY_PARTNER' },
  {
    id: 'leg-8',
    groupId: 'group-1102-1',
    stationId: 'pudo-501',
    where: 'WITH_DELIVERY_PARTNER',
    minutesAgo: 12,
  },
  { id: 'leg-9', groupId: 'group-1041-1', stationId: 'pudo-101', where: 'AT_MERCHANT' },
  { id: 'leg-10', groupId: 'group-1041-2', stationId: 'pudo-102', where: 'AT_MERCHANT' },
];

/** After how many minutes on the way a parcel is overdue; cities that aren't listed want no alert. */
export const OVERDUE_AFTER: Partial<Record<CityId, number>> = { kampala: 90, jinja: 60 };

/**
 * Ages are in minutes, so 1500 is 25 hours. Station ids are checked by the type, but the kind is
 * free text and a misspelt one compiles.
 */
export const INCIDENTS: {
  id: string;
  stationId: CollectionPointId;
  kind: string;
  detail: string;
  minutesAgo: number;
}[] = [
  {
    id: 'incident-1',
    stationId: 'pudo-103',
    kind: 'CLOSED_DURING_REQUIRED_HOURS',
    detail: 'A customer stood before a closed door at 18:40.',
    minutesAgo: 95,
  },
  {
    id: 'incident-2',
    stationId: 'pudo-104',
    kind: 'PARCEL_REFUSED',
    detail: 'Refused two parcels because the shelf was full.',
    minutesAgo: 1500,
  },
  {
    id: 'incident-3',
    stationId: 'pudo-501',
    kind: 'LATE_OPENING',
    detail: 'Opened 50 minutes late; a delivery partner waited.',
    minutesAgo: 380,
  },
];
