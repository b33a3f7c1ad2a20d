/*
 * Stores advertising billing rules per city and for the platform as a whole, and tells whether
 * charging is active. Saving replaces the whole version for its place, and reading lists the
 * decisions still unanswered. Charges count as active only when they are enabled and nothing is
 * missing. Every route is for administrators.
 */
import type {
  AdvertisingAccount,
  AdvertisingBillingPolicy,
  AdvertisingBillingVersion,
} from '../../../../operations-app/api/settings/advertisingBilling';
import { administratorsOnly } from '../../administratorsOnly';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { refuse } from '../../refusal';

const ACCOUNTS: AdvertisingAccount[] = [
  { merchant_id: 'merchant-mama-rose', currency: 'UGX', balance: '150000' },
  { merchant_id: 'merchant-kampala-phones', currency: 'UGX', balance: '42500' },
];

/**
 * These names must match the fields of a version, since they are used as keys to find gaps. The
 * first version answers five of the ten, so it would be inactive even with charges enabled.
 */
const DECISIONS = [
  'attribution_window_hours',
  'attribution_model',
  'qualifying_states',
  'fee_basis',
  'fee_rate',
  'discount_treatment',
  'reversal_rule',
  'vat_treatment',
  'statement_terms',
  'dispute_process',
] as const;

const FIRST_VERSION: AdvertisingBillingVersion = {
  policy_id: 'billing-1',
  effective_from: '2026-02-02T06:00:00Z',
  set_by_operator_id: 'ceo',
  charges_enabled: false,
  attribution_window_hours: 24,
  attribution_model: 'LAST_CLICK',
  qualifying_states: ['SETTLEMENT_ELIGIBLE'],
  fee_basis: 'PERCENT_OF_ITEM_VALUE',
  fee_rate: '5',
};

/**
 * Turns the names of the request into those of a version: feeRate becomes fee_rate.
 */
const answerName = (key: string) => key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

/** By which rules advertising is charged: the platform's own, or those of one city. */
export const advertisingBilling: Area = (app) => {
  const versions = new Map<string, AdvertisingBillingVersion>([['', FIRST_VERSION]]);
  let made = 1;

  const refuseUnknown = (cityId: string) => {
    if (cityId && !Object.hasOwn(CITIES, cityId)) refuse(404, 'There is no city with this id.');
  };

  app.get('/operations/advertising-billing', (c) => {
    administratorsOnly(c.var.person);
    const cityId = c.req.query('cityId') ?? '';
    refuseUnknown(cityId);
    // A city without a version of its own gets null, not the platform's rules, and all ten
    // decisions are then missing.
    const policy = versions.get(cityId) ?? null;
    // Going through toString lets a numeric 0 count as an answer, while null and an empty list
    // count as missing.
    const missing = DECISIONS.filter((decision) => !policy?.[decision]?.toString());
    const active = Boolean(policy?.charges_enabled) && missing.length === 0;
    return c.json({ active, switchOn: true, missing, policy });
  });

  app.put('/operations/advertising-billing/policy', async (c) => {
    administratorsOnly(c.var.person);
    const {
      cityId = '',
      chargesEnabled = false,
      ...decisions
    } = await bodyOf<AdvertisingBillingPolicy>(c);
    refuseUnknown(cityId);
    // The negated comparison catches text as well as negative numbers, because NaN >= 0 is false:
    // "5" passes, "abc" and "-1" do not.
    if (decisions.feeRate && !(Number(decisions.feeRate) >= 0)) {
      refuse(400, 'The fee rate is not a number.');
    }
    made += 1;
    // The sent answers are spread first, so that they cannot override the id, the date, the person
    // or the switch set after them.
    versions.set(cityId, {
      ...Object.fromEntries(
        Object.entries(decisions).map(([key, value]) => [answerName(key), value]),
      ),
      policy_id: `billing-${made}`,
      effective_from: new Date().toISOString(),
      set_by_operator_id: c.var.person.id,
      charges_enabled: chargesEnabled,
    });
    return c.json({});
  });

  app.get('/operations/advertising/accounts', (c) => {
    administratorsOnly(c.var.person);
    return c.json(ACCOUNTS);
  });
};
