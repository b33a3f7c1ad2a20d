/*
 * Holds fixed figures for the operations screens: exceptions by city, orders by stage, a briefing
 * and the weekly scorecard. The shapes come from the app's own API types, so a changed field there
 * shows up here as a type error. Nothing is computed from orders or refunds elsewhere in the
 * sandbox, so the numbers stay the same whatever happens to those.
 */
import type { OperationsBriefing } from '../../../operations-app/api/chats/assistant';
import type {
  AreaExceptionCounts,
  DashboardCard,
} from '../../../operations-app/api/performance/dashboard';
import type { ScorecardMetric } from '../../../operations-app/api/performance/scorecard';
import type { CityId } from './places';

/** What is out of order in each city. */
export const CITY_EXCEPTIONS: Record<CityId, AreaExceptionCounts['metrics']> = {
  kampala: exceptions(7, 2, 11, 4),
  entebbe: exceptions(1, 0, 2, 0),
  jinja: exceptions(2, 0, 3, 1),
  mbarara: exceptions(0, 1, 1, 0),
  gulu: exceptions(0, 0, 0, 0),
  mbale: exceptions(1, 0, 0, 2),
};

/**
 * Must stay a function declaration: `CITY_EXCEPTIONS` above calls it while the module loads, which
 * works only because declarations are hoisted. A `const` arrow in this place would throw a
 * ReferenceError.
 */
function exceptions(disputed: number, held: number, refunds: number, support: number) {
  // All four arguments are plain numbers, so swapping two of them still compiles. For Kampala,
  // `exceptions(7, 2, 11, 4)` means 7 disputed, 2 held, 11 refunds and 4 escalations.
  return {
    disputedOrderCount: disputed,
    heldForInvestigationCount: held,
    openRefundRequestCount: refunds,
    openSupportEscalationCount: support,
  };
}

/**
 * The cards follow an order on its way. The unit changes from orders to deliveries and back, so
 * the values don't add up to one total.
 */
export const PIPELINE: DashboardCard[] = [
  {
    key: 'new',
    label: 'New',
    unit: 'orders',
    value: 18,
    definition: 'Paid in the last five minutes.',
  },
  {
    key: 'awaiting_merchant',
    label: 'Awaiting merchant',
    unit: 'orders',
    value: 9,
    definition: 'No merchant has accepted or refused yet.',
  },
  {
    key: 'ready_for_pickup',
    label: 'Ready for pickup',
    unit: 'deliveries',
    value: 14,
    definition: 'Packed and waiting for a delivery partner.',
  },
  {
    key: 'out_for_delivery',
    label: 'Out for delivery',
    unit: 'deliveries',
    value: 37,
    definition: 'On the way to the customer.',
  },
  {
    key: 'completed',
    label: 'Completed',
    unit: 'orders',
    value: 412,
    definition: 'Received by the customer since midnight.',
  },
];

/**
 * `generatedAt` is left out of the type, so whoever needs a full briefing has to add the time. The
 * items are a selection, highest `priorityScore` first (92, 74, 51), while the counts come to 27.
 */
export const BRIEFING: Omit<OperationsBriefing, 'generatedAt'> = {
  openCounts: {
    orderAnomalies: 3,
    settlementQueue: 12,
    riskFlags: 5,
    supportEscalations: 4,
    underCapacityWards: 2,
    slaRiskFindings: 1,
  },
  items: [
    {
      category: 'ORDER_ANOMALY',
      subjectId: 'VM-1001',
      priorityScore: 92,
      reasons: ['Not accepted for 22 minutes', 'The customer has written twice'],
      evidenceSummary: 'Mama Rose Kitchen accepts most orders within four minutes.',
    },
    {
      category: 'UNDER_CAPACITY_WARD',
      subjectId: 'Ntinda',
      priorityScore: 74,
      reasons: ['Three delivery partners for 19 waiting deliveries'],
      evidenceSummary: 'Eight partners were online here at this time last week.',
    },
    {
      category: 'SETTLEMENT_QUEUE',
      subjectId: 'settlement-7001',
      priorityScore: 51,
      reasons: ['Waiting since yesterday'],
      evidenceSummary: 'UGX 1,840,000 for Nakasero Fresh Market.',
    },
  ],
};

/**
 * Without these two fields, a metric can't state a figure that contradicts its list of `values`.
 * For `refund_time`, the null in first place means that the newest week has no figure, and 20.5
 * belongs to the week before.
 */
type Measured = Omit<ScorecardMetric, 'value' | 'available'>;

/** Each metric with its values, the newest week first. Null: it could not be computed. */
export const SCORECARD: { metric: Measured; values: (number | null)[] }[] = [
  {
    metric: {
      key: 'on_time',
      label: 'Delivered on time',
      definition: 'Deliveries that arrived by the promised time.',
      unit: 'ratio',
      denominator: 2480,
    },
    values: [0.914, 0.887, 0.902, 0.879],
  },
  {
    metric: {
      key: 'first_response',
      label: 'First answer to a help request',
      definition: 'Median time until a worker answered.',
      unit: 'hours',
      sample: 500,
      sampled: true,
    },
    values: [0.8, 1.1, 1.4, 1.2],
  },
  {
    metric: {
      key: 'complaints',
      label: 'Complaints',
      definition: 'Order complaints opened in the week.',
      unit: 'count',
    },
    values: [31, 44, 38, 52],
  },
  {
    metric: {
      key: 'refund_time',
      label: 'Time to a refund',
      definition: 'Median time from approval to payment.',
      unit: 'hours',
      note: 'Card payments report late.',
    },
    values: [null, 20.5, 18, 26.5],
  },
];
