import { useState } from 'react';
import { named } from './toldOf';
import type { Write } from './useWrite';

/**
 * For a form that stays as it is when it turns to another record: what a write came to is then told with
 * the name of the record that it was for.
 */
export function useNamedOutcome<Answer, Input>(
  write: Write<Answer, Input>,
  record: string,
): Write<Answer, Input> {
  const [written, setWritten] = useState(record);
  const { busy, outcome } = write;
  return {
    ...write,
    run: (input) => {
      if (!busy) setWritten(record);
      return write.run(input);
    },
    outcome: outcome && written !== record ? named(written, outcome) : outcome,
  };
}
