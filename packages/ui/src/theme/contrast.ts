import { hexToRgb } from './colorMix';

// WCAG 2.0 writes 0.03928, not the 0.04045 of later texts.
const LINEAR_BELOW = 0.03928;

function linear(channel: number): number {
  const share = channel / 255;
  return share <= LINEAR_BELOW ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
}

export function relativeLuminance(color: string): number {
  const [red, green, blue] = hexToRgb(color);
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
}

/** From 1 (equal) to 21, whichever way round the colours are given. */
export function contrastRatio(a: string, b: string): number {
  const [first, second] = [relativeLuminance(a), relativeLuminance(b)];
  return (Math.max(first, second) + 0.05) / (Math.min(first, second) + 0.05);
}

export const meetsAA = (foreground: string, background: string, large = false): boolean =>
  contrastRatio(foreground, background) >= (large ? 3 : 4.5);

/** The more readable of two text colours; a tie goes to the first. */
export const pickAccessibleTextColor = (
  background: string,
  [first, second]: readonly [string, string],
): string =>
  contrastRatio(second, background) > contrastRatio(first, background) ? second : first;
