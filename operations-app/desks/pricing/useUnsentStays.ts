import { useEffectEvent, useLayoutEffect } from 'react';
import type { Form } from '../../desk-kit/form/useForm';

/**
 * For a form that goes on with what is typed when another record is chosen beside it. What was sent for the last one
 * may wait for approval and show nowhere, so it would go out for the next one too: only the rest stays.
 * @param about The record that it would be saved for now.
 */
export function useUnsentStays(
  { unsaved, reset, set }: Pick<Form<object, object>, 'unsaved' | 'reset' | 'set'>,
  about: string,
): void {
  const begin = useEffectEvent(() => {
    reset();
    set(unsaved);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another record begins anew.
  useLayoutEffect(() => begin(), [about]);
}
