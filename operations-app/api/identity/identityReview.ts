import { get, path, post, type StillSo, withQuery } from '../request';

/** Whose identity is checked: delivery partners, or those who run collection points. */
export type IdentityOwner = 'rider' | 'pudo';

export interface IdentityCheckSummary {
  verification_id: string;
  status: string;
  submitted_at?: string | null;
  rider?: { name: string; vehicle_type: string; ward?: { name: string } | null } | null;
  partner?: { name?: string | null } | null;
}

export interface IdentityQueueAnswer {
  verifications: IdentityCheckSummary[];
  /** A status without checks may be missing. */
  counts: { status: string; count: number }[];
}

export interface IdentityCheck {
  status: string;
  rider?: {
    name: string;
    vehicleType: string;
    plateNumber?: string | null;
    ward?: string | null;
  } | null;
  partner?: { name?: string | null; pudos?: { name: string; address: string }[] } | null;
  documentTypeLabel?: string | null;
  submittedAt?: string | null;
  /** What the service tells whoever reviews it. */
  note?: string | null;
  /** When the photos were removed, as all are after a while. */
  filesDeletedAt?: string | null;
  documents: { documentId: string; label: string; url: string }[];
  decisionReason?: string | null;
  events: {
    event_id: string;
    created_at: string;
    action: string;
    actor_type: string;
    /** None where the service did it by itself, as it deletes photos. */
    actor_id?: string | null;
    note?: string | null;
  }[];
}

export type IdentityDecision = 'APPROVE' | 'MORE_INFORMATION' | 'REJECT';

/** @param status None for those that wait for a decision. */
export const listIdentityChecks = (who: IdentityOwner, status: string) =>
  get<IdentityQueueAnswer>(withQuery(path`/operations/partners/${who}-identity`, { status }));

export const getIdentityCheck = (who: IdentityOwner, checkId: string) =>
  get<IdentityCheck>(path`/operations/partners/${who}-identity/${checkId}`);

export const startIdentityReview = (who: IdentityOwner, checkId: string) =>
  post<IdentityCheck>(
    path`/operations/partners/${who}-identity/${checkId}/start-review`,
    undefined,
    'same again',
  );

export const decideIdentity = (
  who: IdentityOwner,
  checkId: string,
  decision: IdentityDecision,
  reason: string,
  still: StillSo,
) =>
  post<IdentityCheck>(
    path`/operations/partners/${who}-identity/${checkId}/decide`,
    {
      decision,
      reason,
    },
    still,
  );
