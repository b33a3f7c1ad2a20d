import { Button, Card, formatDateTime, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type {
  RecruitmentApplication,
  RecruitmentFeedback,
  RecruitmentInterview,
} from '../../../api/recruitment/recruitmentRecords';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { joined, lowerCodeFirstGap } from '../../../desk-kit/words';
import type { Act } from '../applications/useAct';
import { workerOr } from '../common/recruitmentWords';
import { when } from '../common/ugandaTime';
import { CloseInterview } from './CloseInterview';
import { InterviewForm } from './InterviewForm';
import { INTERVIEW_KINDS, INTERVIEW_RECOMMENDATIONS, labelIn, namesOr } from './interviewWords';
import { OwnFeedback } from './OwnFeedback';

interface Props {
  d: RecruitmentApplication;
  i: RecruitmentInterview;
  act: Act;
}

interface PartProps {
  title: string;
  text?: string | null;
}

const Part = ({ title, text }: PartProps) => (
  <Stack gap={0}>
    <ThemedText variant="label">{title}</ThemedText>
    <ThemedText>{text || '—'}</ThemedText>
  </Stack>
);

const feedbackTitle = ({ mine, by, recommendation, rating, at }: RecruitmentFeedback) =>
  joined(
    mine ? 'You' : by || 'An interviewer',
    labelIn(INTERVIEW_RECOMMENDATIONS, recommendation),
    rating ? `${rating} of 5` : null,
    formatDateTime(at),
  );

/** One interview: what was agreed, what came of it, and what the worker can do about it. */
export function InterviewCard({ d, i, act }: Props) {
  const [changing, setChanging] = useState(false);
  return (
    <>
      {changing && (
        <OpenedInSight>
          <InterviewForm d={d} existing={i} act={act} onDone={() => setChanging(false)} />
        </OpenedInSight>
      )}
      {/* Feedback that is being written stays. */}
      <KeptWhileHidden shown={!changing}>
        <Agreed d={d} i={i} act={act} onChange={() => setChanging(true)} />
      </KeptWhileHidden>
    </>
  );
}

function Agreed({ d, i, act, onChange }: Props & { onChange: () => void }) {
  return (
    <Card elevation="flat">
      <Stack gap={3}>
        <Stack gap={0}>
          <ThemedText variant="subheading">
            {joined(
              `${labelIn(INTERVIEW_KINDS, i.type)} interview`,
              when(i.scheduledAt),
              `${i.durationMinutes} minutes`,
              lowerCodeFirstGap(i.status),
            )}
          </ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            Interviewers:{' '}
            {namesOr(
              i.interviewers.map(({ name }) => workerOr(name)),
              'none',
            )}
          </ThemedText>
        </Stack>
        <Part title="Sent to the candidate" text={i.candidateInstructions} />
        {!!i.internalNotes && <Part title="Internal notes" text={i.internalNotes} />}
        {!!i.outcome && (
          <Part
            title={`Outcome (internal) · next step: ${labelIn(INTERVIEW_RECOMMENDATIONS, i.recommendedNextStep)}`}
            text={i.outcome}
          />
        )}
        {i.feedback.length > 0 && (
          <Stack gap={2}>
            <ThemedText variant="subheading">Feedback (internal)</ThemedText>
            {i.feedback.map((entry) => (
              <Part key={entry.feedbackId} title={feedbackTitle(entry)} text={entry.comments} />
            ))}
          </Stack>
        )}
        {i.canGiveFeedback && !d.terminal && <OwnFeedback i={i} act={act} />}
        {d.can.manageInterviews && (
          <CloseInterview
            d={d}
            i={i}
            act={act}
            beside={
              <Button size="sm" variant="secondary" icon="edit" onPress={onChange}>
                Change
              </Button>
            }
          />
        )}
      </Stack>
    </Card>
  );
}
