/*
 * Lists the places where parcels are collected or change vehicles, keyed by id, and derives the
 * type of valid ids from that list. The list is checked with satisfies instead of being annotated,
 * because an annotation as a Record of strings would widen the ids to any string.
 */
import type { CityId } from './places';

interface CollectionPoint {
  /** The partner who runs it. */
  operator: string;
  /**
   * Has to be a known city, or the entry doesn't compile.
   */
  city: CityId;
  /** Customers collect at a station; at a transfer point parcels only change vehicles. */
  type: 'PUDO_STATION' | 'PUDO';
  /** Parcels that it has room for. */
  freeSlots: number;
  /** Active where absent. */
  status?: 'SUSPENDED' | 'REMOVED';
}

/** The PUDOs of every city. */
export const COLLECTION_POINTS = {
  'pudo-101': {
    operator: 'Ntinda Corner Shop',
    city: 'kampala',
    type: 'PUDO_STATION',
    freeSlots: 6,
  },
  'pudo-102': { operator: 'Kololo Pharmacy', city: 'kampala', type: 'PUDO_STATION', freeSlots: 1 },
  'pudo-103': {
    operator: 'Kisenyi Stationery',
    city: 'kampala',
    type: 'PUDO_STATION',
    freeSlots: 0,
  },
  'pudo-104': {
    operator: 'Nakasero Newsagent',
    city: 'kampala',
    type: 'PUDO_STATION',
    freeSlots: 4,
    status: 'SUSPENDED',
  },
  'pudo-105': {
    operator: 'Wandegeya Barbers',
    city: 'kampala',
    type: 'PUDO_STATION',
    freeSlots: 2,
    status: 'REMOVED',
  },
  'pudo-110': { operator: 'Old Taxi Park Depot', city: 'kampala', type: 'PUDO', freeSlots: 80 },
  'pudo-201': { operator: 'Walukuba Bookshop', city: 'jinja', type: 'PUDO_STATION', freeSlots: 4 },
  'pudo-210': { operator: 'Jinja Bus Park Depot', city: 'jinja', type: 'PUDO', freeSlots: 35 },
  'pudo-310': { operator: 'Gulu Market Depot', city: 'gulu', type: 'PUDO', freeSlots: 30 },
  'pudo-401': {
    operator: 'Kakoba Electronics',
    city: 'mbarara',
    type: 'PUDO_STATION',
    freeSlots: 3,
  },
  'pudo-410': { operator: 'Mbarara Coach Depot', city: 'mbarara', type: 'PUDO', freeSlots: 40 },
  'pudo-501': { operator: 'Kitoro Grocers', city: 'entebbe', type: 'PUDO_STATION', freeSlots: 5 },
} satisfies Record<string, CollectionPoint>;

/**
 * Grows with the list: a new entry is at once a valid id, and removing one makes code that names
 * it fail to compile. Having no free slots doesn't take a point out, as 'pudo-103' shows.
 */
export type CollectionPointId = keyof typeof COLLECTION_POINTS;
