import { ThemedText } from '@vemora/ui';
import type { WriteOutcome } from '../../../desk-kit/write/useWrite';

/** Says a failure a second time, by buttons from which the line above a long record is out of sight. */
export const FailureAgain = ({ of: outcome }: { of?: WriteOutcome }) =>
  outcome?.tone === 'alert' ? (
    <ThemedText variant="bodySmall" tone="alert">
      {outcome.text}
    </ThemedText>
  ) : null;
