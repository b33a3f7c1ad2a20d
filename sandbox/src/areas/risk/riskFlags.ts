/*
 * Lists risk signals as flags, adds newly found ones and takes a single decision on an open one.
 * It works on the same signals in the world as the risk desk, so a change made in either place
 * shows in both. Each route asks for the RISK module first.
 */
import type { RiskFlag } from '../../../../operations-app/api/risk/risk';
import type { Area } from '../../area';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import { newlyFound, type RiskSignal } from '../../world/riskSignals';

/**
 * The keys become the last part of the path, the values the new status: posting to dismiss gives
 * DISMISSED.
 */
const DECISIONS = { review: 'REVIEWED', dismiss: 'DISMISSED', confirm: 'CONFIRMED' };

const SUBJECTS = { CUSTOMER: 'CUSTOMER', MERCHANT: 'MERCHANT', RIDER: 'DELIVERY_PARTNER' };

const flagOf = (one: RiskSignal): RiskFlag => ({
  flag_id: one.id,
  pattern_type: one.pattern,
  status: one.status,
  subject_type: SUBJECTS[one.subject.kind],
  subject_id: one.subject.id,
  score: one.score,
  created_at: new Date(one.raisedAt).toISOString(),
  evidence_summary: one.evidence,
  reviewed_at: one.decidedAt,
});

/** The older view of the same signals. */
export const riskFlags: Area = (app, world) => {
  app.get('/operations/risk-flags', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    return c.json(
      world.riskSignals
        .filter(inAreaOf(c.var.person))
        .filter(({ status }) => status === c.req.query('status'))
        .map(flagOf),
    );
  });

  app.post('/operations/risk-flags/scan', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    // The newest signal goes first; the number passed on is the count before it is added.
    world.riskSignals.unshift(newlyFound(world.riskSignals.length));
    return c.json({ created: 1 });
  });

  for (const [decision, status] of Object.entries(DECISIONS)) {
    app.post(`/operations/risk-flags/:id/${decision}`, (c) => {
      moduleHoldersOnly(c.var.person, 'RISK');
      const one = world.riskSignals.find(({ id }) => id === c.req.param('id'));
      if (!one) return refuse(404, 'This flag does not exist.');
      // A flag in REVIEWED can't be decided here any more; the risk desk takes it further.
      if (one.status !== 'OPEN') return refuse(409, 'Somebody has decided this flag already.');
      Object.assign(one, { status, decidedAt: new Date().toISOString() });
      // Makes a risk desk request based on the earlier version fail as stale.
      one.version += 1;
      return c.json(flagOf(one));
    });
  }
};
