// Parcels that wait at a pick-up point for their customer, and their way back to the seller.

import { get, path, post, type StillSo, withFormQuery, withQuery } from '../request';

export interface PudoCollectionFilters {
  state?: string;
  overdueOnly?: boolean;
  exceptionsOnly?: boolean;
  stationId?: string;
}

/** A parcel that waits for its customer, or that nobody collected. */
export interface UncollectedParcel {
  case_id: string;
  order_id: string;
  state: string;
  overdue: boolean;
  /** What the service found wrong, a text each. */
  exceptions: string[];
  station_id: string;
  /** Null until the customer was told that the parcel is ready. */
  deadline_at?: string | null;
}

export const listPudoCollections = (filters: PudoCollectionFilters = {}) => {
  const { state, overdueOnly, exceptionsOnly, stationId } = filters;
  const values = { state, overdueOnly, exceptionsOnly, stationId };
  return get<UncollectedParcel[]>(withFormQuery('/operations/network/pudo-collections', values));
};

/** One leg of a parcel's way back to its seller. */
export interface PudoReturnLeg {
  return_leg_id: string;
  sequence_number: number;
  status: string;
  origin_type: string;
  origin_id: string;
  destination_type: string;
  destination_id: string;
  /** The agent's share of the fee. */
  fee_allocation: string;
  assigned_agent_id?: string | null;
  completed_by_agent_id?: string | null;
  assignments: {
    assignment_id: string;
    assigned_at: string;
    agent_id: string;
    assigned_by_type: string;
    accepted_at?: string | null;
    /** Null while it is open. */
    outcome?: string | null;
    outcome_reason?: string | null;
  }[];
}

interface ParcelHolder {
  holder_type: string;
  holder_id: string;
}

/** Everything about an uncollected parcel. */
export interface PudoCollectionDetail {
  state: string;
  arrived_at: string;
  /** When the customer was told; null when nobody did. */
  notified_at?: string | null;
  item_amount: string;
  delivery_fee: string;
  /** The station's share of the delivery fee. */
  pudo_amount: string;
  /** Messages to the customer; the key is "-" where there is none. */
  reminders: { kind: string; dedupe_key: string; sent_at: string }[];
  custody: {
    events: (ParcelHolder & {
      custody_event_id: string;
      occurred_at: string;
      evidence_type: string;
      recorded_by_type: string;
      recorded_by_id?: string | null;
    })[];
    current?: ParcelHolder | null;
  };
  returnLegs: PudoReturnLeg[];
  ledger: {
    entry_id: string;
    entry_type: string;
    account_type: string;
    account_ref_id?: string | null;
    debit_or_credit: string;
    amount: string;
  }[];
  refund?: { status: string; amount: string } | null;
}

export const getPudoCollection = (caseId: string) =>
  get<PudoCollectionDetail>(path`/operations/network/pudo-collections/${caseId}`);

export const recordPudoSellerReceipt = (
  caseId: string,
  receipt: { reason: string; evidence: string },
  still: StillSo,
) => post(path`/operations/network/pudo-collections/${caseId}/seller-receipt`, receipt, still);

export const assignPudoReturnLeg = (
  returnLegId: string,
  assignment: { agentId: string; reason: string },
  still: StillSo,
) => post(path`/operations/network/pudo-returns/${returnLegId}/assign`, assignment, still);

export const releasePudoReturnLeg = (
  returnLegId: string,
  agentId: string,
  reason: string,
  still: StillSo,
) =>
  post(path`/operations/network/pudo-returns/${returnLegId}/release`, { agentId, reason }, still);

/** A parcel that a customer should collect at a PUDO station, or didn't. */
export interface PudoCollectionCase {
  case_id: string;
  order_id: string;
  station_id?: string | null;
  deadline_local_date?: string | null;
  /** What went wrong last. */
  last_error?: string | null;
}

export type PudoCollectionGroup =
  | 'approachingDeadline'
  | 'expired'
  | 'returnsAwaitingAssignment'
  | 'returnsInTransit'
  | 'returnsCompleted'
  | 'exceptions';

export type PudoDeadlines = Partial<Record<PudoCollectionGroup, PudoCollectionCase[]>>;

export const getPudoDeadlines = (cityId?: string) =>
  get<PudoDeadlines>(withQuery('/operations/pudo-collections/deadlines', { cityId }));
