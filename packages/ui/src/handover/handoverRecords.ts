/** One side of a handover. */
export interface HandoverParty {
  type: string;
  name?: string | null;
}

/** Building materials that were measured as one whole parcel. */
export interface BuildIntake {
  weightKg?: number | null;
  longestCm?: number | null;
  heaviestKg?: number | null;
  /** Codes of how to handle it. */
  flags: string[];
  /** Why the receiver must not take it. */
  refusal?: string | null;
}

export interface HandoverParcel {
  merchant: string;
  leg_reference_code: string;
  items: { quantity: number; name: string }[];
  status: string;
  build_intake?: BuildIntake | null;
}

/** A parcel that is ready to be handed over. */
export interface CandidateParcel extends HandoverParcel {
  /** The part of its way that a handover moves it along. */
  leg_id: string;
}

/** The parcels that are ready for one receiver. */
export interface HandoverCandidateGroup {
  receiver_type: string;
  receiver_id: string;
  receiver_name?: string | null;
  parcels: CandidateParcel[];
}

export type HandoverDecision = 'RECEIVED' | 'MISSING' | 'DAMAGED' | 'WRONG_PARCEL';

export interface HandoverItem {
  item_id: string;
  /** "PENDING" until the receiver decides. */
  decision: HandoverDecision | 'PENDING';
  /** The parcel is recorded as moved. */
  applied: boolean;
  photos?: unknown[] | null;
  parcel?: HandoverParcel | null;
}

export interface HandoverRecord {
  handover_id: string;
  status: string;
  version: number | string;
  /** The caller's side: "SENDER", or else the receiver's. */
  role: string;
  sender: HandoverParty;
  receiver: HandoverParty;
  /** The check is done, and the receiver has a PIN for the sender. */
  awaiting_sender_pin: boolean;
  /** On the sender's view. */
  pin?: { state: string; expires_at?: string | null } | null;
  items: HandoverItem[];
}

export const HANDOVER_STATUS_LABEL: Record<string, string> = {
  AWAITING_ACCEPTANCE: 'Awaiting receiver check and PIN',
  COMPLETED: 'Completed',
  PARTIALLY_ACCEPTED: 'Partially accepted',
  DISPUTED: 'Disputed',
  CANCELLED: 'Cancelled',
};

export const PARCEL_STATUS_LABEL: Record<string, string> = {
  PENDING: 'Awaiting pickup',
  IN_TRANSIT: 'In transit',
  ARRIVED: 'Arrived',
  COMPLETED: 'Completed',
  CANCELLED: 'Cancelled',
};

/** In the order in which they are offered. */
export const HANDOVER_DECISION_LABEL: Record<HandoverDecision, string> = {
  RECEIVED: 'Received',
  MISSING: 'Missing',
  DAMAGED: 'Damaged',
  WRONG_PARCEL: 'Wrong parcel',
};

const HANDOVER_PARTY_LABEL: Record<string, string> = {
  RIDER: 'Delivery agent',
  PUDO: 'PUDO',
  PUDO_STATION: 'PUDO',
};

export const party = ({ type, name }: HandoverParty): string =>
  name || (HANDOVER_PARTY_LABEL[type] ?? type);

export const statusLabel = (status: string): string => HANDOVER_STATUS_LABEL[status] ?? status;

export const isAwaiting = ({ status }: HandoverRecord): boolean => status === 'AWAITING_ACCEPTANCE';
