/*
 * Holds what the platform takes from sales: rates by category and city with their history, fixed
 * rates, and wholesale rates. Mind the units, which differ: category rates are numbers as parts of
 * one, fixed rates are whole percents, and wholesale rates are decimal strings, again parts of
 * one.
 */
import type {
  FixedRate,
  WholesaleRates,
} from '../../../operations-app/api/categories/categoryRates';
import { type CityId, PLANNED_CITY } from './places';

export interface RateSeed {
  categoryId: string;
  /** Null in all cities. */
  cityId: CityId | typeof PLANNED_CITY.city_id | null;
  /** Parts of one, the latest first, each with the day from which it held. */
  rates: [rate: number, from: string, by: string | null, reason: string | null][];
}

/**
 * Rates of the top categories that hold in all cities: 0.12 is 12 %.
 */
const ALL_CITIES: Readonly<Record<string, number>> = {
  'food-drinks': 0.1,
  fashion: 0.12,
  electronics: 0.08,
  'home-garden': 0.09,
};

/**
 * Each top category gets its present rate and an older one of 0.08 whose author and reason are
 * unknown, hence null. City rows follow, such as groceries in Kampala at 7.5 %. The rate 0 for
 * garden furniture is a real rate, so test for a missing rate and not for a falsy one.
 */
export const CATEGORY_RATES: RateSeed[] = [
  ...Object.entries(ALL_CITIES).map(
    ([categoryId, rate]): RateSeed => ({
      categoryId,
      cityId: null,
      rates: [
        [rate, '2026-01-01T00:00:00.000Z', 'Joseph Okello', 'Rates for 2026'],
        [0.08, '2025-06-01T00:00:00.000Z', null, null],
      ],
    }),
  ),
  {
    categoryId: 'groceries',
    cityId: 'kampala',
    rates: [
      [0.075, '2026-09-14T06:20:00.000Z', 'Amina Nakato', 'Small margins on flour and sugar'],
      [0.09, '2026-03-01T05:00:00.000Z', 'Amina Nakato', 'Trial in Kampala'],
    ],
  },
  {
    categoryId: 'phones',
    cityId: 'kampala',
    rates: [[0.05, '2026-05-11T08:00:00.000Z', 'Joseph Okello', 'Thin margins']],
  },
  {
    categoryId: 'phones',
    cityId: 'jinja',
    rates: [[0.06, '2026-05-11T08:00:00.000Z', 'Joseph Okello', 'Thin margins']],
  },
  {
    categoryId: 'groceries',
    cityId: PLANNED_CITY.city_id,
    rates: [
      [0.06, '2026-12-01T08:00:00.000Z', 'Joseph Okello', 'To win the first shops'],
      [0.08, '2026-10-15T08:00:00.000Z', 'Joseph Okello', null],
    ],
  },
  {
    categoryId: 'garden-furniture',
    cityId: 'mbarara',
    rates: [[0, '2026-11-02T07:30:00.000Z', 'Joseph Okello', 'Free until the end of the year']],
  },
];

/**
 * Percent of whatever basis names: 50 on a first month's rent of 800,000 is 400,000.
 */
export const FIXED_RATES: FixedRate[] = [
  { key: 'used-items', label: 'Used items', percent: 5, basis: 'The sale price', editable: false },
  {
    key: 'motors',
    label: 'Vemora Motors',
    percent: 1.5,
    basis: 'The agreed price',
    editable: true,
  },
  {
    key: 'property',
    label: 'Vemora Property',
    percent: 50,
    basis: "The first month's rent",
    editable: true,
  },
];

/**
 * A null category_id marks the general rate. On 100,000 it takes 3,000, and the rate for building
 * 1,500.
 */
export const WHOLESALE_RATES: WholesaleRates['current'] = [
  { category_id: null, rate: '0.03' },
  { category_id: 'food-drinks', rate: '0.02' },
  { category_id: 'building', rate: '0.015' },
];
