/** Who may have to pay for sending something back. */
export const PAYERS = ['CUSTOMER', 'MERCHANT', 'VEMORA', 'SHARED', 'WAIVED', 'UNDETERMINED'];

/**
 * The first rule names no merchant, category or reason, the second only a category, so a reader
 * must expect null in all three. The casts in the first rule let those fields hold text or null,
 * as the second needs for 'shoes'. A fee is a string, '4000', while inspection hours are a number.
 */
export const RETURN_RULES = [
  {
    merchant_id: null as string | null,
    category_id: null as string | null,
    reason_code: null as string | null,
    version: 3,
    opened_policy: 'OPENED_RETURN_CONDITIONAL',
    used_policy: 'USED_RETURN_NOT_ALLOWED',
    packaging_requirement: 'PREFERRED',
    packaging_instructions: ['Use the first box'],
    required_components: ['Charger'],
    cost_responsibility: null as string | null,
    return_fee: '4000' as string | null,
    customer_share_percent: null as string | null,
    inspection_hours: 48 as number | null,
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
    packaging_instructions: [],
    required_components: [],
    cost_responsibility: 'CUSTOMER',
    return_fee: null,
    customer_share_percent: null,
    inspection_hours: null,
    evidence_required: false,
  },
];

/**
 * Treatment depends on component and fault together: DELIVERY_FEE is refundable for MERCHANT but
 * not for CUSTOMER. A pair without a row, such as DELIVERY_FEE with VEMORA, isn't settled here.
 */
export const REFUND_COMPONENTS = [
  { component: 'DELIVERY_FEE', fault: 'MERCHANT', treatment: 'REFUNDABLE' },
  { component: 'DELIVERY_FEE', fault: 'CUSTOMER', treatment: 'NON_REFUNDABLE' },
  { component: 'DELIVERY_SERVICE_FEE', fault: 'VEMORA', treatment: 'REFUNDABLE' },
];
