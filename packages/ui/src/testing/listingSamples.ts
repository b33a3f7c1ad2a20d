/*
 * Holds sample data for listing and checkout tests: a meal's options, a phone's facts and
 * instalments on two pages. The options and facts are shared objects, so a test that changes them
 * affects later ones in its file. `purchasePages` builds its answer anew: without a cursor it
 * points on to 'second', with one it ends the list.
 */
import type { InstalmentPage } from '../checkout/instalments';
import type { CustomizationOption } from '../listing/customization';
import type { ListingFacts } from '../listing/factSections';

/**
 * Prices stand in the order of the values: Large has 3000. The sides have three values but two
 * prices, so Greens covers the case without one.
 */
export const MEAL_OPTIONS: CustomizationOption[] = [
  {
    key: 'size',
    label: 'Size',
    type: 'SINGLE',
    required: true,
    values: ['Small', 'Large'],
    prices: [0, 3000],
  },
  { key: 'spice', label: 'Spice', type: 'SINGLE', values: ['Mild', 'Hot'] },
  {
    key: 'sides',
    label: 'Sides',
    type: 'MULTI',
    min_select: 1,
    max_select: 2,
    values: ['Rice', 'Matooke', 'Greens'],
    prices: [1000, 1500],
  },
  { key: 'sauce', label: 'Sauce', type: 'MULTI', max_select: 1, values: ['Groundnut', 'Beef'] },
  { key: 'note', label: 'Name on the box', type: 'TEXT', required: true, max_length: 20 },
];

/**
 * The empty `measurements` covers a listing that has none.
 */
export const PHONE_FACTS: ListingFacts = {
  description: 'A phone with two cards.',
  condition: { label: 'Refurbished', definition: 'Used, and made to work like new.' },
  refurbished: {
    provider: 'Kampala Phone Clinic',
    details: 'New battery',
    functional_condition: 'Works fully',
    cosmetic_condition: 'Light scratches',
  },
  brand: 'Tamu',
  specifications: [{ key: 'memory', label: 'Memory', value: '64 GB' }],
  measurements: [],
};

/** A customer's instalments on two pages. */
export const purchasePages = async (cursor?: string): Promise<InstalmentPage> => ({
  purchases: [
    {
      id: cursor ? 'purchase-0000-fridge02' : 'purchase-0000-phone001',
      status: 'ACTIVE',
      total: '1250000.00',
      paid: '400000.50',
      remaining: '849999.5',
      deadline: '2026-12-25T22:00:00Z',
    },
  ],
  next: cursor ? null : 'second',
});
