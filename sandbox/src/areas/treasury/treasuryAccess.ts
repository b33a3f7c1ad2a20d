import type { Context } from 'hono';
import type { TreasuryRole } from '../../../../operations-app/api/treasury/treasury';
import type { Asking } from '../../area';
import { TREASURY_COUNTRIES, type TreasuryCountryId } from '../../data/treasury';
import { refuse } from '../../refusal';
import { treasuryRole } from '../../world/treasury';

export const COUNTRY_IDS = Object.keys(TREASURY_COUNTRIES) as TreasuryCountryId[];

/** The country that is asked for, of those in which the person has a part. */
export function countryAsked(c: Context<Asking>, asked = c.req.query('countryId')) {
  const id = COUNTRY_IDS.find((one) => one === asked);
  const role = id && treasuryRole(c.var.person, id);
  return id && role
    ? { id, role }
    : refuse(403, 'You have no part in the treasury of this country.');
}

/** The same for a record of a country. */
export const roleIn = (c: Context<Asking>, countryId: TreasuryCountryId): TreasuryRole =>
  countryAsked(c, countryId).role;
