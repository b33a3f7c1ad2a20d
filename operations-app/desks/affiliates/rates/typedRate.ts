import { decimal, type Kind, limited } from '../../../desk-kit/form/kinds';

/** A rate as somebody types it, in percent. */
export const ratePercent: Kind<number> = limited(
  decimal,
  (percent) => percent >= 0 && percent <= 50,
  'Enter a number from 0 to 50.',
);

/**
 * The same as it is sent, a fraction with six decimals. Without the first rounding "1.00005" would fall on
 * the wrong side.
 */
export const rateToSend = (percent: number): string =>
  (Math.round(Number((percent * 10_000).toFixed(4))) / 1_000_000).toFixed(6);
