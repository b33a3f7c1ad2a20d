import { Card, formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentRecommendation } from '../../../api/recruitment/recruitmentRecords';
import { joined, lowerCode } from '../../../desk-kit/words';

/** What HR recommended, and what the CEO made of it. */
export const Recommendation = ({ of }: { of: RecruitmentRecommendation }) => (
  <Card elevation="flat">
    <Stack gap={2}>
      <ThemedText variant="subheading">
        {joined(
          'HR recommendation',
          lowerCode(of.status),
          of.recommendedBy || 'a worker',
          formatDateTime(of.recommendedAt),
        )}
      </ThemedText>
      {!!of.summary && <ThemedText>{of.summary}</ThemedText>}
      {of.decidedAt && (
        <ThemedText variant="subheading">
          CEO decision: {lowerCode(of.status)} by {of.decidedBy || 'the CEO'} on{' '}
          {formatDateTime(of.decidedAt)}
        </ThemedText>
      )}
      {of.decidedAt && !!of.decisionComment && <ThemedText>{of.decisionComment}</ThemedText>}
    </Stack>
  </Card>
);
