import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import type { AppStackParams, RouteName } from './appStackParams';

/**
 * Calls `take` with new parameters whenever the open screen is given some, also when they say the
 * same as before: whoever follows the same link twice wants to get there twice.
 */
export function useReopened<Name extends RouteName>(
  _name: Name,
  take: (params: Partial<NonNullable<AppStackParams[Name]>>) => void,
): void {
  const { params } = useRoute();
  const [taken, setTaken] = useState(params);
  if (params === taken) return;
  // While drawing, so that nobody sees the old place first.
  setTaken(params);
  if (params) take(params);
}
