import { useQuery } from '@tanstack/react-query';
import { Card, Stack, Tabs } from '@vemora/ui';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { History } from '../common/History';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { useChosenTab } from '../common/useChosenTab';
import { Hiring } from '../hiring/Hiring';
import { InterviewsTab } from '../interviews/InterviewsTab';
import { recruitmentApplication } from '../queries';
import { ApplicationTab } from './ApplicationTab';
import { Documents } from './Documents';
import { Header } from './Header';
import { Messages } from './Messages';
import { Review } from './Review';
import { type Act, useAct } from './useAct';

interface Props {
  applicationId: string;
  onClose: () => void;
}

/** One job application, from its arrival to the confirmed hire. */
export function Workspace({ applicationId, onClose }: Props) {
  const read = useQuery(recruitmentApplication(applicationId));
  const act = useAct(applicationId);
  usePageTitle({ record: read.data?.candidate.fullName });
  return (
    <Stack gap={4}>
      <BackButton onPress={onClose}>Back to applications</BackButton>
      <RecruitmentRead of={read} what="this application" skeleton="detail">
        {(d) => (
          <Stack gap={4}>
            <Header d={d} act={act} />
            <Sections d={d} act={act} />
          </Stack>
        )}
      </RecruitmentRead>
    </Stack>
  );
}

function Sections({ d, act }: { d: RecruitmentApplication; act: Act }) {
  const sections = [
    { key: 'application', label: 'Application', content: <ApplicationTab d={d} /> },
    {
      key: 'documents',
      label: 'Documents',
      count: d.documents.length,
      content: <Documents d={d} />,
    },
    { key: 'review', label: 'Review', content: <Review d={d} act={act} /> },
    {
      key: 'interviews',
      label: 'Interviews',
      count: d.interviews.length,
      content: <InterviewsTab d={d} act={act} />,
    },
    {
      key: 'hiring',
      label: 'Offer and decision',
      content: (
        <Card>
          <Hiring d={d} act={act} />
        </Card>
      ),
    },
    {
      key: 'messages',
      label: 'Messages',
      count: d.emails.length,
      content: <Messages d={d} act={act} />,
    },
    {
      key: 'timeline',
      label: 'Timeline',
      content: (
        <Card>
          <History
            entries={d.timeline}
            empty="No history to show, or you do not have access to it."
          />
        </Card>
      ),
    },
  ] as const;
  const [active, setActive] = useChosenTab('section', sections);
  return (
    <>
      <Tabs
        accessibilityLabel="Application sections"
        tabs={sections}
        active={active}
        onChange={setActive}
      />
      {sections.map(({ key, content }) => (
        <KeptWhileHidden key={key} shown={key === active}>
          {content}
        </KeptWhileHidden>
      ))}
    </>
  );
}
