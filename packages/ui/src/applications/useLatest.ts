import { useEffect, useRef } from 'react';

/** The callback of the latest drawing, for what is called after a wait. */
export function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  }, [value]);
  return latest;
}
