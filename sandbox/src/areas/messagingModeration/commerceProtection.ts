/*
 * Keeps cases of suspected trade outside the marketplace in memory and serves the desk that
 * decides them. caseFrom turns seeds into cases, and the handlers change those same objects in
 * place. A write to a case finds it, passes the checks of reviewed, tests its own conditions,
 * changes the records and ends with note, which raises the version and logs an event. Active
 * restrictions, eligibility and confirmed counts are worked out at each request, so they follow
 * earlier writes and the clock. A separate list of grants decides who may take the senior steps.
 */
import type {
  AppealOutcome,
  AppealStatus,
  CommerceModerationSummary,
  IncidentReview,
  MessagingRestriction,
  ModerationAppeal,
  ModerationAppealCase,
  ModerationAppealRow,
  ModerationCase,
  ModerationCaseRow,
  ModerationConfig,
  ModerationFlag,
  ModerationIncident,
  Resolution,
  RestrictionRequest,
  ScoreParameters,
  SenderHistory,
  TrustGrant,
  TrustRole,
} from '../../../../operations-app/api/messagingModeration/commerceProtection';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { COLLECTION_POINTS } from '../../data/collectionPoints';
import { PROTECTION_CASES, type ProtectionCaseSeed } from '../../data/commerceProtection';
import { CUSTOMERS, MERCHANTS } from '../../data/marketplace';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { orderIdOf } from '../../orderIdOf';
import { refuse } from '../../refusal';
import type { Order } from '../../world/orders';
import type { Person } from '../../world/people';

const BASE = '/operations/messaging-moderation';
const HOUR_MINUTES = 60;
const DAY_MINUTES = 24 * HOUR_MINUTES;

/**
 * The delivered mark feeds the low-confidence count in the history and the rows of the commerce
 * summary.
 */
interface Incident extends ModerationIncident {
  delivered: boolean;
}

/**
 * An appeal is aimed at one incident or at a restriction. Which of the two ids is set decides what
 * overturning it undoes.
 */
interface Appeal extends ModerationAppeal {
  created_at: string;
  incident_id: string | null;
  restriction_id: string | null;
}

interface Case {
  flag: ModerationFlag;
  subject: string;
  createdAt: string;
  incidents: Incident[];
  restrictions: MessagingRestriction[];
  appeals: Appeal[];
  events: SenderHistory['events'];
}

/**
 * A subject that is neither merchant nor customer is looked up as a collection point and named
 * after its operator.
 */
const nameOf = ({ type, id }: ProtectionCaseSeed['subject']): string => {
  if (type === 'MERCHANT') return MERCHANTS[id].name;
  return type === 'CUSTOMER' ? CUSTOMERS[id].name : COLLECTION_POINTS[id].operator;
};

/**
 * A negative age lies in the future: 24 hours become timeAgo(-1440).
 */
const inHours = (hours: number) => timeAgo(-hours * HOUR_MINUTES);
/**
 * Timestamps are compared as text here, which gives the order in time only while both sides have
 * the same ISO form.
 */
const isSince = (at: string, days: number) => at >= timeAgo(days * DAY_MINUTES);

/**
 * Builds one case with all times relative to now. Ids are made from the seed's id and the position
 * in its list, so reordering incidents or appeals in a seed renames them.
 */
function caseFrom(seed: ProtectionCaseSeed, orders: Order[]): Case {
  const { id, subject, status = 'OPEN', resolution, restriction } = seed;
  const incidents = seed.incidents.map((one, place): Incident => {
    const at = one.daysAgo * DAY_MINUTES;
    // The order's state is copied while the case is built, so the context keeps showing that state
    // if the order moves on later. Without a matching order the context holds null.
    const order = orders.find(({ order: { order_id } }) => order_id === orderIdOf(one.order ?? 0));
    // Messages around an incident start ten minutes before it and follow one minute apart: turn 0
    // is at + 10 minutes old, turn 1 is at + 9. A finding is dated halfway between the incident
    // and now, so an incident of 4 days ago was reviewed 2 days ago.
    return {
      incident_id: `${id}-incident-${place + 1}`,
      created_at: timeAgo(at),
      surface: one.surface,
      reasons: one.reasons,
      evidence_text: one.text ?? null,
      evidence_purged: one.text === undefined,
      context: {
        order: order ? { order_id: order.order.order_id, state: order.order.state } : null,
        messages: (one.around ?? []).map(([sender, body], turn) => ({
          sender,
          created_at: timeAgo(at + 10 - turn),
          body,
        })),
        review: one.rating ? { rating: one.rating, text: one.text } : null,
      },
      review_outcome: one.found?.outcome ?? 'PENDING',
      serious: one.found?.serious ?? false,
      reviewed_at: one.found ? timeAgo(at / 2) : null,
      reviewed_by: one.found ? 'risk-officer' : null,
      review_reason: one.found?.reason ?? null,
      sender_person_id: one.by ?? null,
      delivered: one.delivered ?? false,
    };
  });
  // Positive hours give a running restriction that began 90 minutes ago. Negative hours give one
  // that has run out, so its start moves back 12 days to stay ahead of an end such as -48 hours.
  const restrictions = restriction
    ? [
        {
          restriction_id: `${id}-restriction-1`,
          kind: restriction.kind,
          starts_at: timeAgo(restriction.hours > 0 ? 90 : 12 * DAY_MINUTES),
          expires_at: inHours(restriction.hours),
          reason: restriction.reason,
          applied_by: 'ceo',
        },
      ]
    : [];
  // Sorting the ISO texts puts the oldest incident first, and the case opens with it. A case
  // without incidents opens now.
  const openedAt = incidents.map(({ created_at }) => created_at).sort()[0] ?? timeAgo(0);
  // Each incident adds 2.5 to the score up to 10: three give 7.5 and also set prioritized, five
  // would give 12.5 and are cut to 10. An appeal that names no incident points to the seeded
  // restriction, if there is one.
  return {
    flag: {
      flag_id: id,
      version: 1,
      status,
      subject_type: subject.type,
      score: Math.min(10, 2.5 * incidents.length),
      prioritized: incidents.length > 2,
      escalated_at: seed.escalated ? timeAgo(DAY_MINUTES / 2) : null,
      escalation_reason: seed.escalated ?? null,
      reviewed_at: resolution ? timeAgo(10 * DAY_MINUTES) : null,
      reviewing_operator_id: resolution ? 'risk-officer' : null,
      resolution: resolution?.decision ?? null,
      resolution_reason: resolution?.reason ?? null,
    },
    subject: nameOf(subject),
    createdAt: openedAt,
    incidents,
    restrictions,
    appeals: (seed.appeals ?? []).map((one, place) => ({
      appeal_id: `${id}-appeal-${place + 1}`,
      subject_label: nameOf(subject),
      status: one.status ?? 'OPEN',
      statement: one.statement,
      created_at: timeAgo(45),
      incident_id:
        one.incident === undefined ? null : (incidents[one.incident]?.incident_id ?? null),
      restriction_id: one.incident === undefined ? (restrictions[0]?.restriction_id ?? null) : null,
      decided_at: one.reason ? timeAgo(30) : null,
      decided_by: one.reason ? 'ceo' : null,
      decision_reason: one.reason ?? null,
    })),
    events: [
      { event_id: `${id}-event-1`, created_at: openedAt, kind: 'CASE_OPENED', operator_id: null },
    ],
  };
}

/**
 * Expiry is tested against the clock at every call, so a restriction ends without a timer or a
 * change to its record. Lifted ones are passed over even if their end is still ahead.
 */
const activeRestriction = ({ restrictions }: Case) =>
  restrictions.find(
    ({ lifted_at, expires_at }) => !lifted_at && expires_at > new Date().toISOString(),
  ) ?? null;

/**
 * The 90 days run from when the incident happened, not from when it was reviewed. An old incident
 * confirmed today therefore does not count.
 */
const confirmedIn = ({ incidents }: Case) =>
  incidents.filter(
    ({ review_outcome, created_at }) => review_outcome === 'CONFIRMED' && isSince(created_at, 90),
  );

/**
 * Longer restrictions need more confirmed findings. With three, HOURS_24 and DAYS_7 are open and
 * SENIOR is not.
 */
const eligibleIn = (one: Case): ModerationCase['eligible'] => {
  const { length } = confirmedIn(one);
  return { HOURS_24: length >= 2, DAYS_7: length >= 3, SENIOR: length >= 4 };
};

const historyOf = (one: Case): SenderHistory => ({
  flags: [one.flag.flag_id],
  restrictions: one.restrictions,
  appeals: one.appeals.map(({ appeal_id }) => appeal_id),
  low_confidence_signals: one.incidents.filter(({ delivered }) => delivered).length,
  events: one.events,
});

/** Suspected trade outside the marketplace: cases, findings, restrictions, appeals and who decides them. */
export const commerceProtection: Area = (app, world) => {
  const cases = PROTECTION_CASES.map((seed) => caseFrom(seed, world.orders));
  // Revoking puts a new array in this variable, so handlers must read it at each request and keep
  // no copy. Of the three starting grants, only the one for ceo passes seniorsOnly.
  let grants: TrustGrant[] = (
    [
      ['ceo', 'SENIOR_TRUST_REVIEWER'],
      ['risk-officer', 'MESSAGING_REVIEWER'],
      ['country-ceo', 'CONTENT_REVIEWER'],
    ] as const
  ).map(([operator_id, role], place) => ({
    grant_id: `trust-${place + 1}`,
    operator_id,
    role,
    granted_at: timeAgo((place + 20) * DAY_MINUTES),
  }));
  // The PUT handler changes current only; enforcement and retention stay as written here.
  const config: ModerationConfig = {
    current: {
      scoreStart: 2.5,
      scoreStep: 1.5,
      scoreCap: 10,
      scoreWindowDays: 30,
      priorityAttempts: 3,
      evidenceRetentionDays: 180,
    },
    enforcement: { confirmedWindowDays: 90, urgentMaxHours: 72, seniorMaxDays: 30 },
    retention: { legalReview: 'Legal looks at this period once a year.' },
  };

  // Registered ahead of the routes so that the check runs before their handlers.
  app.use(`${BASE}/*`, async (c, next) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    await next();
  });

  // Call this after a change has succeeded. The higher version makes decisions based on an earlier
  // view fail in reviewed.
  const note = (one: Case, kind: string, by: Person, reason = '') => {
    one.flag.version += 1;
    // The id uses the length before the insert: with one event stored, the new one ends in
    // event-2. Newest events come first.
    one.events.unshift({
      event_id: `${one.flag.flag_id}-event-${one.events.length + 1}`,
      created_at: new Date().toISOString(),
      kind,
      operator_id: by.id,
      reason,
    });
  };
  const seniorsOnly = (person: Person) => {
    const isSenior = grants.some(
      ({ operator_id, role }) => operator_id === person.id && role === 'SENIOR_TRUST_REVIEWER',
    );
    // The result is not returned, so callers rely on refuse to throw and end the request here.
    if (!isSenior) refuse(403, 'Only a senior trust reviewer can do this.');
  };
  // Taking a test instead of an id lets handlers find a case through its flag, an incident, a
  // restriction or an appeal, with the same 404 when nothing fits.
  const caseWith = (has: (one: Case) => boolean) =>
    cases.find(has) ?? refuse(404, 'This case does not exist.');
  const caseFor = (id: string) => caseWith(({ flag }) => flag.flag_id === id);
  /** What every decision needs, and the version where it names one. */
  const reviewed = (one: Case, reason = '', version = one.flag.version) => {
    demandReason(reason, 3);
    // A caller that sends no version is compared with the current one and passes. If a page was
    // loaded at version 1 and another decision made it 2, sending 1 is refused.
    if (version !== one.flag.version) refuse(409, 'This case changed meanwhile. Look at it again.');
  };
  // The restriction stays in the list for the history; setting lifted_at is what makes
  // activeRestriction skip it.
  const lift = (restriction: MessagingRestriction, by: string, reason: string) =>
    Object.assign(restriction, {
      lifted_at: new Date().toISOString(),
      lifted_by: by,
      lift_reason: reason,
    });

  // The highest score comes first. Sorting works on the filtered and mapped copy, so the order of
  // cases itself does not change.
  app.get(`${BASE}/flags`, (c) =>
    c.json<ModerationCaseRow[]>(
      cases
        .filter(({ flag }) => flag.status === c.req.query('status'))
        .map((one) => ({
          flag_id: one.flag.flag_id,
          subject_label: one.subject,
          escalated: Boolean(one.flag.escalated_at),
          prioritized: one.flag.prioritized,
          restricted_until: activeRestriction(one)?.expires_at ?? null,
          score: one.flag.score,
          attempt_count: one.incidents.length,
          pending_incidents: one.incidents.filter(
            ({ review_outcome }) => review_outcome === 'PENDING',
          ).length,
          created_at: one.createdAt,
        }))
        .sort((one, other) => other.score - one.score),
    ),
  );

  app.get(`${BASE}/flags/:id`, (c) => {
    const one = caseFor(c.req.param('id'));
    return c.json<ModerationCase>({
      flag: one.flag,
      subject_label: one.subject,
      incidents: one.incidents,
      active_restriction: activeRestriction(one),
      eligible: eligibleIn(one),
      detected_last_30_days: one.incidents.filter(({ created_at }) => isSince(created_at, 30))
        .length,
      confirmed_last_90_days: confirmedIn(one).length,
      history: historyOf(one),
    });
  });

  app.post(`${BASE}/incidents/:id/review`, async (c) => {
    const sent = await bodyOf<IncidentReview>(c);
    const id = c.req.param('id');
    const one = caseWith(({ incidents }) =>
      incidents.some(({ incident_id }) => incident_id === id),
    );
    // The cast holds because caseWith has just matched this case by the same incident id.
    const incident = one.incidents.find(({ incident_id }) => incident_id === id) as Incident;
    reviewed(one, sent.reason);
    // This replaces the version check for findings, so work on another incident of the case does
    // not block this one. The time is compared too, because a second review may have set the same
    // outcome again.
    if (
      sent.expectedOutcome !== incident.review_outcome ||
      sent.expectedReviewedAt !== incident.reviewed_at
    ) {
      return refuse(409, 'Somebody else has reviewed this message meanwhile.');
    }
    Object.assign(incident, {
      review_outcome: sent.outcome,
      serious: sent.serious,
      reviewed_at: new Date().toISOString(),
      reviewed_by: c.var.person.id,
      review_reason: sent.reason,
    });
    note(one, `FINDING_${sent.outcome}`, c.var.person, sent.reason);
    return c.json({});
  });

  app.post(`${BASE}/flags/:id/restrictions`, async (c) => {
    const one = caseFor(c.req.param('id'));
    const { kind = 'HOURS_24', reason = '', ...sent } = await bodyOf<RestrictionRequest>(c);
    reviewed(one, reason, sent.expectedVersion);
    // These two kinds need a senior reviewer, checked before anything about the case's
    // restrictions or findings is told.
    if (kind === 'SENIOR' || kind === 'URGENT') seniorsOnly(c.var.person);
    if (activeRestriction(one)) return refuse(409, 'Messaging is restricted already.');
    // URGENT needs no confirmed findings; the other kinds must meet their threshold in eligibleIn.
    if (kind !== 'URGENT' && !eligibleIn(one)[kind]) {
      return refuse(409, 'There are too few confirmed findings for this.');
    }
    // All kinds are brought to hours: DAYS_7 is 168, SENIOR with 10 days is 240. URGENT takes the
    // hours sent, or 24 below when none came.
    const hours = { HOURS_24: 24, DAYS_7: 168, SENIOR: (sent.days ?? 0) * 24, URGENT: sent.hours };
    one.restrictions.unshift({
      restriction_id: `${one.flag.flag_id}-restriction-${one.restrictions.length + 1}`,
      kind,
      starts_at: new Date().toISOString(),
      expires_at: inHours(hours[kind] ?? 24),
      reason,
      applied_by: c.var.person.id,
    });
    note(one, 'RESTRICTION_APPLIED', c.var.person, reason);
    return c.json({});
  });

  app.post(`${BASE}/restrictions/:id/lift`, async (c) => {
    const { reason = '' } = await bodyOf<{ reason: string }>(c);
    const id = c.req.param('id');
    // Only the active restriction of a case matches, so an id that has expired or was lifted
    // before ends in the 404.
    const one = caseWith((each) => activeRestriction(each)?.restriction_id === id);
    reviewed(one, reason);
    lift(activeRestriction(one) as MessagingRestriction, c.var.person.id, reason);
    note(one, 'RESTRICTION_LIFTED', c.var.person, reason);
    return c.json({});
  });

  app.post(`${BASE}/flags/:id/resolve`, async (c) => {
    const one = caseFor(c.req.param('id'));
    const { decision, reason, expectedVersion } = await bodyOf<{
      decision: Resolution;
      reason: string;
      expectedVersion: number;
    }>(c);
    reviewed(one, reason, expectedVersion);
    if (one.flag.status !== 'OPEN') return refuse(409, 'This case is closed already.');
    // MISTAKEN closes the case as DISMISSED and RESTRICTED as CONFIRMED; other decisions fall back
    // to REVIEWED.
    const closed = { MISTAKEN: 'DISMISSED', RESTRICTED: 'CONFIRMED' } as const;
    Object.assign(one.flag, {
      status: (closed as Record<string, string>)[decision ?? ''] ?? 'REVIEWED',
      reviewed_at: new Date().toISOString(),
      reviewing_operator_id: c.var.person.id,
      resolution: decision,
      resolution_reason: reason,
    });
    note(one, 'CASE_RESOLVED', c.var.person, reason);
    return c.json({});
  });

  // Gathers what an appeal is about, for both the detail view and the decision, so the reviewer
  // sees the same incidents that overturning would change.
  const withAppeal = (id: string) => {
    const one = caseWith(({ appeals }) => appeals.some(({ appeal_id }) => appeal_id === id));
    const appeal = one.appeals.find(({ appeal_id }) => appeal_id === id) as Appeal;
    const restriction = one.restrictions.find(
      ({ restriction_id }) => restriction_id === appeal.restriction_id,
    );
    // An appeal that names no incident brings in all incidents of the case.
    const incidents = one.incidents.filter(
      ({ incident_id }) => !appeal.incident_id || incident_id === appeal.incident_id,
    );
    return { one, appeal, restriction: restriction ?? null, incidents };
  };

  app.get(`${BASE}/appeals`, (c) => {
    const status = c.req.query('status') as AppealStatus;
    return c.json<ModerationAppealRow[]>(
      cases.flatMap(({ subject, appeals }) =>
        appeals
          .filter((appeal) => appeal.status === status)
          .map(({ appeal_id, incident_id, created_at }) => ({
            appeal_id,
            subject_label: subject,
            incident_id,
            created_at,
          })),
      ),
    );
  });

  app.get(`${BASE}/appeals/:id`, (c) => {
    // Leaves the internal case out of the answer; appeal, restriction and incidents remain in
    // shown.
    const { one, ...shown } = withAppeal(c.req.param('id'));
    return c.json<ModerationAppealCase>({
      ...shown,
      confirmed_last_90_days: confirmedIn(one).length,
      history: historyOf(one),
    });
  });

  app.post(`${BASE}/appeals/:id/decide`, async (c) => {
    const { outcome, reason = '' } = await bodyOf<{ outcome: AppealOutcome; reason: string }>(c);
    const { one, appeal, restriction, incidents } = withAppeal(c.req.param('id'));
    reviewed(one, reason);
    if (appeal.status !== 'OPEN') return refuse(409, 'This appeal is decided already.');
    Object.assign(appeal, {
      status: outcome,
      decided_at: new Date().toISOString(),
      decided_by: c.var.person.id,
      decision_reason: reason,
    });
    if (outcome === 'OVERTURNED') {
      // With a restriction under appeal, only that is lifted and the findings stand. Otherwise the
      // incident becomes MISTAKEN and no longer counts in confirmedIn, which can close a longer
      // restriction: three confirmed become two, and DAYS_7 is no longer eligible.
      if (restriction) lift(restriction, c.var.person.id, reason);
      else for (const incident of incidents) incident.review_outcome = 'MISTAKEN';
    }
    note(one, `APPEAL_${outcome}`, c.var.person, reason);
    return c.json({});
  });

  app.get(`${BASE}/commerce-summary`, (c) => {
    const days = Number(c.req.query('days'));
    const found = cases
      .flatMap(({ incidents }) => incidents)
      .filter(({ created_at }) => isSince(created_at, days));
    // Rows are not grouped: each incident gives one row with count 1, so the counts add up to
    // total.
    return c.json<CommerceModerationSummary>({
      since: timeAgo(days * DAY_MINUTES),
      total: found.length,
      rows: found.map(({ surface, delivered, review_outcome }) => ({
        surface,
        delivered,
        review_outcome,
        count: 1,
      })),
    });
  });

  app.get(`${BASE}/config`, (c) => c.json(config));
  app.put(`${BASE}/config`, async (c) => {
    seniorsOnly(c.var.person);
    // The reason is split off because the assignment below would otherwise store it among the
    // score parameters. Parameters not sent keep their values.
    const { reason: _, ...parameters } = await bodyOf<ScoreParameters & { reason: string }>(c);
    Object.assign(config.current, parameters);
    return c.json({});
  });

  app.get(`${BASE}/trust-roles`, (c) => c.json(grants));
  app.post(`${BASE}/trust-roles`, async (c) => {
    seniorsOnly(c.var.person);
    const { operatorId = '', role = 'MESSAGING_REVIEWER' } = await bodyOf<{
      operatorId: string;
      role: TrustRole;
    }>(c);
    if (!world.person(operatorId)) return refuse(404, 'No worker has this operator id.');
    // The id comes from the clock because the list can shrink. After trust-1 is revoked two grants
    // remain, and numbering by length would give trust-3 a second time.
    grants.push({
      grant_id: `trust-${Date.now()}`,
      operator_id: operatorId,
      role,
      granted_at: new Date().toISOString(),
    });
    return c.json({});
  });
  app.post(`${BASE}/trust-roles/:id/revoke`, (c) => {
    seniorsOnly(c.var.person);
    // An unknown id removes nothing and is answered like a successful revoke.
    grants = grants.filter(({ grant_id }) => grant_id !== c.req.param('id'));
    return c.json({});
  });
};
