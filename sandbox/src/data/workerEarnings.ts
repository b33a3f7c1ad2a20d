import type { CollectionPointId } from './collectionPoints';
import type { CustomerId, DeliveryPartnerId, MerchantId } from './marketplace';
import type { PersonId } from './people';

type Invited =
  | { type: 'CUSTOMER'; id: CustomerId }
  | { type: 'MERCHANT'; id: MerchantId }
  | { type: 'DELIVERY_PARTNER'; id: DeliveryPartnerId }
  | { type: 'PUDO_PARTNER'; id: CollectionPointId };

/** Who was brought to the marketplace by which worker, and who has looked after them since. */
export type AffiliateSeed = Invited & {
  worker: PersonId;
  /** Moved this many days ago. */
  moved?: { to: PersonId; days: number; by: PersonId; reason: string };
};

export const AFFILIATES: AffiliateSeed[] = [
  { type: 'CUSTOMER', id: 'customer-8', worker: 'growth-officer' },
  { type: 'CUSTOMER', id: 'customer-7', worker: 'growth-officer' },
  {
    type: 'CUSTOMER',
    id: 'customer-6',
    worker: 'growth-officer',
    moved: {
      to: 'support-officer',
      days: 40,
      by: 'country-ceo',
      reason: 'Looked after from Entebbe now',
    },
  },
  { type: 'MERCHANT', id: 'merchant-9', worker: 'ward-manager' },
  { type: 'DELIVERY_PARTNER', id: 'rider-5', worker: 'ward-manager' },
  { type: 'PUDO_PARTNER', id: 'pudo-310', worker: 'ward-manager' },
  { type: 'CUSTOMER', id: 'customer-9', worker: 'ward-manager' },
  { type: 'CUSTOMER', id: 'customer-1', worker: 'fulfilment-officer' },
  { type: 'CUSTOMER', id: 'customer-4', worker: 'fulfilment-officer' },
  { type: 'CUSTOMER', id: 'customer-2', worker: 'finance-officer' },
  { type: 'MERCHANT', id: 'merchant-4', worker: 'suspended' },
  { type: 'CUSTOMER', id: 'customer-5', worker: 'suspended' },
];

/** Those who joined on their own. */
export const UNINVITED: Invited[] = [
  { type: 'MERCHANT', id: 'merchant-3' },
  { type: 'CUSTOMER', id: 'customer-3' },
];

interface RateSeed {
  label: string;
  base: string;
  /** A fraction. */
  rate: number;
  /** The rate until two months ago. */
  before?: number;
}

export const RATES = {
  INVITED_CUSTOMER: {
    label: 'Invited customer',
    base: 'Vemora’s earnings on the customer’s orders',
    rate: 0.05,
    before: 0.04,
  },
  INVITED_MERCHANT: {
    label: 'Invited merchant',
    base: 'Vemora’s commission on the merchant’s sales',
    rate: 0.04,
  },
  INVITED_DELIVERY_PARTNER: {
    label: 'Invited Delivery Partner',
    base: 'Vemora’s commission on the partner’s deliveries',
    rate: 0.03,
  },
  INVITED_PUDO_PARTNER: {
    label: 'Invited PUDO Partner',
    base: 'Vemora’s commission on parcels at the partner’s point',
    rate: 0.03,
  },
  FULFILMENT_OFFICER: {
    label: 'Fulfilment Officer',
    base: 'Vemora’s earnings on the orders of the officer’s city, without advertising',
    rate: 0.015,
  },
  CUSTOMER_GROWTH: {
    label: 'City Customer Growth Officer',
    base: 'the spending of the city’s customers',
    rate: 0.0025,
  },
} satisfies Record<string, RateSeed>;

export type RateCategory = keyof typeof RATES;
