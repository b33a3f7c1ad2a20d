import type {
  ModerationCase,
  ModerationIncident,
  Resolution,
  RestrictionKind,
  RestrictionRequest,
} from '../../../api/messagingModeration/commerceProtection';
import { isGroupSubject, validRestrictionDuration } from '../../../desk-kit/trade/restrictions';
import { lowerCode } from '../../../desk-kit/words';
import { RESTRICTION_KIND_LABELS } from '../findings/restrictionWords';

/** In place of a person: everybody who works for the business. */
export const WHOLE_BUSINESS = 'MERCHANT';

export interface Restriction {
  kind: RestrictionKind;
  /** Days or hours, as typed. */
  duration: string;
  /** Of a business: `WHOLE_BUSINESS` or one of its workers. */
  who: string;
}

export type CaseDecision =
  | ({ action: 'restrict' } & Restriction)
  | { action: 'lift' }
  | { action: 'resolve'; decision: Resolution };

const isConfirmed = ({ review_outcome }: Pick<ModerationIncident, 'review_outcome'>) =>
  review_outcome === 'CONFIRMED';

/** What an urgent restriction rests on. */
export const seriousIncident = <
  Incident extends Pick<ModerationIncident, 'review_outcome' | 'serious'>,
>(
  incidents: readonly Incident[],
): Incident | undefined => incidents.find((one) => isConfirmed(one) && one.serious);

/** The workers of a business whose messages were found deliberate. */
export const confirmedPersons = (incidents: readonly ModerationIncident[]): string[] => [
  ...new Set(incidents.filter(isConfirmed).flatMap(({ sender_person_id: person }) => person || [])),
];

export const isEligible = (c: ModerationCase, kind: RestrictionKind): boolean =>
  kind === 'URGENT' ? seriousIncident(c.incidents) !== undefined : c.eligible[kind];

function mayRestrict(c: ModerationCase, { kind, duration, who }: Restriction): boolean {
  const known =
    !isGroupSubject(c.flag.subject_type) ||
    who === WHOLE_BUSINESS ||
    confirmedPersons(c.incidents).includes(who);
  return known && isEligible(c, kind) && validRestrictionDuration(kind, duration);
}

/** Whether a decision can be taken on the case as it stands. */
export function mayDecide(c: ModerationCase, decision: CaseDecision): boolean {
  switch (decision.action) {
    case 'restrict':
      return mayRestrict(c, decision);
    case 'lift':
      return !!c.active_restriction;
    case 'resolve':
      return (
        c.flag.status === 'OPEN' &&
        c.incidents.every(({ review_outcome }) => review_outcome !== 'PENDING')
      );
  }
}

/** What a decision on a case rests on. */
export const seenOf = (c: ModerationCase) => ({
  flagId: c.flag.flag_id,
  version: c.flag.version,
  status: c.flag.status,
  subjectType: c.flag.subject_type,
  restriction: c.active_restriction,
  confirmed: c.confirmed_last_90_days,
  findings: c.incidents.map(({ incident_id, reviewed_at, review_outcome, serious }) => ({
    incident_id,
    reviewed_at,
    review_outcome,
    serious,
  })),
});
export type SeenCase = ReturnType<typeof seenOf>;

/** What an order to restrict is made of, besides its reason. */
export function restrictionRequest(
  { version, subjectType, findings }: SeenCase,
  { kind, duration, who }: Restriction,
): Omit<RestrictionRequest, 'reason'> {
  const onePerson = isGroupSubject(subjectType) && who !== WHOLE_BUSINESS;
  return {
    kind,
    expectedVersion: version,
    ...(onePerson && { scope: 'PERSON', personId: who }),
    ...(kind === 'SENIOR' && { days: Number(duration) }),
    ...(kind === 'URGENT' && {
      hours: duration.trim() ? Number(duration) : 24,
      incidentId: seriousIncident(findings)?.incident_id,
    }),
  };
}

function whoWords(subjectType: string, who: string): string {
  if (!isGroupSubject(subjectType)) return 'this person';
  return who === WHOLE_BUSINESS ? 'the whole business or facility' : `staff member ${who}`;
}

export function decisionWords({ flag }: ModerationCase, decision: CaseDecision): string {
  switch (decision.action) {
    case 'restrict': {
      const kind = RESTRICTION_KIND_LABELS[decision.kind];
      const who = whoWords(flag.subject_type, decision.who);
      return `restrict messaging (${kind}) for ${who}. Orders, payments and support remain available.`;
    }
    case 'lift':
      return 'lift the current messaging restriction.';
    case 'resolve':
      return `close this case: ${lowerCode(decision.decision)}.`;
  }
}
