import { useEffectEvent, useLayoutEffect } from 'react';
import type { Form } from './useForm';

/**
 * For a form that goes on with what is typed when another record is chosen beside it. What was sent for the last one
 * may wait for approval and show nowhere, so it would go out for the next one too: only the rest stays.
 * @param about The record that it would be saved for now.
 */
export function useUnsentStays(
  form: Pick<Form<object, object>, 'touched' | 'unsaved' | 'reset' | 'set'>,
  about: string,
): void {
  const begin = useEffectEvent(() => {
    // With nothing sent all stays as it is: typed anew, a text that the next record has too would go with its reading.
    if (Object.keys(form.unsaved).length === Object.keys(form.touched).length) return;
    form.reset();
    form.set(form.unsaved);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another record begins anew.
  useLayoutEffect(() => begin(), [about]);
}
