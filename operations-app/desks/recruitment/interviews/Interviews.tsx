import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Stack, Tabs, ThemedText, type Tone } from '@vemora/ui';
import type {
  InterviewStatus,
  RecruitmentInterviewRow,
} from '../../../api/recruitment/recruitmentRecords';
import { useInSight } from '../../../desk-kit/layout/inSight';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined, lowerCodeFirstGap } from '../../../desk-kit/words';
import { RecruitmentRead } from '../common/RecruitmentRead';
import type { ApplicationLinks } from '../common/tabProps';
import { when } from '../common/ugandaTime';
import { useChosenTab } from '../common/useChosenTab';
import { recruitmentInterviews } from '../queries';
import { namesOr } from './interviewWords';

const TABS = [
  { key: 'upcoming', label: 'Upcoming' },
  { key: 'past', label: 'Past and closed' },
] as const satisfies readonly { key: string; label: string }[];

const TONES: Partial<Record<InterviewStatus, Tone>> = { SCHEDULED: 'info', COMPLETED: 'success' };

/** The interviews of all applications that the worker may see. */
export function Interviews({ linkTo }: ApplicationLinks) {
  const [which, setWhich] = useChosenTab('status', TABS);
  // Whoever comes back from an application finds what has changed meanwhile.
  const read = useQuery({ ...recruitmentInterviews(which), enabled: useInSight() });
  return (
    <Stack gap={4}>
      <Tabs
        variant="pill"
        accessibilityLabel="Interviews"
        tabs={TABS}
        active={which}
        onChange={setWhich}
      />
      <ThemedText variant="bodySmall" tone="muted">
        Times are Uganda time. An interview is arranged from the application, on its Interviews tab.
      </ThemedText>
      <RecruitmentRead
        of={read}
        what="interviews"
        isEmpty={({ interviews }) => interviews.length === 0}
        empty={{
          icon: 'calendar',
          title: `No ${which} interviews.`,
          description: read.data?.seesAll ? undefined : 'You see the interviews you are named on.',
        }}
      >
        {({ interviews }) => (
          <RecordList of={interviews} rowKey="interviewId">
            {(interview) => (
              <InterviewEntry of={interview} isPast={which === 'past'} linkTo={linkTo} />
            )}
          </RecordList>
        )}
      </RecruitmentRead>
    </Stack>
  );
}

interface EntryProps extends Pick<ApplicationLinks, 'linkTo'> {
  of: RecruitmentInterviewRow;
  isPast: boolean;
}

const InterviewEntry = ({ of, isPast, linkTo }: EntryProps) => (
  <ListEntry>
    <RecordLine
      title={joined(of.candidateName, of.vacancyTitle)}
      mark={<Badge tone={TONES[of.status] ?? 'neutral'}>{lowerCodeFirstGap(of.status)}</Badge>}
      lines={[
        joined(
          lowerCodeFirstGap(of.type),
          when(of.scheduledAt),
          `${of.durationMinutes} minutes`,
          `reference ${of.reference}`,
        ),
        joined(
          `Interviewers: ${namesOr(of.interviewers, 'none')}`,
          `feedback ${of.feedbackGiven} of ${of.feedbackExpected}`,
        ),
      ]}
      alerts={[
        isPast && of.myFeedbackMissing && 'Your feedback is still missing.',
        of.needsClosing &&
          'The time has passed. Record the outcome, or that the candidate did not attend.',
      ]}
      actions={
        <Button
          size="sm"
          accessibilityLabel={`Open the application of ${of.candidateName}`}
          {...linkTo(of.applicationId)}
        >
          Open the application
        </Button>
      }
    />
  </ListEntry>
);
