/*
 * Lists packed weights and sizes by category id, with hints on how far they can be relied on. A
 * category can have several: an entry without a profile_key speaks for the category at large,
 * while the others cover one kind of packaging or, through a selector, products with a certain
 * attribute. Two small helpers build the entries that repeat a shape.
 */
import type { CategoryMeasurement } from '../../../operations-app/api/shipping/categoryMeasurements';

/** Kilograms, then length, width and height in centimetres. */
type Packed = [
  kg: number | null,
  length: number | null,
  width: number | null,
  height: number | null,
];

/**
 * Just the packed numbers are required. Any other field of a measurement may be set to depart from
 * what a plain entry, such as that of fresh produce, leaves open.
 */
export interface PackedSeed extends Partial<CategoryMeasurement> {
  packed: Packed;
}

/**
 * Selects by a range of inches, and a null max leaves it open at the top. The two ranges for
 * phones meet at 5.5, so move both bounds together. Paint does the reverse: it lists exact values
 * in equals and leaves min and max null.
 */
const screens = (min: number, max: number | null): CategoryMeasurement['selector'] => ({
  attribute: ['screen_size'],
  min,
  max,
  equals: null,
  unit: 'in',
});

/**
 * Uses the archetype twice, as a field and in the key: 'soup-cup' gives
 * 'restaurant-packaging:soup-cup'. Two calls with one archetype would clash.
 */
const restaurant = (archetype: string, label: string, packed: Packed): PackedSeed => ({
  profile_key: `restaurant-packaging:${archetype}`,
  label,
  archetype,
  packed,
  isEstimate: false,
});

/** What the platform says of packed sizes, by category; the staff may have approved or changed it. */
export const PACKED_SIZES: Readonly<Record<string, readonly PackedSeed[]>> = {
  groceries: [
    {
      packed: [1.2, 25, 18, 10],
      source_type: 'CATEGORY_AVERAGE',
      confidence: 'MEDIUM',
      uncertainty_pct: 40,
      assumptions: 'One packet of the usual size, without a bag.',
    },
  ],
  'fresh-produce': [{ packed: [1, 30, 20, 15] }],
  'dairy-eggs': [{ packed: [1.1, 12, 12, 24], isEstimate: false }],
  restaurants: [
    restaurant('meal-box', 'Meal box', [0.9, 24, 18, 8]),
    restaurant('soup-cup', 'Soup cup', [0.6, 12, 12, 14]),
  ],
  shoes: [{ packed: [0.9, 33, 21, 12], source_type: 'COMPARABLE_LISTINGS', confidence: 'HIGH' }],
  phones: [
    { packed: [0.5, 20, 12, 7], source_type: 'MANUFACTURER', confidence: 'HIGH' },
    {
      profile_key: 'size:small-screen',
      label: 'Small phones',
      packed: [0.35, 17, 10, 6],
      isEstimate: false,
      archetype: 'phone-box',
      variability: 'ATTRIBUTE_DEPENDENT',
      selector: screens(3, 5.5),
    },
    {
      profile_key: 'size:large-screen',
      label: 'Large phones',
      packed: [0.6, 21, 13, 7],
      selector: screens(5.5, null),
    },
  ],
  'phone-accessories': [{ packed: [0.15, 15, 10, 4] }],
  cement: [{ packed: [50, 60, 40, 12], source_type: 'MANUFACTURER', confidence: 'HIGH' }],
  paint: [
    { packed: [5.4, 20, 20, 22] },
    {
      profile_key: 'capacity:20',
      label: '20 litres',
      packed: [26, 31, 31, 40],
      selector: {
        attribute: ['capacity_litres'],
        min: null,
        max: null,
        equals: [18, 20],
        unit: 'l',
      },
    },
  ],
  // Nobody has measured its sides yet.
  tools: [{ packed: [2.5, null, null, null] }],
};
