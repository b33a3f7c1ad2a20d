/*
 * Keeps the rules for returns, the rules for refunding delivery fees, and the switches for payment
 * methods. Return rules and refund rules are both written as "replace or add": a write looks for
 * an entry with the same key, changes it if there is one and appends it if not. Setup copies the
 * imported rules, so writes stay inside this area. Most fields pass through a list of allowed
 * values before anything is stored.
 */
import { type Area, bodyOf } from '../../area';
import { PAYERS, REFUND_COMPONENTS, RETURN_RULES } from '../../data/returnRules';
import { writesNeed } from '../../moduleHoldersOnly';
import { oneOf } from '../../oneOf';
import { refuse } from '../../refusal';

type Rule = (typeof RETURN_RULES)[number];

/**
 * Numbers arrive as text. The fee and the customer's share stay text in the stored rule, while
 * inspectionHours becomes a number: "48" turns into 48, and a missing or empty one into null.
 */
interface SentRule {
  merchantId: string;
  categoryId: string;
  reasonCode: string;
  openedPolicy: string;
  usedPolicy: string;
  packagingRequirement: string;
  packagingInstructions: string[];
  requiredComponents: string[];
  costResponsibility: string;
  returnFee: string;
  customerSharePercent: string;
  inspectionHours: string;
  evidenceRequired: boolean;
}

const ENDINGS = ['ALLOWED', 'CONDITIONAL', 'NOT_ALLOWED'];
const PACKAGING = ['REQUIRED', 'PREFERRED', 'NOT_REQUIRED', 'PRODUCT_SPECIFIC'];
const COMPONENTS = ['DELIVERY_FEE', 'DELIVERY_SERVICE_FEE'];
const FAULTS = ['MERCHANT', 'CUSTOMER', 'VEMORA', 'UNDETERMINED'];
const TREATMENTS = ['REFUNDABLE', 'NON_REFUNDABLE'];

/**
 * Builds the allowed names from a stem: OPENED gives OPENED_RETURN_ALLOWED,
 * OPENED_RETURN_CONDITIONAL and OPENED_RETURN_NOT_ALLOWED.
 */
const policiesOf = (stem: string) => ENDINGS.map((ending) => `${stem}_RETURN_${ending}`);

/** What may come back, who pays for it, and how customers may pay at all. */
export const returnRules: Area = (app) => {
  const rules: Rule[] = RETURN_RULES.map((rule) => ({ ...rule }));
  // Copies each entry, since the route below changes treatment in place and would otherwise alter
  // the imported data.
  const components = REFUND_COMPONENTS.map((rule) => ({ ...rule }));
  const methods = [
    { method: 'MOBILE_MONEY', enabled: true },
    { method: 'CARD', enabled: false },
  ];
  writesNeed(app, 'RISK', [
    '/operations/return-policy-rules',
    '/operations/refund-component-rules',
    '/operations/payment-methods',
  ]);

  app.get('/operations/return-policy-rules', (c) => c.json({ rules }));
  app.put('/operations/return-policy-rules', async (c) => {
    const sent = await bodyOf<SentRule>(c);
    // These three fields together are the key of a rule. Missing ones become null so that ===
    // finds the stored rule: a body with only a category matches the rule for that category with
    // no merchant and no reason, and no narrower one.
    const about = {
      merchant_id: sent.merchantId ?? null,
      category_id: sent.categoryId ?? null,
      reason_code: sent.reasonCode ?? null,
    };
    const place = rules.findIndex(
      (rule) =>
        rule.merchant_id === about.merchant_id &&
        rule.category_id === about.category_id &&
        rule.reason_code === about.reason_code,
    );
    // The whole rule is built anew, so fields left out of the request fall back to null, an empty
    // list or false instead of keeping their old value. The version goes from 3 to 4 for a known
    // key; for a new one place is -1, rules[-1] is undefined and the version is 1.
    const rule: Rule = {
      ...about,
      version: (rules[place]?.version ?? 0) + 1,
      opened_policy: oneOf(policiesOf('OPENED'), sent.openedPolicy),
      used_policy: oneOf(policiesOf('USED'), sent.usedPolicy),
      packaging_requirement: oneOf(PACKAGING, sent.packagingRequirement),
      packaging_instructions: sent.packagingInstructions ?? [],
      required_components: sent.requiredComponents ?? [],
      return_fee: sent.returnFee ?? null,
      customer_share_percent: sent.customerSharePercent ?? null,
      inspection_hours: sent.inspectionHours ? Number(sent.inspectionHours) : null,
      cost_responsibility: sent.costResponsibility ? oneOf(PAYERS, sent.costResponsibility) : null,
      evidence_required: sent.evidenceRequired === true,
    };
    if (place < 0) rules.push(rule);
    else rules[place] = rule;
    return c.json(rule);
  });

  app.get('/operations/refund-component-rules', (c) => c.json({ rules: components }));
  app.put('/operations/refund-component-rules', async (c) => {
    const sent = await bodyOf<(typeof components)[number]>(c);
    const component = oneOf(COMPONENTS, sent.component);
    const fault = oneOf(FAULTS, sent.fault);
    const treatment = oneOf(TREATMENTS, sent.treatment);
    // Component and fault together are the key, so one component can be treated differently for
    // each fault.
    const known = components.find((rule) => rule.component === component && rule.fault === fault);
    if (known) known.treatment = treatment;
    else components.push({ component, fault, treatment });
    return c.json({ component, fault, treatment });
  });

  app.get('/operations/payment-methods', (c) => c.json({ methods }));
  app.put('/operations/payment-methods/:method', async (c) => {
    const { enabled } = await bodyOf<{ enabled: boolean }>(c);
    const known =
      methods.find(({ method }) => method === c.req.param('method')) ??
      refuse(404, 'This method is not known.');
    // Only switching CARD on is refused; switching it off goes through.
    if (enabled && known.method === 'CARD') return refuse(409, 'Card payments are not built yet.');
    // Anything but a real true switches the method off, including a body without enabled.
    known.enabled = enabled === true;
    return c.json(known);
  });
};
