/*
 * The shops, delivery partners and customers that the other sample tables refer to by id. Each
 * table is checked against its interface with satisfies, which keeps the exact keys, and the id
 * types are then derived from those keys. A new entry therefore extends the id type by itself, and
 * removing one breaks typed references to it at compile time.
 */
import type { MapPosition } from '../../../operations-app/api/liveMap/liveMap';
import type { LocationState } from '../../../operations-app/api/orders/orderWorkspace';
import type { CityId } from './places';

/**
 * The position is the shop's own, while the ward is just a name, the same as the keys of
 * WARD_CENTRES. Both are written by hand, so moving a shop means changing both.
 */
interface Merchant {
  name: string;
  city: CityId;
  ward: string;
  at: MapPosition;
  /**
   * Present or absent, never false, so a check for truth is enough.
   */
  food?: true;
  /** Goods or dishes with their prices. */
  sells: Record<string, number>;
}

/**
 * Declaring this as Record<string, Merchant> would turn MerchantId into plain string. The price of
 * satisfies is that an entry's type has just the fields written in it: code that takes an
 * arbitrary id has to treat the entry as a Merchant before it can read food. The name of an
 * article is its key in sells, so it can occur once per shop.
 */
export const MERCHANTS = {
  'merchant-1': {
    name: 'Mama Rose Kitchen',
    city: 'kampala',
    ward: 'Ntinda',
    at: { lat: 0.3531, lng: 32.6121 },
    food: true,
    sells: { 'Rolex with two eggs': 5000, 'Matoke with groundnut sauce': 14000 },
  },
  'merchant-2': {
    name: 'Nakasero Fresh Market',
    city: 'kampala',
    ward: 'Nakasero',
    at: { lat: 0.3127, lng: 32.5796 },
    sells: { 'Pineapple, large': 6000, 'Irish potatoes, 5 kg': 17500, 'Tomatoes, 1 kg': 4500 },
  },
  'merchant-3': {
    name: 'Kisenyi Hardware',
    city: 'kampala',
    ward: 'Kisenyi',
    at: { lat: 0.3098, lng: 32.5709 },
    sells: { 'Cement, 50 kg': 36000, 'Paint, white, 4 l': 58000 },
  },
  'merchant-4': {
    name: 'Kololo Pork Joint',
    city: 'kampala',
    ward: 'Kololo',
    at: { lat: 0.3316, lng: 32.5938 },
    food: true,
    sells: { 'Roast pork, half a kilo': 22000, 'Cassava chips': 6000 },
  },
  'merchant-5': {
    name: 'Ntinda Shoe House',
    city: 'kampala',
    ward: 'Ntinda',
    at: { lat: 0.3552, lng: 32.6158 },
    sells: { 'Leather sandals': 65000, 'School shoes': 48000 },
  },
  'merchant-6': {
    name: 'Entebbe Fish Landing',
    city: 'entebbe',
    ward: 'Kitoro',
    at: { lat: 0.0571, lng: 32.4712 },
    food: true,
    sells: { 'Whole tilapia with chips': 35000, 'Mukene, fried': 9000 },
  },
  'merchant-7': {
    name: 'Jinja Phone Centre',
    city: 'jinja',
    ward: 'Walukuba',
    at: { lat: 0.4391, lng: 33.2187 },
    sells: { 'Phone charger': 25000, 'Screen protector': 12000 },
  },
  'merchant-8': {
    name: 'Mbarara Dairy',
    city: 'mbarara',
    ward: 'Kakoba',
    at: { lat: -0.6098, lng: 30.6692 },
    sells: { 'Yoghurt, 1 l': 8000, 'Ghee, 500 g': 21000 },
  },
  'merchant-9': {
    name: 'Laroo General Store',
    city: 'gulu',
    ward: 'Laroo',
    at: { lat: 2.7801, lng: 32.3062 },
    sells: { 'Rice, 10 kg': 46000, 'Cooking oil, 3 l': 27000 },
  },
} satisfies Record<string, Merchant>;

/**
 * Currently 'merchant-1' to 'merchant-9'. Invoices and the merchant tools use it, so a mistyped id
 * there does not compile.
 */
export type MerchantId = keyof typeof MERCHANTS;

/**
 * Ages are in minutes, so the positions stay equally old whenever the data is used.
 */
interface DeliveryPartner {
  name: string;
  city: CityId;
  vehicle: 'MOTORCYCLE' | 'TRICYCLE' | 'VAN';
  /**
   * Absent means on shift; there is no false.
   */
  offShift?: true;
  /** Nothing where they have never sent a position. */
  at: MapPosition | null;
  /**
   * Written by hand and not derived from the age, so the two must be changed together. In this
   * data CURRENT goes with 1 or 2 minutes, INTERRUPTED with 9, STALE with 14, and
   * LAST_KNOWN_OFFLINE with 47 and more.
   */
  location: LocationState;
  /** When the last position came. */
  positionMinutesAgo: number;
}

/**
 * Covers the cases that a map has to cope with: rider-5 has a position although permission is
 * unavailable, rider-11 has a null position, and rider-10 is off shift. Check for null before
 * reading lat or lng.
 */
export const DELIVERY_PARTNERS = {
  'rider-1': {
    name: 'Yusuf Kiggundu',
    city: 'kampala',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.3402, lng: 32.6011 },
    location: 'CURRENT',
    positionMinutesAgo: 1,
  },
  'rider-2': {
    name: 'Allan Mukasa',
    city: 'kampala',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.3287, lng: 32.5861 },
    location: 'STALE',
    positionMinutesAgo: 14,
  },
  'rider-3': {
    name: 'Doreen Apio',
    city: 'kampala',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.3149, lng: 32.5812 },
    location: 'CURRENT',
    positionMinutesAgo: 2,
  },
  'rider-4': {
    name: 'Emmanuel Ssali',
    city: 'kampala',
    vehicle: 'TRICYCLE',
    at: { lat: 0.3472, lng: 32.6213 },
    location: 'LAST_KNOWN_OFFLINE',
    positionMinutesAgo: 47,
  },
  'rider-5': {
    name: 'Joel Waiswa',
    city: 'jinja',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.4436, lng: 33.2104 },
    location: 'PERMISSION_UNAVAILABLE',
    positionMinutesAgo: 95,
  },
  'rider-6': {
    name: 'Rita Ainembabazi',
    city: 'mbarara',
    vehicle: 'MOTORCYCLE',
    at: { lat: -0.6113, lng: 30.6621 },
    location: 'CURRENT',
    positionMinutesAgo: 1,
  },
  'rider-7': {
    name: 'Isma Kasule',
    city: 'entebbe',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.0604, lng: 32.4689 },
    location: 'INTERRUPTED',
    positionMinutesAgo: 9,
  },
  'rider-8': {
    name: 'Farouk Sserunjogi',
    city: 'kampala',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.3211, lng: 32.5832 },
    location: 'CURRENT',
    positionMinutesAgo: 1,
  },
  'rider-9': {
    name: 'Gloria Nantongo',
    city: 'kampala',
    vehicle: 'VAN',
    at: { lat: 0.3069, lng: 32.5664 },
    location: 'CURRENT',
    positionMinutesAgo: 2,
  },
  'rider-10': {
    name: 'Patrick Lule',
    city: 'kampala',
    vehicle: 'MOTORCYCLE',
    offShift: true,
    at: { lat: 0.2925, lng: 32.6117 },
    location: 'LAST_KNOWN_OFFLINE',
    positionMinutesAgo: 310,
  },
  'rider-11': {
    name: 'Ronald Kizza',
    city: 'kampala',
    vehicle: 'TRICYCLE',
    at: null,
    location: 'PERMISSION_UNAVAILABLE',
    positionMinutesAgo: 130,
  },
  'rider-12': {
    name: 'Sharon Akampa',
    city: 'kampala',
    vehicle: 'MOTORCYCLE',
    at: { lat: 0.3338, lng: 32.6014 },
    location: 'CURRENT',
    positionMinutesAgo: 1,
  },
} satisfies Record<string, DeliveryPartner>;

/**
 * A union of the exact keys, which depends on satisfies above in the same way as MerchantId.
 */
export type DeliveryPartnerId = keyof typeof DELIVERY_PARTNERS;

/**
 * There are no coordinates, just the ward; the middle of that ward in WARD_CENTRES serves as the
 * rough position. A ward that is missing there would leave the customer without one.
 */
interface Customer {
  name: string;
  phone: string;
  city: CityId;
  ward: string;
  /**
   * Marks an organisation, such as the school and the guest house below; absent for private
   * customers.
   */
  business?: true;
}

/**
 * Written out in full, with no link to a merchant or partner. City and ward are separate fields,
 * and the compiler checks the city alone, so a ward in the wrong city goes unnoticed.
 */
export const CUSTOMERS = {
  'customer-1': { name: 'Betty Nakimuli', phone: '+256772100001', city: 'kampala', ward: 'Ntinda' },
  'customer-2': { name: 'Ivan Kaggwa', phone: '+256772100002', city: 'kampala', ward: 'Kololo' },
  'customer-3': {
    name: 'Sunrise Primary School',
    phone: '+256772100003',
    city: 'kampala',
    ward: 'Kisenyi',
    business: true,
  },
  'customer-4': {
    name: 'Winnie Nabatanzi',
    phone: '+256772100004',
    city: 'kampala',
    ward: 'Nakasero',
  },
  'customer-5': { name: 'Charles Ouma', phone: '+256772100005', city: 'kampala', ward: 'Ntinda' },
  'customer-6': {
    name: 'Lakeside Guest House',
    phone: '+256772100006',
    city: 'entebbe',
    ward: 'Kitoro',
    business: true,
  },
  'customer-7': {
    name: 'Rehema Namugaya',
    phone: '+256772100007',
    city: 'jinja',
    ward: 'Walukuba',
  },
  'customer-8': {
    name: 'Bosco Tumwesigye',
    phone: '+256772100008',
    city: 'mbarara',
    ward: 'Kakoba',
  },
  'customer-9': { name: 'Stella Aber', phone: '+256772100009', city: 'gulu', ward: 'Pece' },
} satisfies Record<string, Customer>;

/**
 * Like the other id types, it grows and shrinks with the table.
 */
export type CustomerId = keyof typeof CUSTOMERS;
