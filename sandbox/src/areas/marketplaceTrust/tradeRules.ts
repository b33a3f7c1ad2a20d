/*
 * Handles product requests, authenticity cases, tax rules, promo codes and category rules for the
 * marketplace. A guard in front of the routes lets GET through and checks the person for anything
 * else. Requests and cases are queues: a final decision takes the entry out, so deciding it twice
 * gives a 404. Tax rules and promo codes stay and change in place. Category rules live in the
 * catalogue nodes shared with the world, and each change is noted there with its old and new
 * value.
 */
import type {
  CategoryRule,
  NewTaxRule,
} from '../../../../operations-app/api/marketplaceTrust/tradeRules';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import {
  AUTHENTICITY_CASES,
  PROMO_CODES,
  REPORTED_REQUESTS,
  TAX_RULES,
} from '../../data/tradeRules';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ROOT = '/operations/marketplace-trust';
const WRITES = [
  'product-requests',
  'authenticity-cases',
  'tax-rules',
  'merchants',
  'promotions',
  'category-rules',
];
/**
 * Serves both directions: these are the rules shown for a category and the ones that may be
 * changed.
 */
const SWITCHED_RULES: readonly CategoryRule[] = [
  'requires_included_items',
  'requires_manufacturing_country',
  'authenticity_sensitive',
  'origin_unknown_allowed',
  'refurbished_allowed',
];
const NEED_A_NOTE = ['VERIFIED_AUTHENTIC', 'COUNTERFEIT_CONFIRMED'];

/** Counterfeits, tax, promo codes and what merchants must state. */
export const tradeRules: Area = (app, { categories, catalogueNodes }) => {
  let requests = REPORTED_REQUESTS();
  let cases = AUTHENTICITY_CASES();
  const taxes = TAX_RULES();
  const promotions = PROMO_CODES();

  for (const path of WRITES) {
    app.use(`${ROOT}/${path}/*`, async (c, next) => {
      if (c.req.method !== 'GET') moduleHoldersOnly(c.var.person, 'RISK');
      await next();
    });
  }

  app.get(`${ROOT}/product-requests`, (c) => c.json({ requests }));
  app.post(`${ROOT}/product-requests/:id/moderate`, (c) => {
    const id = c.req.param('id');
    // The handler goes on below without a return, so it counts on refuse to throw.
    if (!requests.some(({ request_id }) => request_id === id)) {
      refuse(404, 'This request was decided already.');
    }
    requests = requests.filter(({ request_id }) => request_id !== id);
    return c.json({});
  });

  app.get(`${ROOT}/authenticity-cases`, (c) => c.json({ cases }));
  app.post(`${ROOT}/authenticity-cases/:id/decide`, async (c) => {
    const found =
      cases.find(({ case_id }) => case_id === c.req.param('id')) ??
      refuse(404, 'This case was decided already.');
    const { decision = '', note } = await bodyOf<{ decision: string; note: string }>(c);
    if (NEED_A_NOTE.includes(decision) && !note) {
      refuse(400, 'Say what the decision is based on.');
    }
    // UNDER_REVIEW is the one decision that keeps the case in the queue; others take it out.
    if (decision === 'UNDER_REVIEW') found.status = decision;
    else cases = cases.filter((one) => one !== found);
    return c.json({});
  });

  app.get(`${ROOT}/tax-rules`, (c) => c.json({ jurisdiction: 'UG', rules: taxes }));
  app.post(`${ROOT}/tax-rules`, async (c) => {
    const sent = await bodyOf<NewTaxRule>(c);
    // A missing date becomes '', which parses to NaN and is refused. The status route later
    // compares this date with the present.
    if (Number.isNaN(Date.parse(sent.effectiveFrom ?? ''))) {
      return refuse(400, 'Say from when the rule holds, as 2026-11-01T00:00+03:00.');
    }
    // New rules start as a draft and out of force, whatever is sent. An empty tax type falls back
    // to VAT because of ||, while ?? keeps a rate of 0 or an inclusive of false as sent.
    taxes.unshift({
      tax_rule_id: `tax-${taxes.length + 1}`,
      name: sent.name ?? '',
      tax_type: sent.taxType || 'VAT',
      rate_percent: sent.ratePercent ?? 0,
      status: 'DRAFT',
      in_force: false,
      inclusive: sent.inclusive ?? true,
      registered_merchants_only: sent.registeredMerchantsOnly ?? true,
      category_id: sent.categoryId,
      effective_from: sent.effectiveFrom ?? '',
      effective_to: sent.effectiveTo,
    });
    return c.json(taxes[0]);
  });
  app.post(`${ROOT}/tax-rules/:id/status`, async (c) => {
    const rule =
      taxes.find(({ tax_rule_id }) => tax_rule_id === c.req.param('id')) ??
      refuse(404, 'This tax rule does not exist.');
    const { status = '' } = await bodyOf<{ status: string }>(c);
    if (status === 'ACTIVE' && !rule.inclusive) {
      refuse(409, 'A tax on top of the price cannot be switched on yet.');
    }
    // Worked out at the moment of this call: a rule made ACTIVE today with a start tomorrow is
    // stored with in_force false. Any status other than ACTIVE also gives false.
    const begun = Date.parse(rule.effective_from) <= Date.now();
    Object.assign(rule, { status, in_force: status === 'ACTIVE' && begun });
    return c.json(rule);
  });
  // Object.hasOwn keeps inherited names such as toString from passing as a merchant.
  app.post(`${ROOT}/merchants/:id/tax-registration`, (c) =>
    Object.hasOwn(MERCHANTS, c.req.param('id'))
      ? c.json({})
      : refuse(404, 'This merchant does not exist.'),
  );

  app.get(`${ROOT}/promotions`, (c) => c.json({ promotions }));
  app.post(`${ROOT}/promotions/:id/status`, async (c) => {
    const promo =
      promotions.find(({ promotion_id }) => promotion_id === c.req.param('id')) ??
      refuse(404, 'This promo code does not exist.');
    const { status = '' } = await bodyOf<{ status: string }>(c);
    Object.assign(promo, { status, lifecycle: status });
    return c.json(promo);
  });

  app.get(`${ROOT}/category-rules`, (c) =>
    c.json({
      categories: categories.rows.map(({ id, name }) => {
        // Read on each request, so changes made through the PUT below show up here.
        const { rules } = catalogueNodes.of(id);
        const shown = SWITCHED_RULES.map((rule) => [rule, rules[rule]]);
        return { category_id: id, name, ...Object.fromEntries(shown) };
      }),
    }),
  );
  app.put(`${ROOT}/category-rules/:id`, async (c) => {
    const { id } = categories.with(c.req.param('id'));
    const sent = Object.entries(await bodyOf<Record<CategoryRule, boolean | null>>(c));
    // An empty body gives no first entry, and the [] stands in so that taking it apart doesn't
    // fail; the length check then refuses it.
    const [rule, value] = sent[0] ?? [];
    if (sent.length !== 1 || !SWITCHED_RULES.includes(rule as CategoryRule)) {
      return refuse(400, 'Change one rule at a time.');
    }
    const { rules } = catalogueNodes.of(id);
    // Has to be read before the assignment, which overwrites the value in the same object; the
    // note needs both.
    const before = rules[rule as CategoryRule];
    Object.assign(rules, { [rule as CategoryRule]: value });
    catalogueNodes.note(c.var.person, id, {
      action: 'RULES_CHANGED',
      fields: [{ field: String(rule), before, after: value }],
    });
    return c.json({});
  });
};
