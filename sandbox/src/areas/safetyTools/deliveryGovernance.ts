/*
 * Keeps three separate lists for operations staff: restrictions on deliveries, secure locations
 * with their rules, and requests for help with a delivery. The lists are loaded once when the area
 * is set up, and the routes change them in place, so a later read shows the change. Reading needs
 * no module here, while changing restrictions or locations needs RISK and working on a request for
 * help needs SUPPORT.
 */
import type { DeliveryRestriction } from '../../../../operations-app/api/safetyTools/governance';
import { type Area, bodyOf } from '../../area';
import {
  DELIVERY_HELP,
  DELIVERY_RESTRICTIONS,
  HELP_OUTCOMES,
  PENDING_LOCATIONS,
  RESTRICTION_TYPES,
  SECURE_LOCATION_RULES,
} from '../../data/governance';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

/** Where deliveries are refused, the places that may take them in, and the customers who need help. */
export const deliveryGovernance: Area = (app) => {
  const restrictions = DELIVERY_RESTRICTIONS();
  const rules = SECURE_LOCATION_RULES();
  const pending = PENDING_LOCATIONS();
  const requests = DELIVERY_HELP();

  app.get('/operations/delivery-restrictions', (c) =>
    c.json({ restrictions, types: RESTRICTION_TYPES }),
  );
  // The number in force is the length of the list, since ending a restriction removes it; the
  // refused orders are a fixed 3.
  app.get('/operations/delivery-restrictions/analytics', (c) =>
    c.json({ in_force: restrictions.length, orders_refused_today: 3 }),
  );

  app.put('/operations/delivery-restrictions', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<{
      restrictionType: string;
      services: string[];
      scope: Record<string, unknown>;
      reasonCode: string;
      decision: string;
      expiresAt: string;
    }>(c);
    // The defaults let a missing decision or scope run into the 400s below instead of throwing.
    const { restrictionType = '', decision = '', reasonCode = '', scope = {} } = sent;
    if (!RESTRICTION_TYPES.includes(restrictionType)) return refuse(400, 'This type is not known.');
    if (!['INELIGIBLE', 'REQUIRES_REVIEW'].includes(decision)) {
      return refuse(400, 'Say INELIGIBLE or REQUIRES_REVIEW.');
    }
    // One key in the scope is enough; what it holds is not looked at.
    if (!Object.keys(scope).length) return refuse(400, 'Say where the restriction holds.');
    // The id takes the length of the list before the new entry: with 4 restrictions it ends in
    // new-4.
    const restriction: DeliveryRestriction = {
      restriction_id: `delivery-restriction-new-${restrictions.length}`,
      restriction_type: restrictionType,
      decision,
      services: sent.services ?? [],
      scope,
      reason_code: reasonCode,
      expires_at: sent.expiresAt,
    };
    restrictions.unshift(restriction);
    return c.json(restriction);
  });

  app.post('/operations/delivery-restrictions/:id/end', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const place = restrictions.findIndex(
      ({ restriction_id }) => restriction_id === c.req.param('id'),
    );
    // Needed before the splice, where -1 would remove the last restriction. Ending the same one
    // twice lands here as well.
    if (place < 0) return refuse(404, 'This restriction has ended.');
    restrictions.splice(place, 1);
    return c.json({});
  });

  app.get('/operations/secure-locations/rules', (c) => c.json(rules));
  app.get('/operations/secure-locations/pending', (c) => c.json(pending));

  app.put('/operations/secure-locations/rules', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<{ type: string; enabled: boolean }>(c);
    const rule =
      rules.find(({ type }) => type === sent.type) ?? refuse(404, 'This type is not known.');
    // Anything but a real true switches the rule off, also the text 'true' or a missing field.
    rule.enabled = sent.enabled === true;
    return c.json(rule);
  });

  app.post('/operations/secure-locations/:id/decide', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const place = pending.findIndex(({ location_id }) => location_id === c.req.param('id'));
    if (place < 0) return refuse(404, 'This location has been decided.');
    // A decided location leaves the list, so a second decision on it gets the 404 above.
    pending.splice(place, 1);
    return c.json({});
  });

  // Hands out the request itself and not a copy, so the step route below can change it in place.
  const requestWith = (id: string) =>
    requests.find(({ request_id }) => request_id === id) ??
    refuse(404, 'This request does not exist.');

  // Resolved requests drop out of the list but can still be read by their id.
  app.get('/operations/delivery-assistance', (c) =>
    c.json({
      requests: requests.filter(({ status }) => status !== 'RESOLVED'),
      outcomes: HELP_OUTCOMES,
    }),
  );
  // Must stand before the route with :id, which would otherwise take "analytics" for the id of a
  // request.
  app.get('/operations/delivery-assistance/analytics', (c) =>
    c.json({
      open: requests.filter(({ status }) => status !== 'RESOLVED').length,
      response_overdue: requests.filter((one) => one.response_overdue).length,
    }),
  );
  app.get('/operations/delivery-assistance/:id', (c) =>
    c.json({ ...requestWith(c.req.param('id')), outcomes: HELP_OUTCOMES }),
  );

  // One route for the four steps of a request. RESOLVED is final, and resolving needs an outcome
  // from the known list.
  app.post('/operations/delivery-assistance/:id/:step', async (c) => {
    moduleHoldersOnly(c.var.person, 'SUPPORT');
    const request = requestWith(c.req.param('id'));
    if (request.status === 'RESOLVED') return refuse(409, 'This request has been resolved.');
    const { status, outcome = '' } = await bodyOf<{ status: string; outcome: string }>(c);
    const step = c.req.param('step');
    if (step === 'resolve' && !HELP_OUTCOMES.includes(outcome)) {
      return refuse(400, 'This outcome is not known.');
    }
    // Looks the new status up by step: assign gives ASSIGNED, while the step called status takes
    // the one in the body. An unknown step, or a status step without a status, finds nothing and
    // is refused before the request changes.
    request.status =
      { assign: 'ASSIGNED', escalate: 'ESCALATED', status, resolve: 'RESOLVED' }[step] ??
      refuse(404, 'This step is not known.');
    // Each accepted step counts as a response, so the request leaves the overdue count.
    request.response_overdue = false;
    return c.json(request);
  });
};
