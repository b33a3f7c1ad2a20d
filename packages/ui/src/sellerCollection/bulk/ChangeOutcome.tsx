/*
 * Reports how a bulk change ended: the counts, the listings that didn't succeed, and a button to
 * preview again those that may pass next time. That button calls `reviewAgain` with this outcome
 * and the ids concerned, not `apply`.
 */
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { codeWords } from '../itemTexts';
import type { BulkChange } from './useBulkChange';

/**
 * Limits only the rows on screen. With 150 conflicts, 100 are listed but the button still covers
 * 150.
 */
const MOST_SHOWN = 100;

/** What may go through at another try. */
const PASSING = ['CONFLICT', 'RETRYABLE_FAILURE'];

interface Props {
  of: BulkChange;
  outcome: NonNullable<BulkChange['outcome']>;
  /** Whether another try is possible. */
  mayRetry: boolean;
}

/** What a change has done, and what it hasn't. */
export function ChangeOutcome({ of: bulk, outcome, mayRetry }: Props) {
  const { complete, replayed, summary, results } = outcome.result;
  // The counts are taken from the summary and not tallied from `results`.
  const { succeeded, skipped, conflicts, failed } = summary;
  const counts = `${succeeded} changed · ${skipped} skipped · ${conflicts} changed by someone else meanwhile · ${failed} not changed`;
  // Drawn from the full results, before the list is cut. Outcomes other than the two in `PASSING`,
  // skipped ones for instance, aren't tried again.
  const again = results.filter((one) => PASSING.includes(one.outcome)).map(({ id }) => id);
  return (
    <Stack gap={3} testID="collection-results">
      <InlineAlert tone={complete ? 'info' : 'warning'}>
        {`${counts}${replayed ? ' (already applied earlier: nothing changed twice)' : ''}.`}
      </InlineAlert>
      {results
        .filter((one) => one.outcome !== 'SUCCESS')
        .slice(0, MOST_SHOWN)
        .map(({ id, name, outcome: code, reason }) => (
          <ThemedText key={id} variant="bodySmall">
            {`${name || id}: ${codeWords(code)}${reason ? ` — ${reason}` : ''}`}
          </ThemedText>
        ))}
      <Row wrap gap={2}>
        {again.length > 0 && (
          <Button
            variant="secondary"
            disabled={bulk.busy || !mayRetry}
            onPress={() => bulk.reviewAgain(outcome, again)}
            testID="collection-retry"
          >
            {`Preview again for ${again.length}`}
          </Button>
        )}
        <Button variant="secondary" disabled={bulk.busy} onPress={bulk.leaveOutcome}>
          Done
        </Button>
      </Row>
    </Stack>
  );
}
