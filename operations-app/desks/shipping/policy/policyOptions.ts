import { codeLabels } from '../../../desk-kit/words';

/** The first choice of each leaves the setting to the levels above. */
const INHERIT = { value: '', label: 'Inherit' } as const;

export const LISTING_MODE_OPTIONS = [
  INHERIT,
  { value: 'AUTO', label: 'Auto - Vemora’s size is enough' },
  { value: 'CONFIRM', label: 'Confirm - merchant confirms Vemora’s size' },
  { value: 'MEASURE', label: 'Measure - measurement policy (not a mandatory listing form)' },
  { value: 'SPECIAL_REVIEW', label: 'Special review - Vemora checks first' },
  { value: 'UNSUPPORTED', label: 'Not deliverable' },
] as const;

/** How much the packages of a category differ. */
export const VARIABILITY_OPTIONS = [
  INHERIT,
  { value: 'STANDARDIZED', label: 'Standardized - similar packages' },
  { value: 'ATTRIBUTE_DEPENDENT', label: 'Depends on size / model / capacity' },
  { value: 'HIGH_VARIABILITY', label: 'Varies widely' },
  { value: 'SPECIAL_HANDLING', label: 'Special handling' },
  { value: 'NON_PARCEL', label: 'Not a parcel' },
] as const;

export const CONFIDENCE_OPTIONS = [
  INHERIT,
  { value: 'HIGH', label: 'High' },
  { value: 'MEDIUM', label: 'Medium' },
  { value: 'LOW', label: 'Low' },
] as const;

export const POLICY_SOURCE_LABELS = {
  BASELINE: 'Vemora baseline',
  OPERATIONS: 'Operations',
  GENERATOR: 'generated, approved',
};

/** Who wrote a version; an unknown source as it was sent. */
export const sourceLabel = codeLabels(POLICY_SOURCE_LABELS, String);
