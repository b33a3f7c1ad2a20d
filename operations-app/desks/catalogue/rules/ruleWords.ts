import type { ListingRules, OwnRules, ReturnClass } from '../../../api/catalogue/catalogueRules';
import { joined, spacedCode } from '../../../desk-kit/words';

const asOption = <Code extends string>(code: Code) => ({ value: code, label: spacedCode(code) });

const RETURN_CLASSES: readonly ReturnClass[] = [
  'STANDARD',
  'SEALED_ONLY',
  'NON_RETURNABLE',
  'SPECIAL_POLICY',
];

/** An empty value stands for none. */
export const NODE_RETURN_CLASSES: readonly { value: ReturnClass | ''; label: string }[] = [
  { value: '', label: 'Use existing default' },
  ...RETURN_CLASSES.map((code) =>
    code === 'SPECIAL_POLICY'
      ? { value: code, label: 'Special policy (approval required)' }
      : asOption(code),
  ),
];

export const PRODUCT_RETURN_CLASSES: readonly { value: ReturnClass | ''; label: string }[] = [
  { value: '', label: 'Remove product override' },
  ...RETURN_CLASSES.map(asOption),
];

export const PRODUCT_PROFILES = [
  'GROCERY',
  'PHARMACY',
  'PERISHABLE',
  'PERSONALIZED',
  'SEALED',
  'REGULATED_HEALTH',
  'STANDARD',
  'ELECTRONICS',
  'AUTO_PART',
  'HAZARDOUS',
  'MACHINERY',
].map(asOption);

/** Rules that a category may leave to its parent. */
export const FOLLOWING_RULES = [
  {
    label: 'Legacy return eligibility',
    field: 'returnEligible',
    own: (own: OwnRules) => own.return_eligible,
    holds: ({ returnable }: ListingRules['effective']) => ({
      value: returnable?.value === true,
      from: returnable?.from,
    }),
  },
  {
    label: 'Refurbished allowed',
    field: 'refurbishedAllowed',
    own: (own: OwnRules) => own.refurbished_allowed,
    holds: ({ refurbished_allowed: allowed }: ListingRules['effective']) => ({
      value: allowed?.value !== false,
      from: allowed?.from,
    }),
  },
] as const;

/** Rules that are on or off. */
export const SWITCHED_RULES = [
  {
    label: 'Seller must list included items',
    field: 'requiresIncludedItems',
    key: 'requires_included_items',
  },
  {
    label: 'Seller must state country of manufacture',
    field: 'requiresManufacturingCountry',
    key: 'requires_manufacturing_country',
  },
  {
    label: 'Authenticity sensitive (counterfeit risk)',
    field: 'authenticitySensitive',
    key: 'authenticity_sensitive',
  },
  {
    label: 'Seller may answer "country unknown"',
    field: 'originUnknownAllowed',
    key: 'origin_unknown_allowed',
  },
] as const;

const rateWords = ({ rate_percent, applies_to }: ListingRules['commission']['b2b'][number]) =>
  `${rate_percent}% on ${applies_to}`;

const MOST_WHOLESALE_RATES = 4;

/** What is set elsewhere and holds here, a line each. */
export function chargeLines({ commission, tax, c2c }: ListingRules): string[] {
  const { b2c, bands, b2b } = commission;
  const retail = b2c.map(
    (rate) => rateWords(rate) + (rate.city_id ? ` (city ${rate.city_id})` : ''),
  );
  const wholesale = b2b.slice(0, MOST_WHOLESALE_RATES).map(rateWords);
  const taxes = tax.map((one) => `${one.name} ${one.rate_percent}% (${one.applies_to})`);
  const personal = c2c.map(
    ({ applies_to, allowed, high_risk }) =>
      `${applies_to}: ${allowed ? 'open' : 'closed'}${high_risk ? ', high risk' : ''}`,
  );
  return [
    `Shops (B2C): ${joined(
      joined(...retail) || 'the default rate',
      bands.length > 0 && `${bands.length} commission bands`,
    )}`,
    `Wholesale (B2B): ${joined(...wholesale) || 'not set'}`,
    `Tax: ${joined(...taxes) || 'none active'}`,
    `Personal sales (C2C): ${joined(...personal) || 'follows the catalogue switch'}`,
  ];
}
