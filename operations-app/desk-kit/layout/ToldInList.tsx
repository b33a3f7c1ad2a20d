import { type ReactNode, useState } from 'react';
import type { OutcomeProps } from '../outcome/Outcome';
import { usePlaceOfOutcomes, WithinPlace } from '../outcome/OutcomePlace';

interface InList {
  /** For the `RecordList`. */
  told: { about: string | undefined; of: OutcomeProps['of'] };
  /** Something is begun on a record. */
  begin: (recordId: string) => void;
}

/**
 * Around a list of records that each have their own writes. What one came to after its record has left the list is
 * told where that stood: on a phone a line above the list is far away.
 */
export function ToldInList({ children }: { children: (inList: InList) => ReactNode }) {
  const { told, surroundings } = usePlaceOfOutcomes();
  const [about, begin] = useState<string>();
  return (
    <WithinPlace value={surroundings}>
      {children({ told: { about, of: { outcome: told } }, begin })}
    </WithinPlace>
  );
}
