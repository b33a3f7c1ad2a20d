import { useState } from 'react';

/**
 * The last value that there was, while there is none: for what may not vanish during a reading.
 * @param value The same object as long as nothing has changed, as reads give it.
 */
export function useLast<Value>(value: Value | undefined): Value | undefined {
  const [last, setLast] = useState(value);
  if (value !== undefined && value !== last) setLast(value);
  return value ?? last;
}
