/*
 * Builds small lists of late parcels and contradictory tracking records from the world's parcels,
 * and lets staff work through them. The lists are made once, at set-up, so a parcel that moves on
 * later doesn't change them. Delays and issues leave their list when resolved, after which their
 * id gives a 404. Milestone rules are separate: they are added or replaced, and nothing here
 * computes delays from them.
 */
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { writesNeed } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { allParcels } from '../../world/parcels';

const STEPS = [
  'AWAITING_PICKUP',
  'PICKUP_TO_PUDO',
  'AT_PUDO',
  'INTER_PUDO_TRANSIT',
  'OUT_FOR_DELIVERY',
  'AFTER_ATTEMPT',
  'RETRY',
  'RETURN_TO_MERCHANT',
];
const ON_THE_WAY = ['PICKED_UP', 'OUT_FOR_DELIVERY'];

/** Parcels that are later than they should be, and those whose records contradict each other. */
export const trackingIssues: Area = (app, world) => {
  // Both lists below are cut from this one, so they hold parcels that were picked up or out for
  // delivery at set-up.
  const parcels = allParcels(world).filter(({ parcel }) => ON_THE_WAY.includes(parcel.state));
  const delays = parcels.slice(0, 4).map(({ order, parcel }, place) => ({
    delay_id: `parcel-delay-${place + 1}`,
    order_id: order.order.order_id,
    package_id: parcel.fulfillment_group_id,
    step: parcel.state === 'PICKED_UP' ? 'PICKUP_TO_PUDO' : 'OUT_FOR_DELIVERY',
    reason_code: 'MISSED_MILESTONE',
    eta_earliest: null as string | null,
    eta_latest: null as string | null,
    note: null as string | null,
  }));
  // Takes the last two, while delays take the first four. With five parcels, the fourth therefore
  // appears in both lists. The first of the two gets DELIVERED_BEFORE_PICKUP, the second
  // SCANNED_IN_TWO_PLACES.
  const issues = parcels.slice(-2).map(({ order, parcel }, place) => ({
    issue_id: `tracking-issue-${place + 1}`,
    order_id: order.order.order_id,
    package_id: parcel.fulfillment_group_id,
    kind: place ? 'SCANNED_IN_TWO_PLACES' : 'DELIVERED_BEFORE_PICKUP',
    status: 'OPEN',
  }));
  const rules: Record<string, unknown>[] = [
    { step: 'AWAITING_PICKUP', expectedHours: 4, graceHours: 1, intermediateScans: false },
    { step: 'OUT_FOR_DELIVERY', expectedHours: 3, graceHours: 1, intermediateScans: false },
  ];
  writesNeed(app, 'RISK', [
    '/operations/package-delays',
    '/operations/tracking-milestone-rules',
    '/operations/tracking-issues',
  ]);

  app.get('/operations/package-delays', (c) => c.json({ delays }));

  app.patch('/operations/package-delays/:id', async (c) => {
    const place = delays.findIndex(({ delay_id }) => delay_id === c.req.param('id'));
    // An unknown id gives place -1, and delays[-1] is undefined, so it ends in the 404 before the
    // splice could use that index.
    const delay = delays[place] ?? refuse(404, 'This delay does not exist.');
    const sent = await bodyOf<Record<string, string> & { resolve: boolean }>(c);
    // The entry leaves the list but is still held here, so the answer shows it with the changes
    // below.
    if (sent.resolve) delays.splice(place, 1);
    // A field left out or sent as null keeps its old value; an empty string replaces it.
    delay.reason_code = sent.reasonCode ?? delay.reason_code;
    delay.eta_earliest = sent.etaEarliest ?? delay.eta_earliest;
    delay.eta_latest = sent.etaLatest ?? delay.eta_latest;
    delay.note = sent.note ?? delay.note;
    return c.json(delay);
  });

  app.get('/operations/tracking-milestone-rules', (c) => c.json({ rules }));

  app.put('/operations/tracking-milestone-rules', async (c) => {
    const rule = await bodyOf<Record<string, unknown>>(c);
    if (!STEPS.includes(String(rule.step))) return refuse(400, 'This step is not known.');
    // Step and both cities together identify a rule, and cities missing on both sides count as
    // equal. OUT_FOR_DELIVERY without cities replaces the rule above; with originCityId "kampala"
    // it is added beside it.
    const place = rules.findIndex((known) =>
      ['step', 'originCityId', 'destinationCityId'].every((part) => known[part] === rule[part]),
    );
    // The new rule takes the old one's place whole, so fields it leaves out are gone.
    if (place < 0) rules.push(rule);
    else rules[place] = rule;
    return c.json(rule);
  });

  const issueWith = (id: string) =>
    issues.find(({ issue_id }) => issue_id === id) ??
    refuse(404, 'This tracking issue does not exist.');

  app.get('/operations/tracking-issues', (c) => c.json({ issues }));

  app.get('/operations/tracking-issues/:id', (c) => {
    const issue = issueWith(c.req.param('id'));
    // The same two records serve each issue. Delivery is stamped 95 minutes ago and pickup 60, so
    // the parcel seems delivered before it was collected.
    return c.json({
      issue,
      records: [
        { event_id: `${issue.issue_id}-1`, status: 'DELIVERED', by: 'rider-2', at: timeAgo(95) },
        { event_id: `${issue.issue_id}-2`, status: 'PICKED_UP', by: 'rider-2', at: timeAgo(60) },
      ],
    });
  });

  app.post('/operations/tracking-issues/:id/resolve', async (c) => {
    const issue = issueWith(c.req.param('id'));
    const { action, resolution } = await bodyOf<{ action: string; resolution: string }>(c);
    // Investigating keeps the issue in the list and needs no text. Any other action closes it, and
    // that needs a resolution.
    if (action === 'investigate') issue.status = 'INVESTIGATING';
    else if (!resolution) return refuse(400, 'Say what was found.');
    else issues.splice(issues.indexOf(issue), 1);
    return c.json(issue);
  });
};
