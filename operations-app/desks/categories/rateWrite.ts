import { type NewCategoryRate, setCategoryRate } from '../../api/categories/categoryRates';
import type { KnownBy } from '../../api/request';
import { partOf } from './rates';

/** What the writes to a category and its rates have in common. */
export const rateWrite = {
  failed: 'That did not work. Try again.',
  refresh: ['ops-categories', 'ops-commission-rates', 'ops-commission-history'],
  refreshAlways: true,
} as const;

/** Sets a retail rate that holds in a city from now on. */
export const startRate = (
  {
    percent,
    ...rate
  }: Pick<NewCategoryRate, 'categoryId' | 'cityId' | 'reason'> & { percent: string },
  known: KnownBy,
) =>
  setCategoryRate(
    {
      ...rate,
      commissionRate: partOf(percent),
      effectiveFrom: new Date().toISOString(),
      channel: 'B2C',
    },
    known,
  );
