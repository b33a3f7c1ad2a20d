import { get, path, post, put, type StillSo, withQuery } from '../request';

export type FulfilmentFilters = { section?: string; stage?: string; q?: string };

/** How urgent an order or one of its problems is. */
export type FulfilmentPriority = 'CRITICAL' | 'BREACHED' | 'APPROACHING' | 'NORMAL' | 'RESOLVED';

export interface FulfilmentQueueRow {
  order_id: string;
  order_number?: string | null;
  priority: FulfilmentPriority;
  stage: string;
  paid: boolean;
  customer?: string | null;
  /** One for each merchant. */
  parts: {
    merchant: { name: string };
    stage: string;
    parcel?: { rider: { name: string | null } | null } | null;
  }[];
  /** The Fulfilment Officer who owns the order. */
  officer?: { me: boolean; name: string | null } | null;
  next_deadline?: { label: string; at: string } | null;
  /** The most important first; there may be more than are given. */
  exceptions: { title: string; next_action: string }[];
  exception_count: number;
}

export interface FulfilmentDeskPage {
  rows: FulfilmentQueueRow[];
  /** Section to its number of orders; one without orders may be missing. */
  counts: Record<string, number>;
  /** There are more orders than rows. */
  truncated: boolean;
  /** There are more orders than were counted. */
  candidate_truncated: boolean;
  counts_filtered_by_search: boolean;
  generated_at: string;
}

/** Asked with a "?" also when no filter is set. */
export const getFulfilmentDesk = (filters: FulfilmentFilters) =>
  get<FulfilmentDeskPage>(withQuery('/operations/fulfilment-desk?', filters));

/** The jobs that the service runs in the background to keep orders moving. */
export interface WorkerHealthReport {
  /** Whether any run is recorded at all. */
  recorded: boolean;
  jobs: {
    job: string;
    critical: boolean;
    consecutive_failures: number;
    silent_minutes: number;
    error?: string | null;
  }[];
  /** Critical jobs that never ran. */
  missing_critical: string[];
}

export const getWorkerHealth = () => get<WorkerHealthReport>('/operations/fulfilment-desk/health');

/** Whether the signed-in worker takes orders, and how many there are room for. */
export interface FulfilmentAvailability {
  available: boolean;
  activeOrders?: number;
  maxActiveOrders?: number;
}

export const getAvailability = () =>
  get<FulfilmentAvailability>('/operations/fulfilment-desk/availability');

export const setAvailability = (available: boolean) =>
  put('/operations/fulfilment-desk/availability', { available }, 'own');

export interface FulfilmentShiftHandover {
  handover_id: string;
  from?: string | null;
  to?: string | null;
  created_at: string;
  acknowledged_at?: string | null;
  unresolved_issues: string;
  contacts_attempted: string;
  decisions: string;
  deadlines: string;
  next_action: string;
}

export interface FulfilmentProblem {
  key: string;
  severity: FulfilmentPriority;
  title: string;
  since: string;
  deadline?: string | null;
  next_action: string;
  /** Where it is resolved. */
  resolve_via: string;
}

export interface FulfilmentDeadline {
  kind: string;
  label: string;
  at: string;
  overdue: boolean;
}

export interface FulfilmentParcel {
  fulfillment_group_id: string;
  state: string;
  custodian?: { holder_type: string; evidence: string } | null;
  pickup_pin?: { state: string } | null;
  pickup_confirmed_by_pin_at?: string | null;
  delivered_by_pin_at?: string | null;
  /** Runs while a delivery partner is expected at the merchant. */
  pickup_clock: {
    base_at: string;
    reminded_5_at?: string | null;
    reminded_10_at?: string | null;
    deferred_until?: string | null;
    closed_at?: string | null;
  } | null;
  /** When another delivery partner is looked for by itself. */
  pickup_deadline_at?: string | null;
  deferrals: {
    deferral_id: string;
    created_at: string;
    new_deadline_at: string;
    reason: string;
    next_action: string;
  }[];
  handovers: {
    handover_id: string;
    sender: { type: string };
    receiver: { type: string };
    decision: string;
    status: string;
    note?: string | null;
  }[];
}

/** What one merchant has to do with an order. */
export interface FulfilmentPart {
  order_line_id: string;
  merchant: { name: string };
  stage: string;
  acceptance: {
    notified_at: string;
    grace_until?: string | null;
    first_reminded_at?: string | null;
    second_reminded_at?: string | null;
    support_alerted_at?: string | null;
  } | null;
  preparation: {
    accepted_at?: string | null;
    estimate_minutes?: number | null;
    original_estimate_minutes?: number | null;
    expected_ready_at?: string | null;
    ready_at?: string | null;
    /** The estimates that the merchant gave; only their number counts here. */
    revisions: unknown[];
  };
  parcel?: FulfilmentParcel | null;
  /** "DEFER_PICKUP" offers what can be done about a late pickup. */
  actions: string[];
}

export interface FulfilmentEta {
  eta_id: string;
  destination_type: string;
  expected_arrival_at: string;
  revised_eta_at?: string | null;
  delay_minutes?: number | null;
  delay_alerted_at?: string | null;
  ended_at?: string | null;
  ended_reason?: string | null;
  /** Requests for a route that were paid for. */
  routing_requests: number;
}

export interface FulfilmentArrival {
  arrival_id: string;
  destination_type: string;
  recorded_at: string;
  distance_m?: number | null;
  accuracy_m?: number | null;
}

export interface CustomerUnavailable {
  report_id: string;
  started_at: string;
  call_attempts: number;
  min_call_attempts: number;
  /** What the customer was sent at once, after 5 and after 10 minutes. */
  notices: { at0: string | null; at5: string | null; at10: string | null };
  support_alerted_at?: string | null;
  /** When it became a failed delivery. */
  converted_at?: string | null;
  resolved_at?: string | null;
}

export interface FulfilmentFinance {
  app_credits: { credit_id: string; reason: string; amount: string | null; status: string }[];
  storage_fee_payments: {
    fee_payment_id: string;
    amount: string;
    state: string;
    created_at: string;
  }[];
  note: string;
}

export interface FulfilmentNote {
  note_id: string;
  created_at: string;
  by: string;
  body: string;
}

/** Who helps an order move, by which times, and what has happened to each of its parcels. */
export interface FulfilmentRecord {
  order_number?: string | null;
  stage: string;
  paid: boolean;
  /** There is nothing left to help with. */
  finished: boolean;
  i_own_it: boolean;
  ownership: {
    /** With how they came to own the order. */
    owner?: { name: string | null; since: string; reason: string } | null;
    shift_handovers: FulfilmentShiftHandover[];
  };
  exceptions: FulfilmentProblem[];
  deadlines: FulfilmentDeadline[];
  parts: FulfilmentPart[];
  eta: FulfilmentEta[];
  arrivals: FulfilmentArrival[];
  customer_unavailable: CustomerUnavailable[];
  finance: FulfilmentFinance;
  notes: FulfilmentNote[];
}

export const getFulfilmentWorkspace = (orderId: string) =>
  get<{ fulfilment: FulfilmentRecord }>(path`/operations/orders/${orderId}/fulfilment`);

/** Makes the worker the order's Fulfilment Officer. */
export const claimOrder = (orderId: string) =>
  post(path`/operations/orders/${orderId}/fulfilment/claim`, {}, 'same again');

export interface FulfilmentOfficer {
  operator_id: string;
  name: string;
  taking_orders: boolean;
}

/** The officers whom the order can go to. */
export const listOfficers = (orderId: string) =>
  get<FulfilmentOfficer[]>(path`/operations/orders/${orderId}/fulfilment/officers`);

export const reassignOrder = (
  orderId: string,
  reassignment: { toOperatorId?: string; reason?: string } = {},
) => post(path`/operations/orders/${orderId}/fulfilment/reassign`, reassignment);

export interface ShiftHandover {
  toOperatorId?: string;
  unresolvedIssues?: string;
  contactsAttempted?: string;
  decisions?: string;
  deadlines?: string;
  nextAction?: string;
}

export const shiftHandover = (orderId: string, handover: ShiftHandover = {}) =>
  post(path`/operations/orders/${orderId}/fulfilment/shift-handover`, handover);

export const acknowledgeHandover = (orderId: string, handoverId: string) =>
  post(
    path`/operations/orders/${orderId}/fulfilment/shift-handover/${handoverId}/acknowledge`,
    {},
    'same again',
  );

export const addNote = (orderId: string, text: string) =>
  post(path`/operations/orders/${orderId}/fulfilment/notes`, { body: text });

export const deferPickup = (
  orderId: string,
  groupId: string,
  deferral: { reason?: string; nextAction?: string; minutes?: number } = {},
) => post(path`/operations/orders/${orderId}/fulfilment/parcels/${groupId}/defer-pickup`, deferral);

/** Releases the parcel's delivery partner and looks for another one. */
export const redispatchNow = (orderId: string, groupId: string, note: string, _still: StillSo) =>
  post(path`/operations/orders/${orderId}/fulfilment/parcels/${groupId}/redispatch`, {
    reasonCode: 'RIDER_UNRESPONSIVE',
    note,
  });

/** How many orders one officer of a city may have at a time. */
export interface FulfilmentCapacity {
  cityId: string;
  cityName: string;
  maxActiveOrders: number;
  canEdit: boolean;
}

export const getFulfilmentCapacity = (cityId?: string) =>
  get<FulfilmentCapacity>(withQuery('/operations/fulfilment-desk/capacity', { cityId }));

export const setFulfilmentCapacity = (
  capacity: { cityId: string; maxActiveOrders: number; reason: string },
  still: StillSo,
) =>
  put<Pick<FulfilmentCapacity, 'cityName' | 'maxActiveOrders'>>(
    '/operations/fulfilment-desk/capacity',
    capacity,
    still,
  );
