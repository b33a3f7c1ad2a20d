import { formatNumber, type Tone } from '@vemora/ui';
import type {
  PaidPlacement,
  PlacementRateCard,
  PlacementRecord,
} from '../../../api/promotions/paidPlacements';
import { joined, orDash } from '../../../desk-kit/words';

export const surfaceWord = (surface: string): string =>
  surface === 'CATALOGUE' ? 'Catalogue' : 'Assistant';

const chargingWord = (pricing: string): string =>
  pricing === 'FIXED_DAILY' ? 'per day' : 'per click';

const priceWords = ({
  currency,
  rate,
  pricing_model,
}: Pick<PaidPlacement, 'currency' | 'rate' | 'pricing_model'>) =>
  `${currency} ${formatNumber(rate)} ${chargingWord(pricing_model)}`;

const TONES: Readonly<Record<string, Tone>> = {
  LIVE: 'healthy',
  PENDING_REVIEW: 'alert',
  PAUSED: 'alert',
};
export const placementTone = (status: string): Tone => TONES[status] ?? 'neutral';

export const placementTitle = (placement: PaidPlacement): string =>
  joined(
    placement.merchant_name || placement.merchant_id,
    placement.product_name || placement.merchant_product_id,
    surfaceWord(placement.surface),
    placement.city_name || placement.city_id,
  );

export const placementFigures = (placement: PaidPlacement): string =>
  joined(
    `${placement.starts_at_local} to ${placement.ends_at_local}`,
    priceWords(placement),
    `spent ${formatNumber(placement.spent)} of ${formatNumber(placement.budget)}`,
    `${placement.impressions} views`,
    `${placement.clicks} clicks`,
    `${placement.orders} orders`,
    placement.status_reason,
  );

export function historyWords(entry: PlacementRecord['history'][number]): string {
  const why = entry.reason ? ` (${entry.reason})` : '';
  return `${entry.at_local}: ${entry.from ?? '—'} → ${entry.to} by ${orDash(entry.by)}${why}`;
}

export const chargeWords = (
  { type, day, amount }: PlacementRecord['charges'][number],
  currency: string,
): string => [type, day, currency, formatNumber(amount)].filter(Boolean).join(' ');

export const cardWords = (card: PlacementRateCard): string =>
  joined(
    surfaceWord(card.surface),
    card.city_name,
    priceWords(card),
    `boost ≤ ${card.max_boost_positions}`,
    `≤ ${card.max_sponsored_per_result} per list`,
    card.min_budget && `min budget ${formatNumber(card.min_budget)}`,
  );

/** What a decision on a placement rests on: its state, what is moved up, when and for how much. */
export const reviewedPlacement = (placement: PaidPlacement) => ({
  status: placement.status,
  product: placement.merchant_product_id,
  starts: placement.starts_at_local,
  ends: placement.ends_at_local,
  rate: placement.rate,
  budget: placement.budget,
});
