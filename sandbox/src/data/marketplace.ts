import type { LocationState } from '../../../operations-app/api/orderWorkspace';
import type { CityId } from './places';

interface Merchant {
  name: string;
  city: CityId;
  food?: true;
  /** Goods or dishes with their prices. */
  sells: Record<string, number>;
}

export const MERCHANTS = {
  'merchant-1': {
    name: 'Mama Rose Kitchen',
    city: 'kampala',
    food: true,
    sells: { 'Rolex with two eggs': 5000, 'Matoke with groundnut sauce': 14000 },
  },
  'merchant-2': {
    name: 'Nakasero Fresh Market',
    city: 'kampala',
    sells: { 'Pineapple, large': 6000, 'Irish potatoes, 5 kg': 17500, 'Tomatoes, 1 kg': 4500 },
  },
  'merchant-3': {
    name: 'Kisenyi Hardware',
    city: 'kampala',
    sells: { 'Cement, 50 kg': 36000, 'Paint, white, 4 l': 58000 },
  },
  'merchant-4': {
    name: 'Kololo Pork Joint',
    city: 'kampala',
    food: true,
    sells: { 'Roast pork, half a kilo': 22000, 'Cassava chips': 6000 },
  },
  'merchant-5': {
    name: 'Ntinda Shoe House',
    city: 'kampala',
    sells: { 'Leather sandals': 65000, 'School shoes': 48000 },
  },
  'merchant-6': {
    name: 'Entebbe Fish Landing',
    city: 'entebbe',
    food: true,
    sells: { 'Whole tilapia with chips': 35000, 'Mukene, fried': 9000 },
  },
  'merchant-7': {
    name: 'Jinja Phone Centre',
    city: 'jinja',
    sells: { 'Phone charger': 25000, 'Screen protector': 12000 },
  },
  'merchant-8': {
    name: 'Mbarara Dairy',
    city: 'mbarara',
    sells: { 'Yoghurt, 1 l': 8000, 'Ghee, 500 g': 21000 },
  },
  'merchant-9': {
    name: 'Laroo General Store',
    city: 'gulu',
    sells: { 'Rice, 10 kg': 46000, 'Cooking oil, 3 l': 27000 },
  },
} satisfies Record<string, Merchant>;

export type MerchantId = keyof typeof MERCHANTS;

interface DeliveryPartner {
  name: string;
  city: CityId;
  location: LocationState;
  /** When the last position came. */
  positionMinutesAgo: number;
}

export const DELIVERY_PARTNERS = {
  'rider-1': {
    name: 'Yusuf Kiggundu',
    city: 'kampala',
    location: 'CURRENT',
    positionMinutesAgo: 1,
  },
  'rider-2': { name: 'Allan Mukasa', city: 'kampala', location: 'STALE', positionMinutesAgo: 14 },
  'rider-3': { name: 'Doreen Apio', city: 'kampala', location: 'CURRENT', positionMinutesAgo: 2 },
  'rider-4': {
    name: 'Emmanuel Ssali',
    city: 'kampala',
    location: 'LAST_KNOWN_OFFLINE',
    positionMinutesAgo: 47,
  },
  'rider-5': {
    name: 'Joel Waiswa',
    city: 'jinja',
    location: 'PERMISSION_UNAVAILABLE',
    positionMinutesAgo: 95,
  },
  'rider-6': {
    name: 'Rita Ainembabazi',
    city: 'mbarara',
    location: 'CURRENT',
    positionMinutesAgo: 1,
  },
  'rider-7': {
    name: 'Isma Kasule',
    city: 'entebbe',
    location: 'INTERRUPTED',
    positionMinutesAgo: 9,
  },
} satisfies Record<string, DeliveryPartner>;

export type DeliveryPartnerId = keyof typeof DELIVERY_PARTNERS;

interface Customer {
  name: string;
  city: CityId;
  ward: string;
  business?: true;
}

export const CUSTOMERS = {
  'customer-1': { name: 'Betty Nakimuli', city: 'kampala', ward: 'Ntinda' },
  'customer-2': { name: 'Ivan Kaggwa', city: 'kampala', ward: 'Kololo' },
  'customer-3': {
    name: 'Sunrise Primary School',
    city: 'kampala',
    ward: 'Kisenyi',
    business: true,
  },
  'customer-4': { name: 'Winnie Nabatanzi', city: 'kampala', ward: 'Nakasero' },
  'customer-5': { name: 'Charles Ouma', city: 'kampala', ward: 'Ntinda' },
  'customer-6': { name: 'Lakeside Guest House', city: 'entebbe', ward: 'Kitoro', business: true },
  'customer-7': { name: 'Rehema Namugaya', city: 'jinja', ward: 'Walukuba' },
  'customer-8': { name: 'Bosco Tumwesigye', city: 'mbarara', ward: 'Kakoba' },
  'customer-9': { name: 'Stella Aber', city: 'gulu', ward: 'Pece' },
} satisfies Record<string, Customer>;

export type CustomerId = keyof typeof CUSTOMERS;
