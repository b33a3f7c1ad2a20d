/*
 * Answers requests about the due times of support cases and the rules that act when one opens, all
 * from lists held in memory. Each app gets its own copies of the starting timers and rules, and
 * the handlers change those copies directly. Every changing route calls moduleHoldersOnly before
 * it touches a list. The preview route counts which of the shared supportCases a rule would match,
 * without acting on them or recording a run.
 */
import type {
  AutomationRule,
  NewAutomationRule,
  NewSlaPolicy,
  SlaPolicies,
} from '../../../../operations-app/api/policy/supportRules';
import { type Area, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const NOT_SET = 'No timer is set: support cases have no due time.';
const CASES_TESTED = 50;
const PRIORITIES = ['LOW', 'NORMAL', 'HIGH', 'URGENT'];

const TIMERS: SlaPolicies['active'] = [
  {
    support_sla_policy_id: 'timer-1',
    category: null,
    priority: 'URGENT',
    first_response_minutes: 10,
    resolution_minutes: 120,
  },
  {
    support_sla_policy_id: 'timer-2',
    category: 'Payment',
    priority: null,
    first_response_minutes: 30,
    resolution_minutes: null,
  },
];

const RULES: AutomationRule[] = [
  {
    rule_id: 'automation-1',
    name: 'Payment troubles to finance',
    enabled: true,
    mode: 'ACTIVE',
    version: 4,
    conditions: { category: 'Payment', priority: 'URGENT' },
    action: 'ALERT',
    action_params: { operator_id: 'finance-officer' },
    runs: [{ outcome: 'ALERTED' }, { outcome: 'ALERTED' }],
  },
  {
    rule_id: 'automation-2',
    name: 'Mark late deliveries',
    enabled: true,
    mode: 'PREVIEW',
    version: 2,
    conditions: { category: 'Delivery' },
    action: 'TAG',
    action_params: { tag: 'late' },
    runs: [{ outcome: 'PREVIEWED' }],
  },
];

/**
 * Null or a missing value means no limit and stays null. '30' gives 30, while '', '0' and 'abc'
 * are refused, as none of them turns into a number above 0.
 */
const minutesIn = (text: string | null = null): number | null => {
  if (text === null) return null;
  return Number(text) > 0
    ? Number(text)
    : refuse(400, 'Give the minutes as a whole number above 0.');
};

/** When support cases are due, and what is done by itself when one opens. */
export const supportRules: Area = (app, { supportCases }) => {
  // The handlers add, remove and edit entries, so they work on copies and TIMERS and RULES keep
  // their starting values. The copies are shallow: conditions and runs are still shared with
  // RULES, so replace them rather than change them in place.
  const timers = TIMERS.map((timer) => ({ ...timer }));
  const rules = RULES.map((rule) => ({ ...rule }));
  const ruleWith = (id: string) =>
    rules.find(({ rule_id }) => rule_id === id) ?? refuse(404, 'This automation does not exist.');
  // Removes the first match and tells whether there was one. The check on place matters: findIndex
  // gives -1 for no match, and splice(-1, 1) would remove the last timer.
  const endTimer = (ended: (timer: SlaPolicies['active'][number]) => boolean) => {
    const place = timers.findIndex(ended);
    if (place >= 0) timers.splice(place, 1);
    return place >= 0;
  };

  app.get('/operations/support-sla-policies', (c) =>
    c.json<SlaPolicies>({ active: timers, when_not_set: NOT_SET }),
  );

  app.post('/operations/support-sla-policies', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = await bodyOf<NewSlaPolicy>(c);
    // Missing fields become null here because stored timers use null, and the strict comparison
    // below would not match undefined with it.
    const { category = null, priority = null } = sent;
    demandReason(sent.reason, 5);
    // Built before the old timer is removed, so that refused minutes leave the old one in force.
    const timer = {
      support_sla_policy_id: `timer-${Date.now()}`,
      category,
      priority,
      first_response_minutes: minutesIn(sent.first_response_minutes),
      resolution_minutes: minutesIn(sent.resolution_minutes),
    };
    // Keeps one timer for each pair of category and priority. Sending 'Payment' without a priority
    // replaces timer-2; if no timer has the pair, the new one is simply added.
    endTimer((one) => one.category === category && one.priority === priority);
    timers.push(timer);
    return c.json(timer);
  });

  app.post('/operations/support-sla-policies/:id/end', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    demandReason((await bodyOf<{ reason: string }>(c)).reason, 5);
    // An id that was never used gets the same 409 as an ended timer, since ended ones leave no
    // trace in the list.
    const ended = endTimer((one) => one.support_sla_policy_id === c.req.param('id'));
    return ended ? c.json({}) : refuse(409, 'This timer has ended already.');
  });

  app.get('/operations/automation-rules', (c) => c.json(rules));

  app.post('/operations/automation-rules', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = (await bodyOf(c)) as NewAutomationRule;
    const { name, conditions, action, action_params } = sent;
    // A rule may leave the priority out, which the preview reads as any priority.
    if (conditions.priority && !PRIORITIES.includes(conditions.priority)) {
      return refuse(400, 'There is no such priority.');
    }
    // A new rule starts switched off and in PREVIEW, so it takes a separate call to the state
    // route to make it active.
    const rule: AutomationRule = {
      rule_id: `automation-${Date.now()}`,
      name,
      enabled: false,
      mode: 'PREVIEW',
      version: 1,
      conditions,
      action,
      action_params,
      runs: [],
    };
    rules.push(rule);
    return c.json(rule);
  });

  app.get('/operations/automation-rules/:id/preview', (c) => {
    const { category, priority } = ruleWith(c.req.param('id')).conditions;
    // Sorting works in place, so a copy protects the order of the shared supportCases. With 120
    // cases the newest 50 are tested and checked is 50; with 8 it is 8.
    const recent = [...supportCases]
      .sort((one, other) => other.openedAt - one.openedAt)
      .slice(0, CASES_TESTED);
    // A condition that is not set lets every case through. Automation-1 needs both Payment and
    // URGENT, automation-2 only the category Delivery.
    const met = recent.filter(
      (one) => (!category || one.category === category) && (!priority || one.priority === priority),
    );
    return c.json({ checked: recent.length, would_act_on: met.length });
  });

  app.post('/operations/automation-rules/:id/state', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const rule = ruleWith(c.req.param('id'));
    const sent = await bodyOf<
      Pick<AutomationRule, 'enabled' | 'mode'> & { expectedVersion: number; reason: string }
    >(c);
    demandReason(sent.reason, 5);
    // The sender must have seen the latest version: a change to automation-1 sent with 4 raises it
    // to 5, and a second one still sent with 4 gets the 409. Nothing is awaited between this check
    // and the increase, so two requests cannot both pass with the same version.
    if (sent.expectedVersion !== rule.version) {
      return refuse(409, 'Somebody changed this automation meanwhile. Look at it again.');
    }
    // Only a missing or null field keeps the old value; false is a real value and switches the
    // rule off.
    rule.enabled = sent.enabled ?? rule.enabled;
    rule.mode = sent.mode ?? rule.mode;
    rule.version += 1;
    return c.json(rule);
  });
};
