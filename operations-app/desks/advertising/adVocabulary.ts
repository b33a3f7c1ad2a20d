import type { SelectOption } from '@vemora/ui';

const option = <Value extends string>(value: Value, label: string): SelectOption<Value> => ({
  value,
  label,
});
const asWritten = (code: string) => option(code, code);

/** The parts of the platform that advertising is priced and ranked for. */
export const PRICED_VERTICALS = [
  option('B2C', 'Retail (B2C)'),
  option('B2B', 'Wholesale (B2B)'),
  option('C2C', 'Used items (C2C)'),
  option('MOTORS', 'Vemora Motors'),
  option('PROPERTY', 'Vemora Property'),
  option('EATS', 'Vemora Eats'),
];

export const AD_VERTICALS = [option('', 'Every part of Vemora'), ...PRICED_VERTICALS];

export const partLabel = (vertical: string): string | undefined =>
  AD_VERTICALS.find(({ value }) => value === vertical)?.label;

export const AD_BILLING_MODELS = [
  'CPC',
  'CPM',
  'FIXED_DURATION',
  'NEGOTIATED_FIXED',
  'QUALIFIED_LEAD',
  'CPA',
  'CPS',
].map(asWritten);

/** What a price is given per. */
export const AD_PRICE_UNITS = [
  'CLICK',
  'MILLE',
  'DAY',
  'PACKAGE',
  'LEAD',
  'CONVERSION',
  'PERCENT_OF_ORDER',
].map(asWritten);

/** The filter of the campaigns, in the order of a campaign's life. */
export const CAMPAIGN_STATES = [
  'PENDING_REVIEW',
  'ACTIVE',
  'PAUSED',
  'EXHAUSTED',
  'SCHEDULED',
  'REJECTED',
  'COMPLETED',
  'CANCELLED',
].map(asWritten);

/** What somebody who has looked into a finding can make of it. */
export const FINDING_RESULTS = ['INVESTIGATING', 'CONFIRMED', 'DISMISSED'];
export const FINDING_STATES = ['OPEN', ...FINDING_RESULTS].map(asWritten);

export const ADVERTISER_TYPES = [
  option('MERCHANT', 'Merchant'),
  option('PERSONAL_SELLER', 'Personal seller'),
  option('ASSET_SELLER', 'Motors / Property seller'),
];
