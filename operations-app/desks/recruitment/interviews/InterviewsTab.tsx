import { Button, Card, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import type { Act } from '../applications/useAct';
import { InterviewCard } from './InterviewCard';
import { InterviewForm } from './InterviewForm';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

/** The interviews of one application. */
export function InterviewsTab({ d, act }: Props) {
  const [arranging, setArranging] = useState(false);
  return (
    <Stack gap={4}>
      <ThemedText variant="bodySmall" tone="muted">
        Times are Uganda time.
      </ThemedText>
      {arranging ? (
        <InterviewForm d={d} act={act} onDone={() => setArranging(false)} />
      ) : (
        d.can.scheduleInterview && (
          <Button
            icon="calendar"
            onPress={() => setArranging(true)}
            style={{ alignSelf: 'flex-start' }}
          >
            Arrange an interview
          </Button>
        )
      )}
      {d.interviews.map((interview) => (
        <InterviewCard key={interview.interviewId} d={d} i={interview} act={act} />
      ))}
      {d.interviews.length === 0 && (
        <Card>
          <ThemedText tone="muted">No interviews yet.</ThemedText>
        </Card>
      )}
    </Stack>
  );
}
