import type { ButtonVariant } from '@vemora/ui';
import {
  changeLocationLifecycle,
  type LocationLifecycleChange,
  type LocationReview,
  type LocationSubmission,
  reviewLocationSubmission,
} from '../../../api/geography/geography';
import { orDash } from '../../../desk-kit/words';

type ReviewAction = LocationReview['decision'];
type LifecycleAction = LocationLifecycleChange['action'];

/** A decision as it was when its button was pressed. */
export interface LocationDecision {
  action: ReviewAction | LifecycleAction;
  id: string;
  name: string;
  /** Trimmed; may be empty. */
  note: string;
  /** The approved place that a merge keeps. */
  into?: { id: string; name: string };
}

interface Offered {
  action: LocationDecision['action'];
  label: string;
  variant: ButtonVariant;
  /** It needs a note. */
  explained?: true;
  into?: LocationDecision['into'];
}

const LIFECYCLE: (Offered & { from: LocationSubmission['lifecycle'][] })[] = [
  { action: 'PUBLISH', label: 'Publish', variant: 'primary', from: ['VERIFIED'] },
  {
    action: 'MARK_STALE',
    label: 'Mark stale',
    variant: 'secondary',
    explained: true,
    from: ['VERIFIED', 'PUBLISHED'],
  },
  {
    action: 'REVERIFY',
    label: 'Re-verify',
    variant: 'primary',
    from: ['REVERIFICATION_REQUIRED'],
  },
];

/** What can be decided about a place now. */
export function decisionsFor(place: LocationSubmission): Offered[] {
  if (place.review_status === 'APPROVED') {
    return LIFECYCLE.filter(({ from }) => from.includes(place.lifecycle));
  }
  if (place.review_status !== 'SUBMITTED') return [];
  return [
    { action: 'APPROVE', label: 'Approve', variant: 'primary' },
    { action: 'REJECT', label: 'Reject', variant: 'danger', explained: true },
    ...(place.possible_duplicates ?? []).map(
      ({ field_mapping_entry_id: id, name }): Offered => ({
        action: 'MERGE',
        label: `Merge into ${name}`,
        variant: 'secondary',
        explained: true,
        into: { id, name },
      }),
    ),
  ];
}

const isLifecycle = (action: LocationDecision['action']): action is LifecycleAction =>
  LIFECYCLE.some((one) => one.action === action);

export function sendDecision(
  { action, id, note, into }: LocationDecision,
  expectedVersion: number,
): Promise<unknown> {
  const given = note || undefined;
  return isLifecycle(action)
    ? changeLocationLifecycle(id, { action, reason: given, expectedVersion })
    : reviewLocationSubmission(id, {
        decision: action,
        note: given,
        mergeIntoId: into?.id,
        expectedVersion,
      });
}

export const doneWords = ({ action, name, into }: LocationDecision): string =>
  ({
    APPROVE: `${name} is approved.`,
    REJECT: `${name} is rejected.`,
    MERGE: `${name} is merged into ${orDash(into?.name)}.`,
    PUBLISH: `${name} is published.`,
    MARK_STALE: `${name} is marked stale.`,
    REVERIFY: `${name} is verified again.`,
  })[action];

export const failureOf = ({ action }: LocationDecision): string =>
  isLifecycle(action) ? 'The change was not saved.' : 'The review was not saved.';
