import type { VehicleClass } from '../../../desk-kit/trade/vehicles';

const B2C = { value: 'B2C', label: 'B2C (consumer orders)' };
const B2B = { value: 'B2B', label: 'B2B (wholesale orders)' };
const C2C = { value: 'C2C', label: 'C2C (personal sales)' };
const ORDERS = [B2C, B2B];
const SHARED = [{ value: 'B2C', label: 'B2C and B2B (shared)' }, C2C];

export interface RateLeg {
  value: string;
  label: string;
  /** Those that a rate may name; the first is chosen with the leg. */
  vehicles: readonly VehicleClass[];
  /** Whose deliveries it prices; the first holds where another isn't offered. */
  channels: readonly { value: string; label: string }[];
  /** It may run inside a city or between two. */
  hasRoutes?: boolean;
}

/** Whatever a rate can price, as the options of a choice. */
export const RATE_LEG_KINDS: readonly RateLeg[] = [
  {
    value: 'MERCHANT_TO_CUSTOMER',
    label: 'Merchant → customer (door)',
    vehicles: ['MOTORCYCLE', 'TRICYCLE', 'VAN', 'TRUCK'],
    channels: ORDERS,
  },
  {
    value: 'MERCHANT_TO_PUDO',
    label: 'Merchant → collection PUDO',
    vehicles: ['TRICYCLE'],
    channels: ORDERS,
  },
  {
    value: 'MERCHANT_TO_PUDO_TRANSFER',
    label: 'Merchant → origin PUDO (inter-city)',
    vehicles: ['MOTORCYCLE', 'TRICYCLE', 'VAN'],
    channels: ORDERS,
  },
  {
    value: 'LINEHAUL',
    label: 'PUDO → PUDO linehaul',
    vehicles: ['VAN', 'TRUCK', 'BUS'],
    channels: [B2C, B2B, C2C],
  },
  {
    value: 'PUDO_TO_CUSTOMER',
    label: 'PUDO → customer (Same-Day / intercity last mile)',
    vehicles: ['MOTORCYCLE', 'TRICYCLE', 'VAN'],
    channels: ORDERS,
    hasRoutes: true,
  },
  {
    value: 'PUDO_TRANSFER_TO_PUDO',
    label: 'Destination PUDO → collection PUDO',
    vehicles: ['TRICYCLE'],
    channels: ORDERS,
  },
  {
    value: 'PUDO_TO_PUDO',
    label: 'Personal sale: seller PUDO → buyer PUDO (C2C)',
    vehicles: ['MOTORCYCLE'],
    channels: [C2C],
  },
  {
    value: 'C2C_SELLER_TO_CUSTOMER',
    label: 'Personal sale: direct delivery (tariff preparation only)',
    vehicles: ['MOTORCYCLE', 'TRICYCLE', 'VAN', 'TRUCK'],
    channels: [C2C],
  },
  {
    value: 'DELIVERY_COMMISSION',
    label: 'Vemora delivery commission (% of the delivery fee, excluding handling)',
    vehicles: [],
    channels: SHARED,
  },
  {
    value: 'HANDLING_COMMISSION',
    label: 'Vemora handling commission (% of PUDO Handling Fees)',
    vehicles: [],
    channels: SHARED,
  },
];

/** Their rates are a percentage in place of fees. */
export const COMMISSION_LEG_KINDS: readonly string[] = [
  'DELIVERY_COMMISSION',
  'HANDLING_COMMISSION',
];

/** Only these cost more at night. */
export const NIGHT_FEE_LEG_KINDS: readonly string[] = [
  'MERCHANT_TO_CUSTOMER',
  'MERCHANT_TO_PUDO',
  'PUDO_TO_CUSTOMER',
  'C2C_SELLER_TO_CUSTOMER',
];

export const legOf = (kind: string): RateLeg =>
  RATE_LEG_KINDS.find(({ value }) => value === kind) ?? (RATE_LEG_KINDS[0] as RateLeg);

/** How far the base fee reaches where a rate doesn't say. */
export const includedByDefault = (legKind: string, routeKind?: string | null): number =>
  legKind === 'MERCHANT_TO_CUSTOMER' && routeKind === 'INTRA_CITY' ? 1 : 0;
