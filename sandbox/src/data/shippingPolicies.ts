/*
 * Sets how goods may be listed and shipped, as one policy for the whole platform and further ones
 * by category. Each policy states only what it changes, and the rest comes from a level above.
 * Nothing is merged here, so the entries are not complete policies when read on their own.
 */
import type { HandlingFlag } from '../../../operations-app/desk-kit/trade/handlingFlags';

/** What one level of the catalogue sets; what is missing is inherited. */
export interface PolicySettings {
  listingMode?: string;
  variability?: string;
  requiredAttributes?: string[];
  shippingClass?: string;
  defaultConfidence?: string;
  /**
   * An empty list is not the same as a missing one, because only what is missing is inherited.
   */
  handlingFlags?: HandlingFlag[];
  /**
   * Flags to take away again; paint names HEAVY_EQUIPMENT, which building sets, and turns on
   * allowRelaxation with it.
   */
  relaxFlags?: HandlingFlag[];
  allowRelaxation?: boolean;
  maxAutoWeightKg?: number;
  maxAutoLongestCm?: number;
  /**
   * Only an explicit false, as for tools, switches a policy off; a missing value doesn't.
   */
  active?: boolean;
}

export const SEED_VERSION = '2026.1';

/**
 * The last place to inherit from. Building sets 20 kg itself but no length, so 120 cm comes from
 * here. Flags and variability aren't set here and can stay undefined.
 */
export const GLOBAL_POLICY: PolicySettings = {
  listingMode: 'AUTO',
  maxAutoWeightKg: 30,
  maxAutoLongestCm: 120,
};

/** The platform's own policies, by category. "Fashion" and "Agricultural supplies" have none. */
export const BASELINE_POLICIES: Readonly<Record<string, PolicySettings>> = {
  'food-drinks': { variability: 'STANDARDIZED', handlingFlags: ['FOOD'] },
  restaurants: {
    listingMode: 'CONFIRM',
    variability: 'HIGH_VARIABILITY',
    handlingFlags: ['TEMPERATURE_SENSITIVE', 'UPRIGHT'],
  },
  'dairy-eggs': { handlingFlags: ['TEMPERATURE_SENSITIVE'], defaultConfidence: 'HIGH' },
  'cooking-oil': { handlingFlags: ['LIQUID'], requiredAttributes: ['capacity_litres'] },
  electronics: { listingMode: 'CONFIRM', handlingFlags: ['FRAGILE'] },
  phones: { variability: 'ATTRIBUTE_DEPENDENT', requiredAttributes: ['screen_size', 'model'] },
  // Loosens what "Electronics" asks, and so in vain.
  cases: { listingMode: 'AUTO' },
  building: {
    listingMode: 'MEASURE',
    shippingClass: 'Bulky',
    handlingFlags: ['HEAVY_EQUIPMENT'],
    maxAutoWeightKg: 20,
  },
  paint: {
    allowRelaxation: true,
    relaxFlags: ['HEAVY_EQUIPMENT'],
    handlingFlags: ['LIQUID', 'UPRIGHT'],
    requiredAttributes: ['capacity_litres'],
  },
  'iron-sheets': { listingMode: 'UNSUPPORTED', variability: 'NON_PARCEL' },
  tools: { listingMode: 'SPECIAL_REVIEW', active: false },
  pharmacy: { listingMode: 'SPECIAL_REVIEW', variability: 'SPECIAL_HANDLING' },
};
