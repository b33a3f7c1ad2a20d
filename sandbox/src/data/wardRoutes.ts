/*
 * Holds the partners' number plates, the routes they serve through the wards, and groups of cities
 * that count as one delivery city. A route keeps its present state apart from changes that are
 * only requested, so both can be shown until somebody decides. Wards and partners are named by id.
 */
import type { DeliveryPartnerId } from './marketplace';
import type { CityId } from './places';

/** The number plates of the delivery partners' vehicles, where one is known. */
export const PLATES: Partial<Record<DeliveryPartnerId, string>> = {
  'rider-1': 'UFA 214K',
  'rider-2': 'UEX 731P',
  'rider-3': 'UFB 092D',
  'rider-4': 'UDT 556R',
  'rider-5': 'UFC 318J',
  'rider-6': 'UEW 870M',
  'rider-7': 'UFA 645E',
  'rider-8': 'UFD 127H',
  'rider-9': 'UBK 403X',
  'rider-12': 'UEZ 989B',
};

/** Partners whose vehicles go wherever they are needed. */
export const OF_EVERY_CITY: DeliveryPartnerId[] = ['rider-9'];

interface RouteSeed {
  name: string;
  /**
   * Stated separately because the wards don't settle it: ward-route-3 belongs to kampala but runs
   * into entebbe.
   */
  city: CityId;
  status: 'PENDING' | 'ACTIVE' | 'PAUSED' | 'REJECTED';
  /** As their ids, in the order of the road. */
  wards: string[];
  /**
   * Each partner has a status of its own, apart from the route's: on the active ward-route-1,
   * rider-4 is still PENDING. The field is missing where nobody is assigned.
   */
  partners?: Partial<Record<DeliveryPartnerId, string>>;
  /**
   * Doesn't replace the status: ward-route-2 stays ACTIVE while a pause is requested.
   */
  requestedStatus?: 'ACTIVE' | 'PAUSED';
  /**
   * Carries the whole new list of wards, not just the added ones.
   */
  requestedEdit?: { name: string; wards: string[] };
}

/**
 * A ward can be on several routes, as kampala-nakasero is on the first two, so looking up a ward
 * can give more than one route.
 */
export const WARD_ROUTES: Record<string, RouteSeed> = {
  'ward-route-1': {
    name: 'Ntinda - Kololo - Nakasero',
    city: 'kampala',
    status: 'ACTIVE',
    wards: ['kampala-ntinda', 'kampala-kololo', 'kampala-nakasero'],
    partners: { 'rider-1': 'ACTIVE', 'rider-4': 'PENDING', 'rider-9': 'ACTIVE' },
  },
  'ward-route-2': {
    name: 'Kisenyi - Nakasero',
    city: 'kampala',
    status: 'ACTIVE',
    wards: ['kampala-kisenyi', 'kampala-nakasero'],
    partners: { 'rider-3': 'ACTIVE', 'rider-2': 'REMOVAL_PENDING' },
    requestedStatus: 'PAUSED',
  },
  'ward-route-3': {
    name: 'Entebbe Road',
    city: 'kampala',
    status: 'PAUSED',
    wards: ['kampala-kisenyi', 'entebbe-katabi'],
    requestedEdit: {
      name: 'Entebbe Road to Kitoro',
      wards: ['kampala-kisenyi', 'entebbe-katabi', 'entebbe-kitoro'],
    },
  },
  'ward-route-4': {
    name: 'Walukuba - Mpumudde',
    city: 'jinja',
    status: 'ACTIVE',
    wards: ['jinja-walukuba', 'jinja-mpumudde'],
    partners: { 'rider-5': 'ACTIVE' },
  },
  'ward-route-5': {
    name: 'Kakoba - Nyamitanga',
    city: 'mbarara',
    status: 'PENDING',
    wards: ['mbarara-kakoba', 'mbarara-nyamitanga'],
    partners: { 'rider-6': 'PENDING' },
  },
  'ward-route-6': {
    name: 'Katabi lakeside',
    city: 'entebbe',
    status: 'REJECTED',
    wards: ['entebbe-katabi'],
  },
};

/**
 * A group may have no cities, like Busoga, and a city may be in no group, like jinja. The ids are
 * plain strings that the compiler doesn't check against the known cities.
 */
export const DELIVERY_CITIES: { groupId: string; name: string; cityIds: string[] }[] = [
  { groupId: 'delivery-city-1', name: 'Greater Kampala', cityIds: ['kampala', 'entebbe'] },
  { groupId: 'delivery-city-2', name: 'Busoga', cityIds: [] },
];
