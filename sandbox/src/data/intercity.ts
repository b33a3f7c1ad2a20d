import type { DeliveryPartnerId } from './marketplace';
import type { CityId } from './places';

/** The directions in which parcels travel between cities, with who carries them. */
export const INTERCITY_ROUTES: {
  id: string;
  origin: CityId;
  destination: CityId;
  status: 'ACTIVE' | 'PAUSED';
  partners: DeliveryPartnerId[];
}[] = [
  {
    id: 'route-1',
    origin: 'kampala',
    destination: 'jinja',
    status: 'ACTIVE',
    partners: ['rider-4', 'rider-8', 'rider-9'],
  },
  {
    id: 'route-2',
    origin: 'jinja',
    destination: 'kampala',
    status: 'ACTIVE',
    partners: ['rider-5'],
  },
  {
    id: 'route-3',
    origin: 'kampala',
    destination: 'gulu',
    status: 'ACTIVE',
    partners: ['rider-9', 'rider-11'],
  },
  {
    id: 'route-4',
    origin: 'mbarara',
    destination: 'kampala',
    status: 'PAUSED',
    partners: ['rider-6'],
  },
  { id: 'route-5', origin: 'kampala', destination: 'entebbe', status: 'PAUSED', partners: [] },
];

/** Who carries the parcels of bookings that somebody carries. */
export const CARRIERS: Record<string, { riderId: DeliveryPartnerId; byWorker: boolean }> = {
  'booking-3': { riderId: 'rider-9', byWorker: false },
  'booking-4': { riderId: 'rider-8', byWorker: false },
  'booking-6': { riderId: 'rider-11', byWorker: true },
};

/** Bookings whose parcels have left. */
export const LEFT = ['booking-4'];

/** The classes of goods, with the vehicles that may carry them between cities. */
export const ITEM_CLASSES: Record<string, { name: string; carriedBy: string[] }> = {
  'class-1': { name: 'Fragile', carriedBy: ['VAN', 'TRUCK'] },
  'class-2': { name: 'Perishable', carriedBy: ['MOTORCYCLE', 'VAN'] },
  'class-3': { name: 'Bulky', carriedBy: ['VAN', 'TRUCK', 'BUS'] },
};

/** The classes of the categories that have one. */
export const CATEGORY_CLASSES: Record<string, string> = {
  'fresh-produce': 'class-2',
  'dairy-eggs': 'class-2',
  restaurants: 'class-2',
  phones: 'class-1',
  building: 'class-3',
};
