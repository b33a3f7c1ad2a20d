/*
 * Gives fallback weights and measures for packed restaurant orders, keyed by package kind. A
 * single helper builds each entry.
 */
import type { PackagingEstimate } from '../../../operations-app/api/shipping/restaurantPackaging';

/**
 * The three measures go in as length, width, height. Uncertainty is a whole percentage: 30 on the
 * meal box's 0.8 kg is 0.24 kg.
 */
const estimate = (
  label: string,
  weightKg: number,
  [lengthCm, widthCm, heightCm]: [number, number, number],
  uncertaintyPct: number,
): PackagingEstimate => ({ label, weightKg, lengthCm, widthCm, heightCm, uncertaintyPct });

/** What is taken of packed restaurant orders where nobody has approved anything else. */
export const BUILT_IN_PACKAGING: Readonly<Record<string, PackagingEstimate>> = {
  'meal-box': estimate('Meal box', 0.8, [22, 16, 7], 30),
  'soup-cup': estimate('Soup cup', 0.5, [11, 11, 13], 25),
  'snack-bag': estimate('Snack bag', 0.35, [20, 12, 8], 40),
  'whole-fish': estimate('Whole fish tray', 1.4, [38, 22, 9], 35),
  'family-platter': estimate('Family platter', 2.5, [40, 30, 12], 50),
  'drinks-carrier': estimate('Drinks carrier', 1.6, [22, 22, 20], 20),
};
