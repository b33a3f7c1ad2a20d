import { useState } from 'react';
import type { AssignedCity } from '../../../api/workforceProfile';
import { useSearchText } from '../../../desk-kit/read/useSearchText';

/** Said beside a button that waits for it. */
export const CITY_FIRST = 'Enter the City id above first.';

/**
 * The city that a panel is about: the worker's own, or the one whose id is typed.
 * Reads use `cityId`, which follows once the typing pauses; writes use `typedId`.
 */
export function useTypedCity(assigned?: AssignedCity) {
  const [settled, settle] = useState('');
  const { text, change, submit } = useSearchText(settled, settle, { least: 1, keepsBlanks: true });
  return {
    cityId: assigned?.cityId ?? settled.trim(),
    /** What `cityId` was read from, for keys that keep the text as it was typed. */
    typedCity: settled,
    typedId: assigned?.cityId ?? text.trim(),
    field: {
      value: text,
      onChangeText: change,
      onSubmitEditing: submit,
      autoCapitalize: 'none',
      autoCorrect: false,
    } as const,
  };
}
