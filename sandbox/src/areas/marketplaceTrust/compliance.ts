/*
 * Answers the requests about flagged listings, a merchant's standing, the effect of a policy
 * version and revoked digital items. The flags and violations live in arrays made when the area is
 * set up, so a flag posted on a listing shows up in the next compliance answer for that product's
 * merchant. Violations are only read here. The impact and revoke routes change nothing: they check
 * the shape of the id and give a fixed kind of answer.
 */
import type {
  ComplianceFlag,
  MerchantCompliance,
} from '../../../../operations-app/api/marketplaceTrust/compliance';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { PRODUCTS } from '../../data/products';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ROOT = '/operations/marketplace-trust';
const REASONS: Readonly<Record<string, string>> = {
  MISSING_INFORMATION: 'Missing information',
  MISLEADING_CLAIM: 'Misleading claim',
  PROHIBITED_PRODUCT: 'Prohibited product',
  SAFETY_CONCERN: 'Safety concern',
};

/** Listings that aren't in order, and merchants who list them again and again. */
export const compliance: Area = (app) => {
  // merchantId is added to the API's flag shape because the compliance route filters on it. The
  // list only grows, so a number taken from its length doesn't come up twice: the first posted
  // flag is flag-2.
  const flags: (MerchantCompliance['flags'][number] & { merchantId: string })[] = [
    {
      restriction_id: 'flag-1',
      merchantId: 'merchant-7',
      product_name: 'Phone charger',
      flag_status: 'PENDING_REVIEW',
      reason_label: 'Safety concern',
    },
  ];
  const violations: MerchantCompliance['violations'] = [
    {
      violation_id: 'violation-1',
      policy_code: 'COUNTERFEIT_GOODS',
      status: 'ENFORCED',
      enforcement_action: 'WARNING',
    },
  ];

  app.get(`${ROOT}/compliance/reason-codes`, (c) => c.json({ reasonCodes: REASONS }));

  app.post(`${ROOT}/listings/:id/flags`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const product =
      PRODUCTS.find(({ id }) => id === c.req.param('id')) ??
      refuse(404, 'This listing does not exist.');
    const { reasonCode = '', flagStatus = '' } = await bodyOf<ComplianceFlag>(c);
    // The reason is looked up while the argument is being built, before push runs, so an unknown
    // reason is refused without leaving half a flag behind.
    flags.push({
      restriction_id: `flag-${flags.length + 1}`,
      merchantId: product.merchantId,
      product_name: product.name,
      flag_status: flagStatus,
      reason_label: REASONS[reasonCode] ?? refuse(400, 'Choose one of the reasons.'),
    });
    return c.json({});
  });

  app.get(`${ROOT}/merchants/:id/compliance`, (c) => {
    const id = c.req.param('id');
    // hasOwn keeps inherited names such as "constructor" from passing as merchants.
    if (!Object.hasOwn(MERCHANTS, id)) refuse(404, 'This merchant does not exist.');
    // One known violation gives merchant-7 a count of 1 and a 14-day SUSPEND_LISTINGS; another
    // merchant gets 0 and a WARNING.
    const known = id === 'merchant-7' ? violations : [];
    return c.json({
      escalation: {
        window_days: 90,
        confirmed_in_window: known.length,
        awaiting_review: 0,
        recommended_if_confirmed: known.length
          ? { action: 'SUSPEND_LISTINGS', duration_days: 14 }
          : { action: 'WARNING' },
        note: 'The step is a recommendation; a person decides it under Enforcement.',
      },
      flags: flags.filter(({ merchantId }) => merchantId === id),
      violations: known,
    });
  });

  app.get(`${ROOT}/policies/:id/impact`, (c) => {
    if (!/^policy-/.test(c.req.param('id'))) refuse(404, 'This policy version does not exist.');
    // The two counts must add up to checked: with 20 products they are 19 and 1, and the sample
    // names that one.
    return c.json({
      checked: PRODUCTS.length,
      counts: { ALLOWED: PRODUCTS.length - 1, REVIEW: 1 },
      sample: [{ outcome: 'REVIEW', name: 'Phone charger', rules: ['ELECTRICAL_SAFETY'] }],
      note: 'Nothing was changed.',
    });
  });

  app.post(`${ROOT}/digital-items/:id/revoke`, (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    return /^digital-/.test(c.req.param('id'))
      ? c.json({})
      : refuse(404, 'This digital item does not exist.');
  });
};
