import { useQuery } from '@tanstack/react-query';
import { formatDate, InlineAlert, Stack, ThemedText } from '@vemora/ui';
import type { VisitFindings } from '../../../api/applications/applications';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { wardRecommendations } from '../queries';

const RECOMMENDED = 'RECOMMEND';

function verdict({ workerName, wardName, recommendation, notes }: VisitFindings): string {
  const who = `Ward Manager ${workerName ?? ''}${wardName ? ` (${wardName})` : ''}`;
  const said = recommendation === RECOMMENDED ? 'recommends' : 'does not recommend';
  return `${who.trimEnd()}: ${said}. ${notes}`;
}

function visit({
  visitedAt,
  locationConfirmed,
  photosConfirmed,
  trainedOnApp,
}: VisitFindings): string {
  const confirmed = (is: boolean) => (is ? 'confirmed' : 'not confirmed');
  const trained = trainedOnApp ? 'trained on the app' : 'not yet trained';
  return `Visited ${formatDate(visitedAt)} · location ${confirmed(locationConfirmed)} · photos ${confirmed(photosConfirmed)} · ${trained}`;
}

/** What Ward Managers found when they visited the applicant. */
export function WardRecommendations({ applicationId }: { applicationId: string }) {
  const read = useQuery(wardRecommendations(applicationId));
  const visits = read.data ?? [];
  return (
    <>
      {/* Whoever decides must not take a failure for "nobody was there". */}
      <FailedReadNotice of={read} compact title="Could not load the Ward Managers' visits" />
      {visits.length > 0 && (
        <Stack gap={2}>
          {visits.map((one) => (
            <InlineAlert
              key={one.recommendationId}
              tone={one.recommendation === RECOMMENDED ? 'info' : 'alert'}
            >
              {`${verdict(one)}\n${visit(one)}`}
            </InlineAlert>
          ))}
          <ThemedText variant="caption" tone="muted">
            A recommendation does not approve anything. You decide.
          </ThemedText>
        </Stack>
      )}
    </>
  );
}
