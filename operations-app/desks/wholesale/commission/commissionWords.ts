import { formatDate, formatNumber } from '@vemora/ui';
import type {
  PastWholesaleRate,
  RateProposal,
  WholesaleRate,
} from '../../../api/wholesale/wholesaleTerms';
import type { Kind } from '../../../desk-kit/form/kinds';
import { joined } from '../../../desk-kit/words';

export const LEAST_REASON = 5;

/** A percentage below 100, sent as it was typed. */
export const commissionRate: Kind<string> = {
  read: (text) => (/^\d{1,2}(\.\d{1,2})?$/.test(text) ? text : undefined),
  says: 'Enter a rate from 0 to 99.99, with two decimals at most.',
  keyboard: 'numeric',
};

/** What a typed rate takes from a sale that is easy to picture. */
export const exampleWords = (rate: string): string =>
  `For UGX 100,000 in goods: UGX ${formatNumber(Math.round(Number(rate) * 1000))} commission before other charges.`;

export const rateWords = ({ applies_to, rate_percent, effective_from }: WholesaleRate): string =>
  joined(`${applies_to}: ${rate_percent}%`, formatDate(effective_from));

export const pastRateWords = (rate: PastWholesaleRate): string =>
  joined(rateWords(rate), rate.reason, `${rate.set_by || '-'} / ${rate.confirmed_by || '-'}`);

export const changeWords = ({ applies_to, proposed }: RateProposal): string =>
  `${applies_to}: ${proposed.previous_rate_percent ?? 'Not set'} → ${proposed.new_rate_percent}%`;

export const startWords = ({ proposed, reason }: RateProposal): string =>
  joined(
    proposed.effective_from ? formatDate(proposed.effective_from) : 'Starts at confirmation',
    reason,
  );
