import { COLLECTION_POINTS } from '../data/collectionPoints';
import { CUSTOMERS, DELIVERY_PARTNERS, MERCHANTS } from '../data/marketplace';
import type { CityId } from '../data/places';
import { AFFILIATES, UNINVITED } from '../data/workerEarnings';
import { orderIdOf } from '../orderIdOf';

/** What the marketplace earned on one order from one of those who take part in it. */
export interface Revenue {
  orderId: string;
  at: number;
  /** Months since then; 0 for the one that is still open. */
  age: number;
  entityType: string;
  entityId: string;
  name: string;
  city: CityId;
  stream: 'ORDER' | 'DELIVERY' | 'LOGISTICS';
  /** What the customer paid. */
  spent: number;
  gross: number;
  /** What the payment provider took; nothing until its statement has been looked up. */
  fee: number | null;
  refunded: boolean;
}

const MONTHS = 4;
const STREAMS = {
  CUSTOMER: 'ORDER',
  MERCHANT: 'ORDER',
  DELIVERY_PARTNER: 'DELIVERY',
  PUDO_PARTNER: 'LOGISTICS',
} as const;

/** When a month began, counted back from this one. */
export function monthStart(age: number): number {
  const now = new Date();
  return Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - age, 1);
}

export const monthName = (age: number): string =>
  new Date(monthStart(age)).toLocaleDateString('en-GB', {
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });

export function detailsOf(entityId: string): { name: string; city: CityId } {
  const people: Record<string, { name: string; city: CityId }> = {
    ...CUSTOMERS,
    ...MERCHANTS,
    ...DELIVERY_PARTNERS,
  };
  const points: Record<string, { operator: string; city: CityId }> = COLLECTION_POINTS;
  const person = people[entityId];
  const point = points[entityId];
  return {
    name: person?.name ?? point?.operator ?? entityId,
    city: person?.city ?? point?.city ?? 'kampala',
  };
}

/** Two orders a month for everybody, the newest first. */
export function createRevenues(): Revenue[] {
  const everybody = [...AFFILIATES, ...UNINVITED];
  const revenues = everybody.flatMap(({ type, id }, place) =>
    Array.from({ length: MONTHS * 2 }, (_, turn): Revenue => {
      const age = Math.floor(turn / 2);
      const begin = monthStart(age);
      const end = age === 0 ? Date.now() : monthStart(age - 1);
      const number = 900 - turn * everybody.length - place;
      const spent = 18_000 + ((number * 7) % 60) * 1_500;
      return {
        orderId: orderIdOf(number),
        at: begin + (end - begin) * ((turn % 2 ? 0.2 : 0.6) + place / 50),
        age,
        entityType: type,
        entityId: id,
        ...detailsOf(id),
        stream: STREAMS[type],
        spent,
        gross: spent / 10,
        fee: age === 0 && place % 3 === 0 ? null : spent / 100,
        refunded: (place + turn) % 11 === 5,
      };
    }),
  );
  return revenues.sort((one, other) => other.at - one.at);
}
