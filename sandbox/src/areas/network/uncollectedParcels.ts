/*
 * Lets staff follow uncollected parcels and steer their return to the seller by hand. A case has
 * two halves: the seed from the world, which holds its state, and a detail record built once here,
 * which holds return legs, custody and refund. A return normally moves from assigning an agent,
 * through releasing the parcel to that agent, to recording the seller's receipt. The handlers
 * change both halves in place, and they make their checks before the first change, so a refused
 * request leaves the case as it was.
 */
import type {
  PudoCollectionDetail,
  PudoReturnLeg,
  UncollectedParcel,
} from '../../../../operations-app/api/network/uncollectedParcels';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { DELIVERY_PARTNERS } from '../../data/marketplace';
import type { PudoCollectionSeed } from '../../data/pudoCollections';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { assignmentOf, custodyEvent, parcelDetail } from '../../world/uncollectedParcels';

/**
 * These states are hidden from the list unless the request asks for a state by name.
 */
const OVER: readonly string[] = ['COLLECTED', 'REFUNDED'];

/** The parcels that nobody collected, and what staff do for them by hand. */
export const uncollectedParcels: Area = (app, { orders, pudoCollections }) => {
  // The details are built once and kept, because the handlers below write into them. Building them
  // on each request would lose the assignments and custody events recorded so far.
  const details = new Map(
    pudoCollections.map((seed) => [
      seed.id,
      parcelDetail(
        seed,
        orders.find(({ order }) => order.order_id === seed.orderId),
      ),
    ]),
  );

  const find = (id: string) => {
    const seed = pudoCollections.find((one) => one.id === id);
    const detail = details.get(id);
    return seed && detail ? { seed, detail } : refuse(404, 'This case does not exist.');
  };

  // Requests name only the leg, so the cases are searched for the one that owns it. Completed legs
  // are refused here, which spares assign and release a check of their own.
  function withLeg(legId: string) {
    for (const seed of pudoCollections) {
      const { detail } = find(seed.id);
      const leg = detail.returnLegs.find(({ return_leg_id }) => return_leg_id === legId);
      if (leg?.status === 'COMPLETED') return refuse(409, 'This leg is over.');
      if (leg) return { seed, detail, leg };
    }
    return refuse(404, 'This return leg does not exist.');
  }

  function exceptionsOf({ id, problem }: PudoCollectionSeed): string[] {
    // A leg that is PENDING although it has assignments was given to somebody and is open again. A
    // PENDING leg without assignments has not been offered yet and is no exception.
    const waits = details
      .get(id)
      ?.returnLegs.some(({ status, assignments }) => status === 'PENDING' && assignments.length);
    return [problem, waits && 'The agent declined', waits && 'Nobody carries it back yet'].filter(
      (text): text is string => Boolean(text),
    );
  }

  // A case is overdue from -1 days on; with 0 days left it is not. Without a deadline it is never
  // overdue, and deadline_at is null.
  const summary = (seed: PudoCollectionSeed): UncollectedParcel => ({
    case_id: seed.id,
    order_id: seed.orderId,
    state: seed.state,
    overdue: seed.daysLeft !== undefined && seed.daysLeft < 0,
    exceptions: exceptionsOf(seed),
    station_id: seed.stationId,
    deadline_at: seed.daysLeft === undefined ? null : timeAgo(-seed.daysLeft * DAY),
  });

  app.get('/operations/network/pudo-collections', (c) => {
    const { state, overdueOnly, exceptionsOnly, stationId } = c.req.query();
    return c.json(
      pudoCollections
        .filter((one) => (state ? one.state === state : !OVER.includes(one.state)))
        .map(summary)
        .filter(
          (one) =>
            (!overdueOnly || one.overdue) &&
            (!exceptionsOnly || one.exceptions.length > 0) &&
            (!stationId || one.station_id === stationId),
        ),
    );
  });

  app.get('/operations/network/pudo-collections/:id', (c) => {
    const { seed, detail } = find(c.req.param('id'));
    return c.json<PudoCollectionDetail>({ state: seed.state, ...detail });
  });

  const close = (leg: PudoReturnLeg, outcome: string, reason: string) => {
    // An assignment without an outcome is the one still running. If there is none, nothing is
    // written, so this can be called for a leg that nobody holds.
    const open = leg.assignments.find((one) => one.outcome === null);
    if (open) Object.assign(open, { outcome, outcome_reason: reason });
  };

  app.post('/operations/network/pudo-returns/:id/assign', async (c) => {
    const { agentId = '', reason = '' } = await bodyOf<{ agentId: string; reason: string }>(c);
    const { leg } = withLeg(c.req.param('id'));
    if (!Object.hasOwn(DELIVERY_PARTNERS, agentId)) {
      return refuse(404, `There is no agent "${agentId}".`);
    }
    demandReason(reason, 5);
    if (leg.assigned_agent_id === agentId) return refuse(409, 'This agent has the leg already.');
    // The old assignment is closed before the new one is added. In the other order, a leg without
    // a running assignment would have its new one closed straight away.
    close(leg, 'REASSIGNED', reason);
    // Assignments are numbered by their place in the list: after two earlier ones the new one gets
    // 3. Entries must therefore not be removed.
    leg.assignments.push(assignmentOf(leg.assignments.length + 1, 0, agentId, 'OPERATOR'));
    Object.assign(leg, { status: 'ASSIGNED', assigned_agent_id: agentId });
    return c.json({});
  });

  app.post('/operations/network/pudo-returns/:id/release', async (c) => {
    const { agentId = '', reason = '' } = await bodyOf<{ agentId: string; reason: string }>(c);
    const { seed, detail, leg } = withLeg(c.req.param('id'));
    // The caller says which agent they believe holds the leg, so a release from an outdated page
    // is refused after a reassignment.
    if (leg.assigned_agent_id !== agentId) return refuse(409, 'Somebody else has this leg by now.');
    const { custody } = detail;
    if (custody.current?.holder_id === agentId) return refuse(409, 'The agent has it already.');
    demandReason(reason, 5);
    // The custody events are a growing record, numbered by their place like the assignments. The
    // current holder is taken from the last one, so current has to be set after each push.
    custody.events.push(
      custodyEvent(custody.events.length + 1, 0, ['RIDER', agentId], 'OPERATOR_RECORD', [
        'OPERATOR',
        c.var.person.id,
      ]),
    );
    custody.current = custody.events.at(-1) ?? null;
    // The seller's receipt demands this state, so a parcel has to be released to an agent before
    // its receipt can be recorded.
    seed.state = 'RETURN_IN_PROGRESS';
    return c.json({});
  });

  app.post('/operations/network/pudo-collections/:id/seller-receipt', async (c) => {
    const { reason = '', evidence = '' } = await bodyOf<{ reason: string; evidence: string }>(c);
    const { seed, detail } = find(c.req.param('id'));
    if (seed.state !== 'RETURN_IN_PROGRESS') return refuse(409, 'This parcel is not on its way.');
    demandReason(reason, 10);
    demandReason(evidence, 5);
    // The receipt ends the whole return, so all legs are completed, whichever of them was under
    // way. The agent assigned at that moment is recorded as the one who completed the leg.
    for (const leg of detail.returnLegs) {
      close(leg, 'COMPLETED', reason);
      Object.assign(leg, {
        status: 'COMPLETED',
        completed_by_agent_id: leg.assigned_agent_id,
      });
    }
    const { custody, item_amount: amount } = detail;
    // The last leg ends at the seller, so its destination becomes the new holder.
    const merchantId = detail.returnLegs.at(-1)?.destination_id ?? '';
    custody.events.push(
      custodyEvent(custody.events.length + 1, 0, ['MERCHANT', merchantId], 'OPERATOR_RECORD', [
        'OPERATOR',
        c.var.person.id,
      ]),
    );
    custody.current = custody.events.at(-1) ?? null;
    detail.refund = { status: 'REQUESTED', amount };
    // The new state also stops a second receipt, and with it a second refund request, because the
    // check above no longer passes.
    seed.state = 'SELLER_RECEIVED';
    return c.json({});
  });
};
