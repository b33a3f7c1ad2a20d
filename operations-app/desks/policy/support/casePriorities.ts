/** The priorities of support cases as rules choose them; none stands for any. */
export const ANY_PRIORITY = [
  { value: '', label: 'Any' },
  { value: 'LOW', label: 'low' },
  { value: 'NORMAL', label: 'normal' },
  { value: 'HIGH', label: 'high' },
  { value: 'URGENT', label: 'urgent' },
] as const;

export type AnyPriority = (typeof ANY_PRIORITY)[number]['value'];
