/*
 * Keeps the professionals of one market in memory and lets an operator decide on them, their
 * credentials and the reviews of their work. The seeds are turned into records once per market,
 * and the routes then change these records in place, so decisions last as long as the process.
 * Decisions on partners and credentials also go through one helper that writes them into the
 * partner's history. The caller gets back a function that counts the applications still waiting.
 */
import { randomUUID } from 'node:crypto';
import type { Hono } from 'hono';
import type {
  ProfessionalPartner,
  ProfessionalPartnerDetail,
} from '../../../../operations-app/api/assets/assetPartners';
import type { AssetVertical } from '../../../../operations-app/api/merchants/merchantTools';
import { DAY, timeAgo } from '../../ago';
import { type Asking, bodyOf } from '../../area';
import { PROFESSIONALS } from '../../data/assets';
import { CITIES } from '../../data/places';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

/**
 * The row is what the list shows, and the rest is the detail page. The state is in partner and not
 * in the row, so the list has to filter by partner.state.
 */
type Kept = ProfessionalPartnerDetail & { row: ProfessionalPartner };

const keptOf = (vertical: AssetVertical): Kept[] =>
  PROFESSIONALS[vertical].map(
    ({ name, profession, state, city, credentials, complaint, rated }, place) => {
      // The market is part of the id, and ids of credentials and bookings start with it. The first
      // professional for MOTORS is motors-professional-1, and its first credential is
      // motors-professional-1-credential-1.
      const id = `${vertical.toLowerCase()}-professional-${place + 1}`;
      // Later places are older: the first was created two days ago, the second three.
      const created_at = timeAgo(DAY * (place + 2));
      // Two credentials or more give 100 percent and mark the papers as done; fewer give 75. Both
      // are worked out here once, so a later review of a credential does not move them.
      return {
        row: {
          partner_id: id,
          business_name: name,
          professionLabel: profession,
          account_type: 'BUSINESS',
          service_districts: [CITIES[city].name],
          checklist: { completionPercent: credentials.length > 1 ? 100 : 75 },
          credentialSummary: credentials,
          submitted_at: created_at,
          created_at,
        },
        partner: {
          partner_id: id,
          business_name: name,
          state,
          account_id: `account-${id}`,
          account_type: 'BUSINESS',
          business_registration_no: `8002000${place}417`,
          contact_phone: `+25677230000${place + 1}`,
          qualifications: credentials.join(', '),
          specialisations: ['PRE_PURCHASE'],
          services: [{ name: `${profession}: one visit` }],
          bookings: rated
            ? [
                { booking_id: `${id}-booking-1`, rating: 5, review: 'Very thorough.' },
                { booking_id: `${id}-booking-2`, rating: 1, review: 'Call me on 0772 000 000!' },
              ]
            : [],
        },
        professionLabel: profession,
        checklist: {
          items: [
            { key: 'phone', label: 'Phone checked', done: true, required: true },
            { key: 'papers', label: 'Two documents', done: credentials.length > 1, required: true },
            { key: 'photo', label: 'Photo of the office', done: false, required: false },
          ],
        },
        credentials: credentials.map((title, number) => ({
          credentialId: `${id}-credential-${number + 1}`,
          title,
          kind: 'PROFESSIONAL_CERTIFICATE',
          issuer: 'Uganda Business Institute',
          numberMasked: '•••• 27',
          statusLabel: state === 'APPROVED' ? 'Verified' : 'Waiting for review',
        })),
        cases: complaint
          ? [{ case_id: `${id}-case`, created_at, state: 'OPEN', description: complaint }]
          : [],
        events: [],
      };
    },
  );

/**
 * Puts the newest event first by building a new array in front of the old one. The callers change
 * the state themselves and pass the action as it was sent.
 */
function note(kept: Kept, entity_type: string, action: string, person: Person, text?: string) {
  kept.events = [
    {
      event_id: randomUUID(),
      created_at: timeAgo(0),
      entity_type,
      action,
      actor_type: 'OPERATOR',
      actor_id: person.name,
      details: { note: text },
    },
    ...(kept.events ?? []),
  ];
}

/** Professionals whom the customers of a market book. */
export function assetProfessionals(app: Hono<Asking>, vertical: AssetVertical, base: string) {
  const all = keptOf(vertical);

  app.get(`${base}/partners`, (c) =>
    c.json({
      partners: all
        .filter(({ partner }) => partner.state === c.req.query('state'))
        .map(({ row }) => row),
    }),
  );
  app.get(`${base}/partners/:id`, (c) => {
    const kept = all.find(({ row }) => row.partner_id === c.req.param('id'));
    if (!kept) return refuse(404, 'This partner does not exist.');
    // The row repeats what the detail has and serves the list, so it is left out of the answer.
    const { row: _, ...detail } = kept;
    return c.json(detail);
  });
  app.post(`${base}/partners/:id`, async (c) => {
    const sent = await bodyOf<{ decision: string; note: string }>(c);
    const kept = all.find(({ row }) => row.partner_id === c.req.param('id'));
    if (!kept) return refuse(404, 'This partner does not exist.');
    // The reason is checked before the state is touched, so a refused decision leaves neither a
    // new state nor an event.
    if (!sent.note?.trim()) refuse(400, 'Write a reason first.');
    const { decision = 'UNDER_REVIEW' } = sent;
    // REINSTATED is a decision and not a state: the partner becomes APPROVED, while the history
    // keeps REINSTATED. Other decisions become the state as they are.
    kept.partner.state = decision === 'REINSTATED' ? 'APPROVED' : decision;
    note(kept, 'PARTNER', decision, c.var.person, sent.note);
    return c.json({});
  });
  app.get(`${base}/partner-credentials/:id/open`, (c) =>
    c.json({ url: `/files/${c.req.param('id')}.svg` }),
  );
  app.post(`${base}/partner-credentials/:id`, async (c) => {
    const sent = await bodyOf<{ decision: string; note: string }>(c);
    // A credential is not indexed by its id, so the partners are searched one by one. The id holds
    // that of its partner, so one partner at most matches.
    for (const kept of all) {
      const found = kept.credentials?.find(
        ({ credentialId }) => credentialId === c.req.param('id'),
      );
      if (!found) continue;
      // Whatever is not VERIFIED counts as a rejection.
      found.statusLabel = sent.decision === 'VERIFIED' ? 'Verified' : 'Rejected';
      found.reviewNote = sent.note;
      note(kept, 'CREDENTIAL', sent.decision ?? '', c.var.person, sent.note);
    }
    return c.json({});
  });
  app.post(`${base}/partner-reviews/:id/hide`, async (c) => {
    const { reason } = await bodyOf<{ reason: string }>(c);
    if (!reason?.trim()) refuse(400, 'Write a reason first.');
    for (const { partner } of all) {
      const found = partner.bookings?.find(({ booking_id }) => booking_id === c.req.param('id'));
      // The rating and the text stay in the booking; the two added fields mark the review as
      // hidden.
      if (found)
        Object.assign(found, { review_hidden_at: timeAgo(0), review_hidden_reason: reason });
    }
    return c.json({});
  });
  // A function and not a number, so that the count follows the decisions made since the start.
  return { waiting: () => all.filter(({ partner }) => partner.state === 'SUBMITTED').length };
}
