import type {
  ConfigurationItem,
  DispatchSettings,
} from '../../../operations-app/api/wholesale/wholesaleDelivery';
import type { WholesaleClaim } from '../../../operations-app/api/wholesale/wholesaleOrders';
import type { CustomerId, MerchantId } from './marketplace';

interface Wholesaler {
  status: 'PENDING' | 'ACTIVE' | 'SUSPENDED' | 'REJECTED';
  contract: string;
  about?: string;
  /** What is still missing to trade, by the checks' keys. */
  lacks?: string[];
  warehouse?: { name: string; address: string };
}

/** The merchants who sell, or want to sell, to other businesses. */
export const WHOLESALERS: Partial<Record<MerchantId, Wholesaler>> = {
  'merchant-2': {
    status: 'ACTIVE',
    contract: 'SIGNED',
    about: 'Fresh produce by the sack, for schools and restaurants.',
    warehouse: { name: 'Nakasero cold store', address: 'Market Street 14' },
  },
  'merchant-3': {
    status: 'ACTIVE',
    contract: 'SIGNED',
    warehouse: { name: 'Kisenyi yard', address: 'Mengo Hill Road 3' },
  },
  'merchant-9': { status: 'ACTIVE', contract: 'SIGNED', lacks: ['delivery'] },
  'merchant-5': {
    status: 'PENDING',
    contract: 'SIGNED',
    about: 'School shoes in full size runs.',
    lacks: ['prices'],
  },
  'merchant-8': {
    status: 'PENDING',
    contract: 'NOT_SIGNED',
    about: 'Milk products for shops, delivered every morning.',
    lacks: ['contract', 'prices', 'delivery'],
  },
  'merchant-7': { status: 'SUSPENDED', contract: 'EXPIRED', lacks: ['contract'] },
  'merchant-6': { status: 'REJECTED', contract: 'NOT_SIGNED', lacks: ['contract', 'prices'] },
};

export const TRADING_CHECKS = {
  business: { label: 'Business papers checked', required: true },
  contract: { label: 'Wholesale contract signed', required: true },
  prices: { label: 'At least one product with a wholesale price', required: true },
  delivery: { label: 'Own delivery or an authorised vehicle', required: false },
};

/** Who buys from wholesalers. */
export const TRADE_BUYERS: readonly (MerchantId | CustomerId)[] = [
  'merchant-1',
  'customer-3',
  'merchant-4',
  'customer-6',
  'merchant-5',
];

interface OrderStage {
  status: string;
  label: string;
  problem?: string;
  isPaid?: true;
  isReceived?: true;
  isLate?: true;
}

/** How far purchase orders have come; the orders go through them in turn. */
export const ORDER_STAGES: readonly OrderStage[] = [
  { status: 'IN_REVIEW', label: 'Waiting for the wholesaler' },
  { status: 'AWAITING_PAYMENT', label: 'Accepted, waiting for payment', problem: 'UNPAID' },
  { status: 'PREPARING', label: 'Paid, being prepared', isPaid: true },
  { status: 'READY', label: 'Ready for collection', isPaid: true, isLate: true },
  { status: 'RECEIVED', label: 'Received', isPaid: true, isReceived: true },
  { status: 'IN_REVIEW', label: 'Waiting for the wholesaler', problem: 'REVIEW_OVERDUE' },
  {
    status: 'PREPARING',
    label: 'Paid, being prepared',
    problem: 'PAID_NOT_PREPARED',
    isPaid: true,
  },
  { status: 'RECEIVED', label: 'Received', isPaid: true, isReceived: true },
];

/** Problems that only orders of long ago have. */
export const OLD_PROBLEMS: Readonly<Record<number, string>> = {
  27: 'DISPUTED',
  31: 'CANCELLED_AFTER_PAYMENT',
  33: 'DELIVERY_REPRICED',
};

type ClaimSeed = Pick<
  WholesaleClaim,
  'kind' | 'quantity' | 'status' | 'reason' | 'supplier_response' | 'resolution_note'
> & {
  /** The place of its order, the newest first. */
  order: number;
  amount: string;
  outcome?: string;
};

export const CLAIMS: readonly ClaimSeed[] = [
  {
    order: 4,
    kind: 'DAMAGED_GOODS',
    quantity: 3,
    amount: '91800.00',
    status: 'ESCALATED',
    reason: 'Three sacks arrived wet and can’t be sold.',
    supplier_response: 'They were dry when they left our store.',
  },
  {
    order: 7,
    kind: 'MISSING_GOODS',
    quantity: 2,
    amount: '78200.50',
    status: 'SUPPLIER_DISPUTED',
    reason: 'Two pieces were not in the load.',
    supplier_response: 'Our loading list has all of them.',
  },
  {
    order: 12,
    kind: 'WRONG_GOODS',
    quantity: 10,
    amount: '230000.00',
    status: 'OPEN',
    reason: 'We ordered another size.',
  },
  {
    order: 15,
    kind: 'DAMAGED_GOODS',
    quantity: 1,
    amount: '49300.00',
    status: 'OPEN',
    reason: 'One tin leaks.',
  },
  {
    order: 20,
    kind: 'MISSING_GOODS',
    quantity: 4,
    amount: '61200.00',
    status: 'RESOLVED',
    reason: 'Four packs missing.',
    supplier_response: 'Correct, sorry.',
    resolution_note: 'Refund agreed by both.',
    outcome: 'REFUND',
  },
  {
    order: 23,
    kind: 'WRONG_GOODS',
    quantity: 1,
    amount: '15000.00',
    status: 'WITHDRAWN',
    reason: 'Found it in another box.',
  },
];

export const DISPATCH_DEFAULTS: DispatchSettings['defaults'] = {
  offerWaveSize: 5,
  offerWaveMinutes: 2,
  maxOfferWaves: 6,
  maxRiderUnaccepts: 2,
  stackingRadiusM: 800,
  stackingStageMinutes: 1,
  favoriteRadiusM: 3000,
  favoriteStageMinutes: 2,
  maxFavoriteAttempts: 1,
};

export const DISPATCH_BOUNDS: DispatchSettings['bounds'] = {
  offerWaveSize: [1, 50],
  offerWaveMinutes: [1, 30],
  maxOfferWaves: [1, 20],
  maxRiderUnaccepts: [1, 10],
  stackingRadiusM: [100, 5000],
  stackingStageMinutes: [0, 15],
  favoriteRadiusM: [100, 20000],
  favoriteStageMinutes: [0, 15],
  maxFavoriteAttempts: [0, 5],
};

export const CONFIGURATION: readonly ConfigurationItem[] = [
  {
    key: 'Wholesale delivery rate',
    scope: 'Uganda',
    source: 'EXPLICIT',
    kind: 'REQUIRED',
    effective: '4 legs priced',
    consequence: 'Wholesale deliveries are priced by it.',
    action: 'Nothing.',
  },
  {
    key: 'Wholesale delivery rate',
    scope: 'Gulu',
    source: 'MISSING',
    kind: 'REQUIRED',
    consequence: 'Wholesale orders in Gulu can’t be delivered by partners.',
    action: 'Set the rate under Delivery rates (B2B).',
  },
  {
    key: 'Offer wave size',
    scope: 'Platform',
    source: 'DEFAULT',
    kind: 'OPTIONAL',
    effective: 5,
    consequence: 'Five riders are asked at a time.',
    action: 'Change it in the dispatch settings if offers stay open.',
  },
  {
    key: 'Payment hold',
    scope: 'Platform',
    source: 'DEFAULT',
    kind: 'MONEY_RULE',
    effective: '24 hours',
    consequence: 'Unpaid orders are cancelled after a day.',
    action: 'Set the time to pay in the trade rules.',
  },
  {
    key: 'Favourite rider programme',
    scope: 'Jinja',
    source: 'MISSING',
    kind: 'OPTIONAL',
    consequence: 'Businesses in Jinja can’t ask for a rider they know.',
    action: 'Switch it on once enough riders work there.',
  },
];
