import { orDash } from '../../../desk-kit/words';

/** A share of one as a percentage, to the nearest ten-thousandth: "0.123457" is "12.3457%". */
export const percentText = (fraction: string | number): string =>
  `${orDash(Math.round(Number(fraction) * 1_000_000) / 10_000)}%`;
