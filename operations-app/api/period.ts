import { withQuery } from './request';

/** Days, as YYYY-MM-DD, and the one city that is looked at. */
export interface Period {
  from?: string;
  to?: string;
  cityId?: string;
}

export const withPeriod = (address: string, { from, to, cityId }: Period = {}): string =>
  withQuery(address, { from, to, cityId });
