import type {
  EventFunding,
  EventOffer,
  PlatformEvent,
} from '../../../api/promotions/platformEvents';
import { codeLabels, joined, orDash } from '../../../desk-kit/words';

export const EVENT_KINDS = [
  { value: 'SEASONAL_DISCOUNT', label: 'Seasonal promotion' },
  { value: 'FLASH_SALE', label: 'Flash sale' },
  { value: 'DEAL_OF_THE_DAY', label: 'Deal of the day' },
] as const;

export const FUNDINGS = [
  { value: 'MERCHANT', label: 'Store-funded' },
  { value: 'VEMORA', label: 'Vemora-funded' },
  { value: 'CO_FUNDED', label: 'Co-funded' },
] as const;

const fundingLabel = codeLabels(
  Object.fromEntries(FUNDINGS.map(({ value, label }) => [value, label])),
  (stored) => stored,
);

/** @param now When the event was read: what is shown has no clock of its own. */
export const hasEnded = ({ ends_at }: PlatformEvent, now: number): boolean =>
  Date.parse(ends_at) <= now;

/** What an action on an event rests on; what its offers cost so far changes with every one of them. */
export const reviewedEvent = ({ subsidy_committed: _, ...event }: PlatformEvent) => event;

/** What can still be done with an event. One that has ended offers nothing, whatever its state. */
export function eventOffersTo(event: PlatformEvent, now: number) {
  const state = hasEnded(event, now) ? 'ENDED' : event.state;
  const runs = state === 'OPEN' || state === 'CLOSED';
  return {
    publish: state === 'DRAFT',
    close: state === 'OPEN',
    reopen: state === 'CLOSED',
    cancel: runs || state === 'DRAFT',
    decide: runs,
  };
}

export const summaryLines = (event: PlatformEvent): string[] => [
  `Funding: ${fundingLabel(event.funding)} · minimum discount ${orDash(event.minimum_discount_percent)}%`,
  `Vemora share: ${orDash(event.vemora_share_percent)}% · authorized budget UGX ${orDash(event.subsidy_budget)} · committed maximum UGX ${orDash(event.subsidy_committed)}`,
  `Categories: ${event.category_ids.join(', ') || 'All eligible categories'}`,
  ...(event.budget_authorization_reason ? [event.budget_authorization_reason] : []),
];

export interface PublishTerms {
  funding: EventFunding;
  minimum: string;
  share: string;
  budget: string;
  categoryIds: readonly string[];
  reason: string;
}

/** The share and the budget as the funding has them, whatever was typed for another one. */
export const fundedTerms = ({ funding, share, budget }: PublishTerms) => ({
  vemoraSharePercent: { MERCHANT: '0', VEMORA: '100', CO_FUNDED: share }[funding],
  subsidyBudget: funding === 'MERCHANT' ? '0' : budget,
});

export function publishWords(terms: PublishTerms): string {
  const { vemoraSharePercent, subsidyBudget } = fundedTerms(terms);
  const count = terms.categoryIds.length;
  const categories = count ? `${count} selected categories` : 'all eligible categories';
  return `Funding: ${fundingLabel(terms.funding)}; minimum discount ${terms.minimum}%; Vemora share ${vemoraSharePercent}%; budget UGX ${subsidyBudget}; ${categories}. Reason: ${terms.reason}. Approved offers reserve their maximum subsidy.`;
}

export const offerName = ({ store_name, product_name }: EventOffer): string =>
  joined(store_name, product_name);

export const offerLines = (offer: EventOffer): string[] => [
  `Regular price UGX ${offer.regular_price} · Vemora pays UGX ${offer.vemora_unit_subsidy} per unit · maximum commitment UGX ${offer.subsidy_commitment} · maximum units ${offer.quantity_limit ?? 'unlimited'}`,
  `Issued units ${offer.issued_units} · committed paid units ${offer.committed_units}`,
  ...(offer.review_reason ? [offer.review_reason] : []),
];

const CONSEQUENCES = {
  approve: 'Approval reserves that commitment.',
  reject: 'The offer will not go live.',
};

export const reviewWords = (
  { store_name, product_name, campaign_price, subsidy_commitment }: EventOffer,
  decision: keyof typeof CONSEQUENCES,
  reason: string,
) => ({
  title: `${decision === 'approve' ? 'Approve' : 'Reject'} ${product_name} from ${store_name}?`,
  body: `Customer pays UGX ${campaign_price}; maximum subsidy commitment UGX ${subsidy_commitment}. ${CONSEQUENCES[decision]} Reason: ${reason}`,
});
