/*
 * Sample places that field workers have recorded, some waiting for a review and others already
 * decided. A seed stores no coordinates or dates, just metres from the middle of a ward and an age
 * in minutes, which have to be turned into a position and a time elsewhere. The optional details
 * borrow their types from the API's submission, so a change there shows up here at compile time.
 */
import type { LocationSubmission } from '../../../operations-app/api/geography/geography';
import { DAY, HOUR } from '../ago';
import type { PersonId } from './people';

/**
 * The fields that a seed passes on under the same name and type as in the submission.
 */
type Known = Pick<
  LocationSubmission,
  'building' | 'unit' | 'street' | 'neighborhood' | 'gps_accuracy_m' | 'subject_type' | 'notes'
>;

/**
 * With off as [40, 25] in Ntinda, the place is 40 m north and 25 m east of the middle. A degree of
 * latitude is about 111 km, so that adds some 0.00036 to the latitude. Negative numbers go south
 * and west.
 */
export interface MappedPlaceSeed extends Partial<Known> {
  name: string;
  kind: 'ROAD' | 'BUILDING' | 'ESTATE' | 'ENTRANCE' | 'OTHER';
  /** The ward whose middle it is near; nothing outside of all wards. */
  ward?: string;
  /** How many metres north and east of there. */
  off: [north: number, east: number];
  /**
   * Who mapped it. In the data, a reviewed place was always decided by somebody else.
   */
  by: PersonId;
  minutesAgo: number;
  /** How many pictures there are of it. */
  pictures?: 1 | 2;
  /** Waits for a review where absent. */
  reviewed?: {
    /**
     * A merged entry has no field for the place it went into; the note has to say it. Ntinda Mall,
     * for example, lies 5 m north and 10 m east of the shopping centre that its note mentions.
     */
    as: 'APPROVED' | 'REJECTED' | 'MERGED';
    by: PersonId;
    note?: string;
    /**
     * Filled in for the approved places alone in this data.
     */
    lifecycle?: LocationSubmission['lifecycle'];
    /**
     * Why an approved place has to be checked again; it goes with REVERIFICATION_REQUIRED.
     */
    stale?: string;
  };
}

/** Places that field workers have mapped. */
export const MAPPED_PLACES: readonly MappedPlaceSeed[] = [
  {
    name: 'Ntinda Shopping Centre, back gate',
    kind: 'ENTRANCE',
    ward: 'Ntinda',
    off: [40, 25],
    by: 'merchant-officer',
    minutesAgo: 50,
    building: 'Ntinda Shopping Centre',
    street: 'Ntinda Road',
    neighborhood: 'Ntinda',
    gps_accuracy_m: 6.4,
    subject_type: 'MERCHANT',
    notes: 'Motorcycles may only use this gate.',
    pictures: 2,
  },
  {
    name: 'Kisenyi Market Lane',
    kind: 'ROAD',
    ward: 'Kisenyi',
    off: [-60, 110],
    by: 'merchant-officer',
    minutesAgo: 3 * HOUR,
    gps_accuracy_m: 14.8,
    notes: 'Closed to vehicles before 10:00.',
  },
  {
    name: 'Acacia Courts',
    kind: 'ESTATE',
    ward: 'Kololo',
    off: [15, -40],
    by: 'delivery-officer',
    minutesAgo: 5 * HOUR,
    street: 'Acacia Avenue',
    unit: 'Blocks A to D',
    pictures: 1,
  },
  {
    name: 'Walukuba Health Centre',
    kind: 'BUILDING',
    ward: 'Walukuba',
    off: [130, -20],
    by: 'delivery-officer',
    minutesAgo: 9 * HOUR,
    gps_accuracy_m: 4,
  },
  {
    name: 'Fuel station at the northern bypass',
    kind: 'OTHER',
    off: [0, 0],
    by: 'agents-officer',
    minutesAgo: 20 * HOUR,
    notes: 'Between two wards; nobody knows to which it belongs.',
  },
  {
    name: 'Kakoba Hostel',
    kind: 'BUILDING',
    ward: 'Kakoba',
    off: [-35, 60],
    by: 'agents-officer',
    minutesAgo: DAY,
    building: 'Kakoba Hostel',
  },
  {
    name: 'Laroo Primary School',
    kind: 'BUILDING',
    ward: 'Laroo',
    off: [85, 85],
    by: 'ward-manager',
    minutesAgo: 2 * DAY,
  },
  {
    name: 'Ntinda Shopping Centre',
    kind: 'BUILDING',
    ward: 'Ntinda',
    off: [20, 20],
    by: 'merchant-officer',
    minutesAgo: 40 * DAY,
    street: 'Ntinda Road',
    gps_accuracy_m: 5,
    pictures: 1,
    reviewed: { as: 'APPROVED', by: 'city-manager', lifecycle: 'PUBLISHED' },
  },
  {
    name: 'Ntinda taxi stage',
    kind: 'OTHER',
    ward: 'Ntinda',
    off: [65, 10],
    by: 'delivery-officer',
    minutesAgo: 35 * DAY,
    reviewed: { as: 'APPROVED', by: 'city-manager', lifecycle: 'VERIFIED' },
  },
  {
    name: 'Nakasero Market, upper gate',
    kind: 'ENTRANCE',
    ward: 'Nakasero',
    off: [-10, 45],
    by: 'merchant-officer',
    minutesAgo: 90 * DAY,
    reviewed: {
      as: 'APPROVED',
      by: 'country-ceo',
      lifecycle: 'REVERIFICATION_REQUIRED',
      stale: 'Works in front of the gate',
    },
  },
  {
    name: 'Somebody’s house',
    kind: 'OTHER',
    ward: 'Kololo',
    off: [200, 0],
    by: 'delivery-officer',
    minutesAgo: 12 * DAY,
    reviewed: { as: 'REJECTED', by: 'city-manager', note: 'A private home is no landmark.' },
  },
  {
    name: 'Ntinda Mall',
    kind: 'BUILDING',
    ward: 'Ntinda',
    off: [25, 30],
    by: 'delivery-officer',
    minutesAgo: 15 * DAY,
    reviewed: { as: 'MERGED', by: 'city-manager', note: 'Same as the shopping centre.' },
  },
];
