/** Who may have to pay for sending something back. */
export const PAYERS = ['CUSTOMER', 'MERCHANT', 'VEMORA', 'SHARED', 'WAIVED', 'UNDETERMINED'];

export const RETURN_RULES = [
  {
    merchant_id: null as string | null,
    category_id: null as string | null,
    reason_code: null as string | null,
    version: 3,
    opened_policy: 'OPENED_RETURN_CONDITIONAL',
    used_policy: 'USED_RETURN_NOT_ALLOWED',
    packaging_requirement: 'PREFERRED',
    cost_responsibility: null as string | null,
    evidence_required: true,
  },
  {
    merchant_id: null,
    category_id: 'shoes',
    reason_code: null,
    version: 1,
    opened_policy: 'OPENED_RETURN_ALLOWED',
    used_policy: 'USED_RETURN_NOT_ALLOWED',
    packaging_requirement: 'REQUIRED',
    cost_responsibility: 'CUSTOMER',
    evidence_required: false,
  },
];

export const REFUND_COMPONENTS = [
  { component: 'DELIVERY_FEE', fault: 'MERCHANT', treatment: 'REFUNDABLE' },
  { component: 'DELIVERY_FEE', fault: 'CUSTOMER', treatment: 'NON_REFUNDABLE' },
  { component: 'DELIVERY_SERVICE_FEE', fault: 'VEMORA', treatment: 'REFUNDABLE' },
];
