import { useState } from 'react';

/**
 * How many tries have failed so far, counted anew whenever one of the values in `subject` changes.
 * A report counts only while the try that it belongs to is the current one, so that a late or a
 * repeated report never skips a try.
 */
export function useFailedTries(...subject: unknown[]): [failed: number, reportFailure: () => void] {
  const [current, setCurrent] = useState({ subject, failed: 0 });
  const isSame =
    subject.length === current.subject.length &&
    subject.every((value, index) => Object.is(value, current.subject[index]));
  if (!isSame) setCurrent({ subject, failed: 0 });
  const reportFailure = () =>
    setCurrent((now) => (now === current ? { ...now, failed: now.failed + 1 } : now));
  return [isSame ? current.failed : 0, reportFailure];
}
