import type { TextInputProps } from '@vemora/ui';
import type {
  NewPackagingEstimate,
  PackagingEstimate,
  PackagingProfile,
} from '../../../api/shipping/restaurantPackaging';
import { codeMarks } from '../../../desk-kit/words';

type ValueName = Exclude<keyof PackagingEstimate, 'label'>;
type PackedSize = Pick<PackagingEstimate, 'weightKg' | 'lengthCm' | 'widthCm' | 'heightCm'>;

/** The values of an estimate as they are typed, with what the City Manager is told. */
export type PackagingDraft = Record<ValueName | 'reason' | 'evidence', string>;

interface Field {
  name: ValueName;
  label: string;
  most: number;
  keyboard: TextInputProps['keyboardType'];
}

/** What can be changed of an estimate, in the order of the form. */
export const fields: readonly Field[] = [
  { name: 'weightKg', label: 'Packed weight (kg)', most: 100, keyboard: 'decimal-pad' },
  { name: 'lengthCm', label: 'Length (cm)', most: 300, keyboard: 'decimal-pad' },
  { name: 'widthCm', label: 'Width (cm)', most: 300, keyboard: 'decimal-pad' },
  { name: 'heightCm', label: 'Height (cm)', most: 300, keyboard: 'decimal-pad' },
  {
    name: 'uncertaintyPct',
    label: 'Capacity uncertainty (%)',
    most: 500,
    keyboard: 'number-pad',
  },
];

const PACKAGING_SOURCE_LABELS = {
  CATEGORY: { label: 'Approved on this category', tone: 'info' },
  INHERITED: { label: 'Inherited approved estimate', tone: 'info' },
  BUILT_IN: { label: 'Built-in ORVEL estimate', tone: 'neutral' },
} as const;
export const packagingSource = codeMarks(PACKAGING_SOURCE_LABELS);

const LEAST_SIZE = 0.01;
const TWO_DECIMALS = /^\d+(\.\d{1,2})?$/;

export const draftOf = (estimate: PackagingEstimate): PackagingDraft => ({
  weightKg: String(estimate.weightKg),
  lengthCm: String(estimate.lengthCm),
  widthCm: String(estimate.widthCm),
  heightCm: String(estimate.heightCm),
  uncertaintyPct: String(estimate.uncertaintyPct),
  reason: '',
  evidence: '',
});

function fieldError({ name, label, most }: Field, typed: string): string | null {
  const text = typed.trim();
  const value = TWO_DECIMALS.test(text) ? Number(text) : Number.NaN;
  if (name === 'uncertaintyPct') {
    const fits = Number.isInteger(value) && value <= most;
    return fits ? null : `${label}: enter a whole number from 0 to ${most}.`;
  }
  const fits = value >= LEAST_SIZE && value <= most;
  return fits ? null : `${label}: enter a number from ${LEAST_SIZE} to ${most}.`;
}

/** The first thing that keeps a draft from being handed in. */
export function packagingDraftError(draft: PackagingDraft): string | null {
  for (const field of fields) {
    const error = fieldError(field, draft[field.name]);
    if (error) return error;
  }
  const reason = draft.reason.trim().length;
  if (reason < 5 || reason > 500) return 'Give a reason of 5 to 500 characters.';
  if (draft.evidence.trim().length > 1000) return 'Evidence must be at most 1,000 characters.';
  return null;
}

export const valuesOf = (draft: PackagingDraft): Record<ValueName, number> => ({
  weightKg: Number(draft.weightKg),
  lengthCm: Number(draft.lengthCm),
  widthCm: Number(draft.widthCm),
  heightCm: Number(draft.heightCm),
  uncertaintyPct: Number(draft.uncertaintyPct),
});

/** What is sent of a draft; one with an error throws its text. */
export function packagingPayload(draft: PackagingDraft, cityId: string): NewPackagingEstimate {
  const error = packagingDraftError(draft);
  if (error) throw new Error(error);
  const city = cityId.trim();
  const evidence = draft.evidence.trim();
  return {
    ...(city && { cityId: city }),
    ...valuesOf(draft),
    reason: draft.reason.trim(),
    ...(evidence && { evidence }),
  };
}

/** Differs as soon as another estimate is in force. */
export const profileSignature = ({ key, source, row, effective }: PackagingProfile): string =>
  JSON.stringify([
    key,
    source,
    row?.measurement_id ?? null,
    row?.version ?? null,
    effective.weightKg,
    effective.lengthCm,
    effective.widthCm,
    effective.heightCm,
    effective.uncertaintyPct,
  ]);

/** The room that is planned for: an uncertain weight counts in full, each side by half. */
export function capacityPreview(estimate: Omit<PackagingEstimate, 'label'>): PackedSize {
  const { weightKg, lengthCm, widthCm, heightCm, uncertaintyPct } = estimate;
  const larger = 1 + uncertaintyPct / 200;
  return {
    weightKg: weightKg * (1 + uncertaintyPct / 100),
    lengthCm: lengthCm * larger,
    widthCm: widthCm * larger,
    heightCm: heightCm * larger,
  };
}

const short = (value: number): string => String(Number(value.toFixed(2)));

export const packedWords = ({ weightKg, lengthCm, widthCm, heightCm }: PackedSize): string =>
  `${short(weightKg)} kg | ${[lengthCm, widthCm, heightCm].map(short).join(' x ')} cm`;

/** Where the estimate in force comes from, and how far to trust it. */
export function originWords({ source, row, effective }: PackagingProfile): string {
  const version = row && `${row.target_id} v${row.version}`;
  return [packagingSource(source).label, version, `uncertainty ${effective.uncertaintyPct}%`]
    .filter(Boolean)
    .join(' | ');
}
