/*
 * Keeps commission rates by category and approval limits by assistant tool as lists of versions,
 * so that a change adds one instead of overwriting a rate or limit. Commission versions carry an
 * end, and adding one closes the version before it. Tool versions have only a start, and the one
 * in force is found when asked for a date. Both lists are copied at setup, and dates are compared
 * as text throughout, which needs one ISO form.
 */
import type {
  AgentPolicy,
  CommissionPolicy,
  NewAgentPolicy,
  NewCommissionPolicy,
} from '../../../../operations-app/api/policy/policyVersions';
import { type Area, bodyOf } from '../../area';
import { CATEGORIES } from '../../data/categories';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

/** The newest first. */
const ROOT_VERSIONS: Omit<CommissionPolicy, 'commission_policy_id'>[] = [
  {
    commission_rate: '0.10000',
    delivery_commission_rate: '0.15000',
    effective_from: '2026-01-01T00:00:00.000Z',
    effective_to: null,
  },
  {
    commission_rate: '0.08000',
    delivery_commission_rate: '0.15000',
    effective_from: '2025-06-01T00:00:00.000Z',
    effective_to: '2026-01-01T00:00:00.000Z',
  },
];

/** What the assistant's tools may approve by themselves. */
const TOOLS: Record<string, AgentPolicy[]> = {
  approve_refund: [
    { max_auto_approve_amount: '20000', effective_from: '2026-02-01T00:00:00.000Z' },
  ],
  send_delivery_credit: [
    { max_auto_approve_amount: null, effective_from: '2026-03-01T00:00:00.000Z' },
  ],
  cancel_order: [],
};

/** Rules of which every change is a new version. */
export const policyVersions: Area = (app) => {
  // Only categories without a parent start with versions; the others get an empty list. Every
  // version is copied for its category, since closing one writes to it and would otherwise end it
  // for all the others.
  const commissions = new Map(
    CATEGORIES.map(({ id, parentId }) => [
      id,
      parentId
        ? []
        : ROOT_VERSIONS.map((version, index) => ({
            ...version,
            commission_policy_id: `commission-${id}-${index}`,
          })),
    ]),
  );
  // Copying the lists is enough here, because versions of a tool are added but never altered.
  const tools = new Map(Object.entries(TOOLS).map(([name, versions]) => [name, [...versions]]));
  // A category with no versions of its own gives an empty list, not a refusal; only an id that is
  // not in the map is refused.
  const versionsOf = (categoryId = ''): CommissionPolicy[] =>
    commissions.get(categoryId) ?? refuse(404, `There is no category "${categoryId}".`);
  const rulesOf = (toolName = ''): AgentPolicy[] =>
    tools.get(toolName) ?? refuse(404, `There is no tool "${toolName}".`);

  app.get('/operations/policy/commission', (c) => c.json(versionsOf(c.req.query('categoryId'))));

  app.post('/operations/policy/commission', async (c, next) => {
    const sent = await bodyOf<NewCommissionPolicy>(c);
    // The desk for categories sends other versions to the same address.
    if (sent.deliveryCommissionRate === undefined) return next();
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const versions = versionsOf(sent.categoryId);
    const { commissionRate = '', deliveryCommissionRate, effectiveFrom = '' } = sent;
    // The open version is the one without an end. There may be none, as for a subcategory at
    // first, and then any start is accepted.
    const inForce = versions.find(({ effective_to }) => !effective_to);
    // An equal start is refused as well, since the old version would end the moment it began. With
    // one in force from 2026-01-01T00:00:00.000Z, the new one must start later than that.
    if (inForce && effectiveFrom <= inForce.effective_from) {
      return refuse(409, 'A new version must begin after the one in force.');
    }
    // The old version ends exactly where the new one starts, so no moment has two rates or none.
    // The new one goes to the front because the list is kept newest first.
    if (inForce) inForce.effective_to = effectiveFrom;
    versions.unshift({
      commission_policy_id: `commission-${Date.now()}`,
      commission_rate: commissionRate,
      delivery_commission_rate: deliveryCommissionRate,
      effective_from: effectiveFrom,
      effective_to: null,
    });
    return c.json(versions[0]);
  });

  app.get('/operations/policy/agent', (c) => {
    const { toolName, atDate = '' } = c.req.query();
    // Without a date nothing has begun yet and the answer is empty. The filter also makes a new
    // list, so the sorting below does not reorder the stored one.
    const begun = rulesOf(toolName).filter(({ effective_from }) => effective_from <= atDate);
    // The latest start wins. For approve_refund, a date in March 2026 finds the version of 1
    // February with its 20000; a tool without versions, such as cancel_order at first, gives an
    // empty body.
    const [inForce] = begun.sort((a, b) => b.effective_from.localeCompare(a.effective_from));
    return inForce ? c.json(inForce) : c.body(null);
  });

  app.post('/operations/policy/agent', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { toolName, maxAutoApproveAmount, effectiveFrom = '' } = await bodyOf<NewAgentPolicy>(c);
    // Added at the end without regard to dates, as the reading sorts by start. An amount left out
    // is stored as null.
    rulesOf(toolName).push({
      max_auto_approve_amount: maxAutoApproveAmount ?? null,
      effective_from: effectiveFrom,
    });
    return c.json({});
  });
};
