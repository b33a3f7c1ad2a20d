/*
 * Answers the identity review endpoints from checks built once out of seeds and kept in memory.
 * Both kinds of owner get the same queue, detail, start and decide routes, and PUDO partners also
 * a bulk decision. These routes narrow the list to what the person may see and then change the
 * kept objects themselves, so later answers show it. A check may be decided with or without a
 * started review, and only once.
 */
import type { BulkDecisionResult } from '../../../../operations-app/api/bulkReview';
import type {
  IdentityCheck,
  IdentityCheckSummary,
  IdentityOwner,
  IdentityQueueAnswer,
} from '../../../../operations-app/api/identity/identityReview';
import { HOUR, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { IDENTITY_CHECKS, type IdentitySeed } from '../../data/identityChecks';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';

const OWNERS: IdentityOwner[] = ['rider', 'pudo'];
const MODULES = { rider: 'DELIVERY_PARTNERS', pudo: 'PUDO_PARTNERS' } as const;
const WAITING = ['PENDING', 'UNDER_REVIEW'];
const PHOTOS = { face: 'Photo of the face', front: 'Card, front', back: 'Card, back' };

/**
 * Keyed by the decision a request sends. checkFrom also reads the table backwards, from status to
 * action, so no two entries may share a status.
 */
const DECISIONS: Record<string, { status: string; action: string }> = {
  APPROVE: { status: 'APPROVED', action: 'APPROVED' },
  REJECT: { status: 'REJECTED', action: 'REJECTED' },
  MORE_INFORMATION: {
    status: 'MORE_INFORMATION_REQUIRED',
    action: 'MORE_INFORMATION_REQUESTED',
  },
};

const FACE =
  '<circle cx="120" cy="78" r="34" fill="#8a5a3c"/><path fill="#3b6ea5" d="M55 180c0-90 130-90 130 0z"/>';
const PICTURES: Record<string, string> = {
  face: FACE,
  front: `<g transform="translate(12 48) scale(.5)">${FACE}</g><path stroke="#6b7280" stroke-width="7" d="M145 60h75M145 85h60M145 110h70M145 135h40"/>`,
  back: '<path fill="#374151" d="M0 30h240v32H0z"/><path stroke="#6b7280" stroke-width="6" d="M20 95h200M20 118h200M20 141h160"/>',
};

type Kept = IdentityCheck & { id: string; who: IdentityOwner; cityId: string };

/**
 * Builds a history that fits the status: PENDING has only the submission, UNDER_REVIEW adds the
 * start, and a status from DECISIONS also the decision. The place counts through the whole seed
 * list, not per owner, so pudo-check-2 may follow rider-check-1.
 */
function checkFrom(seed: IdentitySeed, place: number): Kept {
  const { who, name, city, ward, status, ago, vehicle = '', plate, points = [], reason } = seed;
  const event = (
    event_id: string,
    minutes: number,
    action: string,
    actor_type: string,
    actor_id: string,
  ) => ({
    event_id,
    created_at: timeAgo(minutes),
    action,
    actor_type,
    actor_id,
  });
  const decided = Object.values(DECISIONS).find((decision) => decision.status === status);
  const reviewer = who === 'rider' ? 'delivery-officer' : 'pudo-officer';
  const owner = who === 'rider' ? 'RIDER' : 'PUDO_PARTNER';
  // Times count back from now, so a smaller number is later: the review begins 20 minutes after
  // the submission. Files are deleted 720 hours after it, so a check sent 800 hours ago lost them
  // 80 hours ago.
  return {
    id: `${who}-check-${place + 1}`,
    who,
    cityId: city,
    status,
    ...(who === 'rider'
      ? { rider: { name, vehicleType: vehicle, plateNumber: plate, ward } }
      : { partner: { name, pudos: points.map((point) => ({ name: point, address: ward })) } }),
    documentTypeLabel: seed.document ?? 'National ID card',
    submittedAt: timeAgo(ago * HOUR),
    note: 'Compare the face with the card, and the name with the account. Opening the photos is recorded.',
    filesDeletedAt: seed.filesDeleted ? timeAgo((ago - 720) * HOUR) : null,
    documents: seed.filesDeleted
      ? []
      : Object.entries(PHOTOS).map(([photo, label]) => ({
          documentId: `${photo}-1`,
          label,
          url: `/sandbox/identity-photos/${photo}`,
        })),
    decisionReason: reason ?? null,
    events: [
      event('sent', ago * HOUR, 'SUBMITTED', owner, name),
      ...(status === 'PENDING'
        ? []
        : [event('begun', ago * HOUR - 20, 'REVIEW_STARTED', 'OPERATOR', reviewer)]),
      ...(decided ? [event('decided', ago * HOUR - 30, decided.action, 'OPERATOR', reviewer)] : []),
    ],
  };
}

const summaryOf = ({ id, status, submittedAt, rider, partner }: Kept): IdentityCheckSummary => ({
  verification_id: id,
  status,
  submitted_at: submittedAt,
  ...(rider && {
    rider: {
      name: rider.name,
      vehicle_type: rider.vehicleType,
      ward: rider.ward ? { name: rider.ward } : null,
    },
  }),
  ...(partner && { partner: { name: partner.name } }),
});

/** The identity photos of delivery partners and PUDO partners. */
export const identityReview: Area = (app) => {
  const checks = IDENTITY_CHECKS.map(checkFrom);

  const checksFor = (person: Person, who: IdentityOwner) => {
    moduleHoldersOnly(person, MODULES[who]);
    return checks.filter((check) => check.who === who && inAreaOf(person)(check));
  };
  // Appends, so the history runs from oldest to newest. The id comes from the length before the
  // push, so three events are followed by event-4.
  const record = (check: Kept, person: Person, action: string, note?: string) =>
    check.events.push({
      event_id: `event-${check.events.length + 1}`,
      created_at: timeAgo(0),
      action,
      actor_type: 'OPERATOR',
      actor_id: person.id,
      note,
    });
  // Refusals come before the first change, so a refused decision leaves the check as it was. This
  // relies on refuse not returning. A missing decision matches no key of DECISIONS and is refused.
  const decide = (check: Kept, person: Person, decision = '', reason = '') => {
    if (!WAITING.includes(check.status)) refuse(409, 'This identity was decided already.');
    const made = DECISIONS[decision] ?? refuse(400, 'Choose a decision.');
    demandReason(reason, 5);
    check.status = made.status;
    check.decisionReason = reason;
    record(check, person, made.action, reason);
  };

  // Beside the endpoints: a picture is asked for without the worker's sign-in.
  app.get('/sandbox/identity-photos/:photo', (c) =>
    c.body(
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 180"><path fill="#e5e7eb" d="M0 0h240v180H0z"/>${PICTURES[c.req.param('photo')] ?? ''}</svg>`,
      200,
      { 'Content-Type': 'image/svg+xml' },
    ),
  );

  for (const who of OWNERS) {
    const root = `/operations/partners/${who}-identity`;
    // Looks only among the checks this person may see for this owner, so one from another area or
    // owner gives the same 404 as an unknown id.
    const theOne = (person: Person, id: string) =>
      checksFor(person, who).find((check) => check.id === id) ??
      refuse(404, 'This identity check does not exist.');

    app.get(root, (c) => {
      const status = c.req.query('status');
      // The counts come from all visible checks and not from the filtered list, so they stay the
      // same whichever status is asked for. A status that no check has is missing from them rather
      // than zero.
      const all = checksFor(c.var.person, who);
      const wanted = status ? [status] : WAITING;
      return c.json<IdentityQueueAnswer>({
        verifications: all.filter((check) => wanted.includes(check.status)).map(summaryOf),
        counts: [...new Set(all.map((check) => check.status))].map((each) => ({
          status: each,
          count: all.filter((check) => check.status === each).length,
        })),
      });
    });

    app.get(`${root}/:id`, (c) => c.json<IdentityCheck>(theOne(c.var.person, c.req.param('id'))));

    app.post(`${root}/:id/start-review`, (c) => {
      const { person } = c.var;
      const check = theOne(person, c.req.param('id'));
      if (check.status !== 'PENDING') refuse(409, 'Somebody has started this review already.');
      check.status = 'UNDER_REVIEW';
      record(check, person, 'REVIEW_STARTED');
      return c.json<IdentityCheck>(check);
    });

    app.post(`${root}/:id/decide`, async (c) => {
      const { decision, reason } = await bodyOf<{ decision: string; reason: string }>(c);
      const check = theOne(c.var.person, c.req.param('id'));
      decide(check, c.var.person, decision, reason);
      return c.json<IdentityCheck>(check);
    });
  }

  app.post('/operations/bulk/pudo-identity', async (c) => {
    const { ids = [], input = {} } = await bodyOf<{
      ids: string[];
      input: { decision?: string; reason?: string };
    }>(c);
    const { person } = c.var;
    const mine = checksFor(person, 'pudo');
    // The checks are shared objects, so a repeated id meets the status set by its first decision:
    // a, a gives requested 2, succeeded 1, failed 1. An id that can't be decided fails in its own
    // row and the rest goes on. A bad decision or reason ends the whole request instead, and as
    // all ids share one input, this happens at the first waiting check, before anything has
    // changed.
    const results = ids.map((id) => {
      const check = mine.find((one) => one.id === id);
      if (!check || !WAITING.includes(check.status)) {
        return { id, ok: false, error: 'This was decided already.' };
      }
      decide(check, person, input.decision, input.reason);
      return { id, ok: true };
    });
    const succeeded = results.filter(({ ok }) => ok).length;
    return c.json<BulkDecisionResult>({
      requested: ids.length,
      succeeded,
      failed: ids.length - succeeded,
      results,
    });
  });
};
