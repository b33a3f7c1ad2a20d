/*
 * Holds for each category a list of packed sizes, by profile, where a null profile key marks the
 * value for the whole category. A change takes two steps: changed checks the sent fields and
 * builds the next version without storing it, and set puts that value in the list. Restoring
 * throws the list away and builds it from the seeds again.
 */
import type {
  CategoryMeasurement,
  NewCategoryMeasurement,
} from '../../../operations-app/api/shipping/categoryMeasurements';
import { PACKED_SIZES, type PackedSeed } from '../data/categoryMeasurements';
import { refuse } from '../refusal';

/**
 * The seed is spread last, so what it gives replaces the defaults; packed holds kilograms, then
 * length, width and height in centimetres.
 */
const valueFrom = (categoryId: string, { packed, ...seed }: PackedSeed): CategoryMeasurement => ({
  measurement_id: `${categoryId} ${seed.profile_key ?? 'all'} 1`,
  profile_key: null,
  label: null,
  isEstimate: true,
  source_type: 'CATEGORY_AVERAGE',
  confidence: null,
  uncertainty_pct: null,
  version: 1,
  archetype: null,
  variability: null,
  selector: null,
  assumptions: null,
  weight_kg: packed[0],
  length_cm: packed[1],
  width_cm: packed[2],
  height_cm: packed[3],
  ...seed,
});

const seedsOf = (categoryId: string) => PACKED_SIZES[categoryId] ?? [];

/**
 * Gives null for a field left empty, but refuses zero, negative numbers and text that is no
 * number.
 */
const numberIn = (sent: string | number | undefined): number | null => {
  if (sent === undefined || sent === '') return null;
  return Number(sent) > 0 ? Number(sent) : refuse(400, `"${sent}" is no weight or size.`);
};

/**
 * " red, ,blue " gives red and blue.
 */
const listIn = (text = '') =>
  text
    .split(',')
    .map((piece) => piece.trim())
    .filter(Boolean);

const selectorIn = ({
  attribute,
  min,
  max,
  equals,
}: NonNullable<NewCategoryMeasurement['selector']>) => ({
  attribute: listIn(attribute),
  min: min ? Number(min) : null,
  max: max ? Number(max) : null,
  equals: listIn(equals),
  unit: null,
});

/** The packed weight and size that listings without their own are given, by category. */
export class CategoryMeasurements {
  #open = new Map<string, CategoryMeasurement[]>(
    Object.keys(PACKED_SIZES).map((id) => [id, seedsOf(id).map((seed) => valueFrom(id, seed))]),
  );

  in(categoryId: string): CategoryMeasurement[] {
    return this.#open.get(categoryId) ?? [];
  }

  /** One profile's value; without a key the category-wide one. */
  find(categoryId: string, profileKey?: string | null): CategoryMeasurement | undefined {
    return this.in(categoryId).find(({ profile_key }) => profile_key === (profileKey || null));
  }

  /** What a change would put in place; refuses what can't be one. */
  changed(sent: Partial<NewCategoryMeasurement>): CategoryMeasurement {
    const { targetId = '', profileKey = '', label, selector } = sent;
    // The value in force gives the next version number and the fields that a change doesn't send;
    // sizes left empty become null instead of keeping the old ones.
    const before = this.find(targetId, profileKey);
    const version = (before?.version ?? 0) + 1;
    return {
      ...valueFrom(targetId, { ...before, packed: [null, null, null, null] }),
      measurement_id: `${targetId} ${profileKey || 'all'} ${version}`,
      profile_key: profileKey || null,
      label: label ?? null,
      isEstimate: false,
      source_type: 'OPERATIONS',
      version,
      selector: selector ? selectorIn(selector) : null,
      weight_kg: numberIn(sent.weightKg),
      length_cm: numberIn(sent.lengthCm),
      width_cm: numberIn(sent.widthCm),
      height_cm: numberIn(sent.heightCm),
    };
  }

  set(categoryId: string, value: CategoryMeasurement) {
    const before = this.find(categoryId, value.profile_key);
    const all = this.in(categoryId);
    // Puts a new list in the map, so a list that was read before stays as it was.
    this.#open.set(
      categoryId,
      before ? all.map((one) => (one === before ? value : one)) : [...all, value],
    );
  }

  restore(categoryId: string) {
    this.#open.set(
      categoryId,
      seedsOf(categoryId).map((seed) => valueFrom(categoryId, seed)),
    );
  }
}
