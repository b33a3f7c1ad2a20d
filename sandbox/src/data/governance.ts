/*
 * Supplies the sandbox with policies, terms, violations, appeals, delivery limits and requests for
 * help. Most of it comes from functions that build new objects on each call, so a caller may
 * change its copy without touching another's, and times are worked out at the call and not when
 * the module loads. The lists of plain codes are shared constants instead, and a change made in
 * place would reach every user of them. Records refer to customers, orders and products by id
 * only.
 */
import type {
  CustomerAppeal,
  CustomerViolation,
  DeliveryHelpRequest,
  DeliveryRestriction,
  ListingReview,
  PendingSecureLocation,
  PolicyVersion,
  SecureLocationRule,
  TermsVersion,
} from '../../../operations-app/api/safetyTools/governance';
import { DAY, timeAgo } from '../ago';

/**
 * Versions count within a domain, so PRODUCT has a draft 3 beside its published 2, while CONDUCT
 * is at 2 on its own. Only the published version has an effective_at. The rule code
 * FALSE_REFUND_CLAIMS comes back as a violation code in CUSTOMER_VIOLATIONS, so rename both
 * together.
 */
export const POLICY_VERSIONS = (): PolicyVersion[] => [
  {
    policy_version_id: 'policy-product-3',
    domain: 'PRODUCT',
    version: 3,
    title: 'Stricter rules for medicine',
    status: 'DRAFT',
    rules: [],
  },
  {
    policy_version_id: 'policy-conduct-2',
    domain: 'CONDUCT',
    version: 2,
    title: 'Repeated false claims',
    status: 'IN_REVIEW',
    rules: [
      {
        rule_id: 'rule-21',
        rule_code: 'FALSE_REFUND_CLAIMS',
        title: 'Claims refunds for what was delivered',
        actor_type: 'CUSTOMER',
        severity: 'HIGH',
        allowed_actions: ['WARNING', 'RESTRICT_REFUNDS'],
      },
    ],
  },
  {
    policy_version_id: 'policy-product-2',
    domain: 'PRODUCT',
    version: 2,
    title: 'What may be sold',
    status: 'PUBLISHED',
    effective_at: timeAgo(60 * DAY),
    rules: [
      {
        rule_id: 'rule-11',
        rule_code: 'PRESCRIPTION_MEDICINE',
        title: 'Only by licensed pharmacies',
        actor_type: 'MERCHANT',
        restriction_type: 'LICENSE_REQUIRED',
        severity: 'HIGH',
        allowed_actions: [],
      },
    ],
  },
];

/**
 * A review that has begun carries review_started_at; the first entry lacks it and is still waiting
 * to be picked up.
 */
export const LISTING_REVIEWS = (): ListingReview[] => [
  {
    restriction_id: 'restriction-1',
    merchant_product_id: 'product-13',
    rule_code: 'ELECTRICAL_SAFETY',
    outcome: 'REQUIRES_REVIEW',
    check_point: 'PUBLISH',
    documentation_ref: 'certificate-77',
  },
  {
    restriction_id: 'restriction-2',
    merchant_product_id: 'product-6',
    rule_code: 'HAZARDOUS_GOODS',
    outcome: 'REQUIRES_REVIEW',
    check_point: 'EDIT',
    review_started_at: timeAgo(90),
  },
];

/**
 * The first three arguments are all strings, so a swapped audience and status would still compile.
 * The title is made from the audience by lower-casing it and adding an s: MERCHANT gives "Terms
 * for merchants". What is passed in more replaces the defaults, as the 4812 acceptances of
 * terms-customer-2 replace the 0.
 */
const terms = (
  id: string,
  audience: string,
  status: string,
  version: number,
  more: Partial<TermsVersion> = {},
): TermsVersion => ({
  terms_version_id: id,
  audience,
  document_type: 'TERMS',
  version,
  title: `Terms for ${audience.toLowerCase()}s`,
  status,
  requires_reacceptance: false,
  acceptances: 0,
  ...more,
});

/**
 * Customers have version 2 in force while version 3 is in review, so the highest version number is
 * not always the one that applies.
 */
export const TERMS_VERSIONS = () => [
  terms('terms-merchant-4', 'MERCHANT', 'DRAFT', 4, { requires_reacceptance: true }),
  terms('terms-customer-3', 'CUSTOMER', 'IN_REVIEW', 3),
  terms('terms-customer-2', 'CUSTOMER', 'PUBLISHED', 2, {
    acceptances: 4812,
    legal_reviewed_by: 'Kaggwa & Partners',
  }),
];

export const TERMS_TOPICS = ['Payments', 'Returns', 'Privacy', 'Complaints'];

/**
 * A violation that is only RECORDED has no enforcement_action; the ENFORCED one names what was
 * done.
 */
export const CUSTOMER_VIOLATIONS = (): CustomerViolation[] => [
  {
    violation_id: 'customer-violation-1',
    customer_id: 'customer-2',
    violation_code: 'FALSE_REFUND_CLAIMS',
    severity: 'HIGH',
    status: 'RECORDED',
    description: 'Four refund requests within two months',
  },
  {
    violation_id: 'customer-violation-2',
    customer_id: 'customer-5',
    violation_code: 'ABUSIVE_MESSAGES',
    severity: 'MEDIUM',
    status: 'ENFORCED',
    enforcement_action: 'WARNING',
    description: 'Insulted a delivery partner in the chat',
  },
];

/**
 * Points to the customer and not to a violation. It can be matched to the warning because
 * customer-5 has just one violation; a second would make that unclear.
 */
export const CUSTOMER_APPEALS = (): CustomerAppeal[] => [
  {
    appeal_id: 'customer-appeal-1',
    customer_id: 'customer-5',
    status: 'OPEN',
    reason: 'My brother had my phone.',
  },
];

export const RESTRICTION_TYPES = ['CITY', 'ROUTE', 'WARD', 'PUDO', 'MERCHANT', 'CATEGORY'];

/**
 * The type decides which list of ids the scope holds: ward_ids for WARD, pudo_ids for PUDO. The
 * negative argument of timeAgo gives a time ahead, here in two days; an entry without expires_at
 * has no set end.
 */
export const DELIVERY_RESTRICTIONS = (): DeliveryRestriction[] => [
  {
    restriction_id: 'delivery-restriction-1',
    restriction_type: 'WARD',
    decision: 'INELIGIBLE',
    services: [],
    scope: { ward_ids: ['kampala-kisenyi'] },
    reason_code: 'FLOODED_ROADS',
    expires_at: timeAgo(-2 * DAY),
  },
  {
    restriction_id: 'delivery-restriction-2',
    restriction_type: 'PUDO',
    decision: 'REQUIRES_REVIEW',
    services: ['PUDO'],
    scope: { pudo_ids: ['pudo-104'] },
    reason_code: 'POINT_SUSPENDED',
  },
];

/**
 * One rule for each type of place, which PENDING_LOCATIONS refers to by the same type. A rule
 * without max_order_value sets no limit on the order's value.
 */
export const SECURE_LOCATION_RULES = (): SecureLocationRule[] => [
  {
    type: 'OFFICE_RECEPTION',
    enabled: true,
    verification: 'PIN',
    requires_named_recipient: true,
    requires_ops_approval: false,
    max_order_value: 500000,
  },
  {
    type: 'APARTMENT_GUARD',
    enabled: false,
    verification: 'PIN_AND_PHOTO',
    requires_named_recipient: true,
    requires_ops_approval: true,
  },
];

/**
 * The authorized_person is optional, and the school office has none.
 */
export const PENDING_LOCATIONS = (): PendingSecureLocation[] => [
  {
    location_id: 'secure-location-1',
    type: 'APARTMENT_GUARD',
    name: 'Kololo Heights, gate',
    address_reference: 'Kololo, behind the airstrip',
    authorized_person: 'Guard on duty',
  },
  {
    location_id: 'secure-location-2',
    type: 'OFFICE_RECEPTION',
    name: 'Sunrise Primary School, office',
    address_reference: 'Kisenyi, main gate',
  },
];

export const HELP_OUTCOMES = ['DELIVERED', 'REDELIVERY_BOOKED', 'RETURNED', 'NO_ACTION_NEEDED'];

/**
 * Whether an answer is overdue is stored as a fixed value and not worked out from a time. Both
 * orders also have an owner in the fulfilment data, and the wish for a time after six fits the
 * handover note on order-00001005.
 */
export const DELIVERY_HELP = (): DeliveryHelpRequest[] => [
  {
    request_id: 'assistance-5001',
    priority: 'HIGH',
    request_type: 'PARTNER_CANNOT_FIND_ME',
    status: 'OPEN',
    assigned_team: 'DELIVERY_SUPPORT',
    response_overdue: false,
    order_id: 'order-00001003',
    description: 'The delivery partner cannot find my gate in Ntinda.',
  },
  {
    request_id: 'assistance-5002',
    priority: 'NORMAL',
    request_type: 'CHANGE_TIME',
    status: 'OPEN',
    assigned_team: 'DELIVERY_SUPPORT',
    response_overdue: true,
    order_id: 'order-00001005',
    description: 'I am only at home after six.',
  },
];
