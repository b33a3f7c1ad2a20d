import type { FeeBand } from '../../../api/refunds/refunds';

/** A band as it was typed. */
export interface FeeBandInput {
  min: string;
  /** Blank for no upper bound. */
  max: string;
  fee: string;
}

export interface FeeBandCheck {
  /** In the order found; the same may come more than once. */
  errors: string[];
  /** The lowest first; none while there are errors. */
  bands: FeeBand[];
}

export const MOST_BANDS = 50;

interface Cents {
  from: number;
  upTo?: number;
  fee: number;
}

const cents = (typed: string): number => Math.round(Number(typed.trim()) * 100);
const shillings = (value: number): number => value / 100;
const isAmount = (typed: string): boolean => /^\d+(\.\d{1,2})?$/.test(typed.trim());

const unreadable = ({ min, max, fee }: FeeBandInput, place: number): string[] => {
  const fields = [
    { name: ' "from"', readable: isAmount(min) },
    { name: ' "up to"', readable: !max.trim() || isAmount(max) },
    { name: ' fee', readable: isAmount(fee) },
  ];
  return fields
    .filter(({ readable }) => !readable)
    .map(
      ({ name }) =>
        `Band ${place + 1}${name} must be a non-negative amount with at most 2 decimals`,
    );
};

function misplaced({ from, upTo }: Cents, next: Cents | undefined): string[] {
  const errors: string[] = [];
  if (upTo !== undefined && upTo < from) {
    errors.push(`A band ends below where it starts (${shillings(from)})`);
  }
  if (next && (upTo === undefined || upTo >= next.from)) {
    errors.push('Bands overlap: only the last band may be open-ended');
  } else if (next && upTo !== undefined && next.from !== upTo + 1) {
    const gap = `${shillings(upTo + 1)} to ${shillings(next.from - 1)}`;
    errors.push(`Gap between bands: nothing covers ${gap}`);
  }
  return errors;
}

/** Whether typed bands may replace a provider's schedule: each refund must have exactly one fee. */
export function validateFeeBands(rows: readonly FeeBandInput[]): FeeBandCheck {
  if (rows.length < 1 || rows.length > MOST_BANDS) {
    return { errors: ['Enter between 1 and 50 bands'], bands: [] };
  }
  const notRead = rows.flatMap(unreadable);
  if (notRead.length) return { errors: notRead, bands: [] };

  const bands = rows
    .map(({ min, max, fee }) => ({
      from: cents(min),
      upTo: max.trim() ? cents(max) : undefined,
      fee: cents(fee),
    }))
    .sort((one, other) => one.from - other.from);
  const errors = bands.flatMap((band, place) => misplaced(band, bands[place + 1]));
  if (bands[0]?.from !== 0) {
    errors.unshift('The first band must start at 0 so every refund amount is covered');
  }
  if (errors.length) return { errors, bands: [] };
  return {
    errors,
    bands: bands.map(({ from, upTo, fee }) => ({
      minAmount: shillings(from),
      ...(upTo !== undefined && { maxAmount: shillings(upTo) }),
      fee: shillings(fee),
    })),
  };
}

export const coversAllAmounts = (bands: readonly FeeBand[]): boolean =>
  bands.length > 0 && bands.at(-1)?.maxAmount === undefined;
