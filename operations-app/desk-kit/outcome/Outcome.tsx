import { InlineAlert } from '@vemora/ui';
import { useEffect } from 'react';
import { useInSight } from '../layout/inSight';
import { latest, type WriteOutcome } from './outcome';

interface HasOutcome {
  outcome?: WriteOutcome;
}

export interface OutcomeProps {
  /** One write, or several that share a line: then the latest speaks. */
  of: HasOutcome | readonly HasOutcome[];
  /** How a success looks. */
  tone?: 'info' | 'success';
  testID?: string;
}

export const latestOutcome = (of: OutcomeProps['of']): WriteOutcome | undefined =>
  [of]
    .flat()
    .map(({ outcome }) => outcome)
    .reduce(latest, undefined);

/** The line that says how a write ended. */
export function Outcome({ of, tone = 'info', testID }: OutcomeProps) {
  const latest = latestOutcome(of);
  const line = latest?.line;
  const inSight = useInSight();
  useEffect(() => (inSight ? line?.enter() : undefined), [inSight, line]);
  if (!latest?.text) return null;
  return (
    <InlineAlert
      tone={latest.tone === 'info' ? tone : latest.tone}
      action={latest.action}
      testID={testID}
    >
      {latest.text}
    </InlineAlert>
  );
}
