import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { Stack } from '../../layout/Arrange';
import { ChangeForm } from './ChangeForm';
import { ChangeOutcome } from './ChangeOutcome';
import { ChangeReview } from './ChangeReview';
import type { BulkChange } from './useBulkChange';

interface Props {
  of: BulkChange;
  isActive: boolean;
  /** The listings that fit what is being looked at; nothing while that was never answered. */
  total: number | undefined;
  /** Nothing can be asked now. */
  offline: boolean;
}

/** Changes many listings at once: chosen, reviewed, made. */
export function BulkPanel({ of: bulk, isActive, total, offline }: Props) {
  const { selection, reviewed, outcome, error } = bulk;
  const count = selection.isMatching ? total : selection.ids.length;
  const works = isActive && total !== undefined && (count || reviewed || outcome);
  // How a change ended is told also where the listings can't be read meanwhile.
  if (!works && !outcome && !error) return null;
  return (
    <Card testID="collection-bulk">
      <Stack>
        {works &&
          (reviewed ? (
            <ChangeReview of={bulk} reviewed={reviewed} offline={offline} />
          ) : (
            <ChangeForm of={bulk} total={total} offline={offline} />
          ))}
        {outcome && <ChangeOutcome of={bulk} outcome={outcome} mayRetry={isActive && !offline} />}
        {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      </Stack>
    </Card>
  );
}
