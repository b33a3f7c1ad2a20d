import type { CategoryRate, RateVersion, WholesaleRates } from '../../api/categories/categoryRates';
import type { Kind } from '../../desk-kit/form/kinds';
import { isLongEnough } from '../../desk-kit/typedValues';

/** A rate as one channel knows it, by the category that it is set on. */
export type Rate = Pick<
  CategoryRate,
  'commission_rate' | 'scope' | 'updated_at' | 'updated_by' | 'previous_rate'
>;
export type Rates = ReadonlyMap<string, Rate>;

/** The city's own rates come after those of all cities, and so take their place. */
export const retailRatesOf = (rows: readonly CategoryRate[]): Rates =>
  new Map(rows.map((row) => [row.category_id, row]));

export const wholesaleRatesOf = ({ current }: WholesaleRates): Rates =>
  new Map(
    current.flatMap(({ category_id, rate }) =>
      category_id ? [[category_id, { commission_rate: rate, scope: 'GLOBAL' }]] : [],
    ),
  );

/** A part of one as a percentage without its sign, to the nearest thousandth: 0.025 is "2.5". */
export const percentOf = (part: string | number): string =>
  String(Math.round(Number(part) * 100_000) / 1000);

/** A typed percentage as it is sent, and as two rates are compared: "2.5" is "0.02500". */
export const partOf = (percent: string): string => (Number(percent) / 100).toFixed(5);

/** A rate as somebody types it, kept as its text. */
export const percentage: Kind<string> = {
  read: (text) => (/^\d+(\.\d{1,3})?$/.test(text) && Number(text) < 100 ? text : undefined),
  says: 'Enter a percentage below 100, with three decimals at most.',
  keyboard: 'decimal-pad',
};

/** Whether a typed percentage is another rate than the category's own. Nothing typed changes nothing. */
export const isNewRate = (typed: string | undefined, own: Rate | undefined): typed is string =>
  typed !== undefined && (!own || partOf(typed) !== Number(own.commission_rate).toFixed(5));

export const LEAST_REASON = 3;

/** Why a rate changes is kept with it. */
export const isRateReason = (text: string): boolean => isLongEnough(text, LEAST_REASON);

const day = (time: string | null | undefined) => (time ?? '').slice(0, 10);

export const lastChange = ({ updated_at, updated_by }: Rate): string | undefined =>
  updated_by ? `changed ${day(updated_at)} by ${updated_by}` : undefined;

export function versionWords(version: RateVersion): string {
  const { rate_percent, previous_rate_percent: before, effective_from, effective_to } = version;
  const was = before === undefined || before === null ? '' : `${before}% -> `;
  const until = effective_to ? ` to ${day(effective_to)}` : ' (in effect)';
  const why = version.reason ? ` · ${version.reason}` : '';
  return `${was}${rate_percent}% from ${day(effective_from)}${until} · ${version.changed_by ?? 'system'}${why}`;
}
