import type { ReactNode } from 'react';
import type { OutcomeProps } from '../outcome/Outcome';
import { usePlaceOfOutcomes, WithinPlace } from '../outcome/OutcomePlace';

/**
 * Around a list of records that each have their own writes. What one came to after its record has left the list is
 * told where that stood: on a phone a line above the list is far away.
 * @param children Is given the `told` of the `RecordList`.
 */
export function ToldInList({ children }: { children: (told: OutcomeProps['of']) => ReactNode }) {
  const { told, surroundings } = usePlaceOfOutcomes();
  return <WithinPlace value={surroundings}>{children({ outcome: told })}</WithinPlace>;
}
