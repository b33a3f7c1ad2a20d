import type {
  AdvertisingBillingPolicy,
  AdvertisingBillingVersion,
} from '../../../api/settings/advertisingBilling';
import { commaList } from '../../../desk-kit/typedValues';

export type DecisionKey = Exclude<keyof AdvertisingBillingPolicy, 'cityId' | 'chargesEnabled'>;

interface Decision {
  key: DecisionKey;
  label: string;
  hint: string;
}

/** Everything that must be approved before advertising is charged for. */
export const AD_BILLING_DECISIONS: readonly Decision[] = [
  {
    key: 'attributionWindowHours',
    label: 'Attribution window (hours)',
    hint: 'Whole hours between a sponsored click and the order',
  },
  { key: 'attributionModel', label: 'Attribution model', hint: 'LAST_CLICK' },
  {
    key: 'qualifyingStates',
    label: 'Qualifying order states',
    hint: 'Comma-separated, e.g. SETTLEMENT_ELIGIBLE',
  },
  {
    key: 'feeBasis',
    label: 'Fee basis',
    hint: 'PERCENT_OF_ITEM_VALUE or FIXED_PER_ATTRIBUTED_ITEM',
  },
  { key: 'feeRate', label: 'Fee rate', hint: 'Percent, or UGX per item' },
  { key: 'discountTreatment', label: 'Discount treatment', hint: 'PRICE_PAID or REGULAR_PRICE' },
  {
    key: 'reversalRule',
    label: 'Refund / cancellation',
    hint: 'REVERSE_ON_REFUND_OR_CANCELLATION or NO_REVERSAL',
  },
  { key: 'vatTreatment', label: 'VAT treatment', hint: 'As approved by Finance' },
  { key: 'statementTerms', label: 'Statement / invoice terms', hint: 'As approved by Finance' },
  { key: 'disputeProcess', label: 'Dispute process', hint: 'As approved' },
];

/** What is typed for each decision, and whether charges are on. */
export type BillingDraft = { chargesEnabled: boolean } & Record<DecisionKey, string>;

const decisionTexts = (textOf: (key: DecisionKey) => string) =>
  Object.fromEntries(AD_BILLING_DECISIONS.map(({ key }) => [key, textOf(key)])) as Record<
    DecisionKey,
    string
  >;

export const EMPTY_DRAFT: BillingDraft = { chargesEnabled: false, ...decisionTexts(() => '') };

/** Answers name the decisions in another style than what is sent. */
const answerName = (key: DecisionKey) =>
  key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`) as keyof AdvertisingBillingVersion;

export function draftFrom(version: AdvertisingBillingVersion | null | undefined): BillingDraft {
  const asText = (key: DecisionKey) => {
    const value = version?.[answerName(key)] ?? '';
    return Array.isArray(value) ? value.join(', ') : String(value);
  };
  return { chargesEnabled: version?.charges_enabled ?? false, ...decisionTexts(asText) };
}

/** Numbers go as they were typed: the service reads amounts from texts. */
export function policyFrom(
  { chargesEnabled, ...decisions }: BillingDraft,
  cityId: string,
): AdvertisingBillingPolicy {
  const decided = AD_BILLING_DECISIONS.flatMap(({ key }) => {
    const text = decisions[key].trim();
    if (!text) return [];
    return [[key, key === 'qualifyingStates' ? commaList(text) : text]];
  });
  return { ...(cityId && { cityId }), chargesEnabled, ...Object.fromEntries(decided) };
}

/** What the worker confirms: everything that will be sent, and what is left open. */
export function policySummary(policy: AdvertisingBillingPolicy): string {
  const decisions = AD_BILLING_DECISIONS.map(
    ({ key, label }) => `${label}: ${policy[key] ?? 'Not set'}`,
  );
  return [
    `${policy.cityId ?? 'Platform default'} — charges ${policy.chargesEnabled ? 'ON' : 'OFF'}. `,
    ...decisions,
    'The previous version is kept.',
  ].join('\n');
}
