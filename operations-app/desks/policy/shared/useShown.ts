import { usePlace } from '../../../desk-kit/place/usePlace';

/** What the list of a rule's panel is narrowed to, as its address names it; for a `Select`. */
export function useShown<Value extends string>(
  options: readonly { value: Value }[],
  start: NoInfer<Value>,
) {
  const { params, change } = usePlace('Policy');
  return {
    value: options.find(({ value }) => value === params.show)?.value ?? start,
    onValueChange: (show: Value) => change({ show }),
  };
}
