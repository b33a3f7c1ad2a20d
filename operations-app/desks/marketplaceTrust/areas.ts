export interface Area {
  key: string;
  label: string;
  /** The keys of its sections, as `TOOL_TABS` has them. */
  sections: readonly string[];
  note?: string;
}

/** Where each tool is found. */
export const AREAS: readonly Area[] = [
  {
    key: 'queues',
    label: 'Queues',
    sections: [
      'merchants',
      'verification-checks',
      'listing-policy',
      'listing-appeals',
      'category-requests',
      'variant-values',
      'requests',
      'messages',
      'compliance',
      'secure-locations',
      'delivery-help',
    ],
  },
  {
    key: 'cases',
    label: 'Cases',
    sections: [
      'dispute-cases',
      'refund-decisions',
      'enforcement',
      'customer-violations',
      'authenticity',
      'ratings',
      'merchant-cancellations',
      'ai-incidents',
      'privacy',
      'order-lookup',
    ],
  },
  {
    key: 'rules',
    label: 'Rules',
    sections: [
      'policies',
      'terms',
      'customer-verification-policy',
      'category-rules',
      'attributes',
      'tax',
      'promotions',
      'return-rules',
      'payment-methods',
      'parcel-rules',
      'delivery-restrictions',
    ],
  },
  {
    key: 'analytics',
    label: 'Analytics',
    sections: [
      'listing-analytics',
      'category-coverage',
      'points',
      'availability',
      'gifts',
      'coverage-delays',
    ],
  },
  {
    key: 'delivery',
    label: 'Delivery follow-up',
    sections: [
      'parcel-exceptions',
      'stations',
      'delays',
      'tracking-issues',
      'transport',
      'customs',
    ],
    note: 'Day-to-day delivery work is on the Dispatch desk and customer returns are under Disputes → Returns. These reviews stay here because they read Trust records (platform Risk access).',
  },
];
