import { listedRows } from '../listedRows';
import { getNow, path, post, put, type StillSo, withFormQuery } from '../request';

/** Sales of second-hand goods from one customer to another. Amounts are decimal texts. */
const ROOT = '/operations/c2c';

/** A match of a photo with that of another listing. */
export interface C2cPhotoFinding {
  finding_id: string;
  same_seller: boolean;
  /** "SHA256_EXACT" for the very same file. */
  hash_kind: string;
  /** "OPEN" until a worker has reviewed it. */
  status: string;
  review_decision?: string | null;
  photo_ref: string;
  matched_listing?: {
    outside_your_area: boolean;
    title?: string;
    state?: string;
    price?: string;
  } | null;
  matched_photo_ref?: string;
}

export interface C2cModerationCase {
  case_id: string;
  listing: { title: string; price: string; condition: string; description: string };
  seller?: { display_name: string } | null;
  /** Some old cases have something else than a list. */
  signals: { code: string; detail: string }[] | unknown;
  photo_findings?: C2cPhotoFinding[];
}

export interface C2cListing {
  listing_id: string;
  title: string;
  price: string;
  state: string;
  /** The seller's name. */
  seller: string;
  seller_id: string;
  /** By when the seller must say again that the item is still there. */
  confirmation_due_at?: string | null;
}

export interface C2cReturnCase {
  return_case_id: string;
  return_tracking_number: string;
  state: string;
  refund_amount?: string | null;
  money_state?: string | null;
  /** What the seller owes the platform for a returned sale. */
  fee?: { amount?: string | null; state?: string | null } | null;
  arrived_at_origin_pudo_at?: string | null;
  collection_deadline_at?: string | null;
  route_retry_available?: boolean;
}

export interface C2cUncollectedCase {
  case_id: string;
  order_number?: string | null;
  state: string;
  arrived_at?: string | null;
  /** Until when the buyer may collect it. */
  deadline_at?: string | null;
  /** Both are there once the parcel is back at the seller's PUDO. */
  origin_arrived_at?: string | null;
  seller_collect_by?: string | null;
  overdue: boolean;
  on_hold: boolean;
  financial_policy_state?: string | null;
  last_error?: string | null;
}

export interface C2cUncollectedFilters {
  /** The order number. */
  q?: string;
  state?: string;
  overdueOnly?: boolean;
  /** The PUDO of either end. */
  stationId?: string;
}

export interface C2cUncollectedDetail {
  financial: {
    item_payment: string;
    original_delivery_charge?: { payer: string; buyer_paid: string; seller_paid: string } | null;
    return_delivery_cost?: { allocated: string } | null;
    refund?: { status: string } | null;
    seller_proceeds?: { status: string } | null;
    platform_fee?: { status: string } | null;
    responsible_party?: string | null;
    recorded_adjustments: {
      record_id: string;
      created_at: string;
      kind: string;
      amount?: string | null;
      party?: string | null;
      reason: string;
      recorded_by: string;
    }[];
  };
  custody?: {
    events?: {
      parallel_index: number;
      seq: number;
      occurred_at: string;
      holder_type: string;
      evidence_type: string;
    }[];
  };
  return_legs: {
    return_leg_id: string;
    sequence_number: number;
    origin_type: string;
    destination_type: string;
    status: string;
    completed_at?: string | null;
  }[];
  notifications: {
    attempts: {
      attempt_id: string;
      attempted_at: string;
      audience: string;
      kind: string;
      outcome: string;
      error?: string | null;
    }[];
  };
  audit: {
    event_id: string;
    created_at: string;
    action: string;
    actor_type: string;
    reason?: string | null;
  }[];
}

export interface C2cCustomerReport {
  report_id: string;
  subject_type: string;
  subject_id: string;
  reason: string;
  details?: string | null;
}

/** The lists of which a record is found and opened, by where they stand. */
export interface C2cRecordLists {
  moderation: C2cModerationCase;
  listings: C2cListing;
  returns: C2cReturnCase;
  uncollected: C2cUncollectedCase;
  reports: C2cCustomerReport;
}

export const listC2cRecords = async <List extends keyof C2cRecordLists>(
  list: List,
  filters: C2cUncollectedFilters = {},
): Promise<C2cRecordLists[List][]> =>
  listedRows(await getNow(withFormQuery(`${ROOT}/${list}`, { ...filters })));

export const getC2cUncollected = (caseId: string) =>
  getNow<C2cUncollectedDetail>(path`/operations/c2c/uncollected/${caseId}`);

/** A parcel's way between two PUDOs of a city. */
export interface C2cLocalTransfer {
  leg_id: string;
  from: string;
  to: string;
}

export interface C2cUnassignedTransfer extends C2cLocalTransfer {
  parcel: string;
  vehicle: string;
  fee: string;
}

export interface C2cAssignedTransfer extends C2cLocalTransfer {
  /** "PENDING" until the delivery partner has picked the parcel up. */
  status: string;
}

export interface C2cTransfers<Transfer> {
  transfers: Transfer[];
  /** The service cut the list. */
  limited: boolean;
}

export interface C2cTransferCandidate {
  agent_id: string;
  name: string;
  vehicle: string;
  registration?: string | null;
}

export const listC2cTransfers = () =>
  getNow<C2cTransfers<C2cUnassignedTransfer>>(`${ROOT}/local-transfers`);

export const listC2cAssignedTransfers = () =>
  getNow<C2cTransfers<C2cAssignedTransfer>>(`${ROOT}/local-transfers/assigned`);

export const listC2cTransferCandidates = (legId: string) =>
  getNow<{ candidates: C2cTransferCandidate[]; limited: boolean }>(
    path`/operations/c2c/local-transfers/${legId}/candidates`,
  );

/** A change or a decision; what the service answers to it says nothing more. */
export interface C2cWriteRequest {
  path: string;
  /** POST where absent. */
  method?: 'PUT';
  body?: object;
  /** What is said after a success. */
  done?: string;
}

export const sendC2cWrite = (
  { path: address, method, body = {} }: C2cWriteRequest,
  still: StillSo,
) => {
  if (method === 'PUT') return put(address, body, still);
  // The reason may be worded anew.
  return post(address, body, { as: [{ ...body, reason: undefined, note: undefined }] });
};
