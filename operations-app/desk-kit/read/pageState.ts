interface PageState {
  /** The offset of the page before, and of the one after. */
  previous: number;
  next: number;
  hasPrevious: boolean;
  hasNext: boolean;
  label: string;
}

const wholeFrom = (least: number, value: unknown, otherwise: number): number =>
  Number.isSafeInteger(value) && (value as number) >= least ? (value as number) : otherwise;

/** Where a page stands in a list that the service cuts by offset; any of the numbers may be missing. */
export function pageState(total: unknown, offset: unknown, pageSize: unknown): PageState {
  const all = wholeFrom(0, total, 0);
  const before = wholeFrom(0, offset, 0);
  const size = wholeFrom(1, pageSize, 25);
  const next = before + size;
  const past = before >= all ? 'Page changed — go back' : undefined;
  return {
    previous: Math.max(0, before - size),
    next,
    hasPrevious: before > 0,
    hasNext: next < all,
    label: all ? (past ?? `${before + 1}–${Math.min(next, all)} of ${all}`) : 'None waiting',
  };
}
