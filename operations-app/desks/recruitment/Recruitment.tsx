import { useQuery } from '@tanstack/react-query';
import { InlineAlert, Screen, Tabs } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { RecruitmentProfile } from '../../api/recruitment/recruitmentRecords';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { useAppNavigation } from '../../desk-kit/navigation';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { Access } from './access/Access';
import { Applications } from './applications/Applications';
import { CareersContent } from './careers/CareersContent';
import { RecruitmentRead } from './common/RecruitmentRead';
import type { RecordTabProps } from './common/tabProps';
import { DashboardTab } from './dashboard/DashboardTab';
import { Emails } from './emails/Emails';
import { Approvals } from './hiring/Approvals';
import { AuditHistory } from './history/AuditHistory';
import { Interviews } from './interviews/Interviews';
import { recruitmentMe } from './queries';
import { Settings } from './settings/Settings';
import { type RecruitmentTab, tabsFor } from './tabs';
import { Vacancies } from './vacancies/Vacancies';

const CLOSED = { id: undefined, section: undefined };

/** A tab without a record, its list not narrowed. */
const BEGINNING = {
  ...CLOSED,
  status: undefined,
  q: undefined,
  page: undefined,
  vacancyId: undefined,
  department: undefined,
  since: undefined,
  mine: undefined,
};

/** The hiring of the platform's own staff, from the vacancy to the confirmed hire. */
export function Recruitment() {
  const me = useQuery(recruitmentMe());
  return (
    <Screen
      title="Recruitment"
      subtitle="Vacancies, applications, interviews and hiring decisions. Candidate details are shown only to the people given access to them."
    >
      <RecruitmentRead of={me} what="Recruitment" skeleton="tiles">
        {(profile) => <Sections profile={profile} />}
      </RecruitmentRead>
    </Screen>
  );
}

function Sections({ profile }: { profile: RecruitmentProfile }) {
  const { params, change, open, linkTo } = usePlace('Recruitment');
  const { linkOnTop } = useAppNavigation();
  const tabs = tabsFor(profile);
  const active = tabs.find(({ key }) => key === params.tab) ?? tabs[0];
  usePageTitle({ tab: active?.label });
  if (!active) {
    return (
      <InlineAlert tone="warning" title="You do not have recruitment access.">
        Recruitment access is given per task by the person who manages it. Other Operations access
        does not include it.
      </InlineAlert>
    );
  }

  const recordsOf = (tab: RecruitmentTab): RecordTabProps => {
    const at = (id: string) => ({ tab, ...CLOSED, id });
    return {
      openId: params.id,
      onOpen: (id) => (id ? open(at(id)) : change(CLOSED)),
      // On top of another tab, whose list is then where it was left.
      linkTo: (id) => (tab === active.key ? linkTo(at(id)) : linkOnTop('Recruitment', { tab, id })),
    };
  };
  const panels: Record<Exclude<RecruitmentTab, 'careers'>, () => ReactNode> = {
    dashboard: () => <DashboardTab onOpen={(tab, status) => open({ ...BEGINNING, tab, status })} />,
    vacancies: () => <Vacancies {...recordsOf('vacancies')} />,
    applications: () => <Applications {...recordsOf('applications')} />,
    interviews: () => <Interviews {...recordsOf('applications')} />,
    approvals: () => <Approvals {...recordsOf('applications')} />,
    emails: () => <Emails />,
    access: () => <Access />,
    settings: () => <Settings />,
    history: () => <AuditHistory />,
  };
  return (
    <>
      <Tabs
        accessibilityLabel="Recruitment sections"
        tabs={tabs}
        active={active.key}
        // The open one is the way back from a record to its list as it was left.
        onChange={(tab) => change({ ...(tab === active.key ? CLOSED : BEGINNING), tab })}
      />
      {params.tab && params.tab !== active.key && (
        <InlineAlert tone="warning">
          You do not have access to that part of Recruitment.
        </InlineAlert>
      )}
      {active.key !== 'careers' && panels[active.key]()}
      {/* Long texts are written there: a look into another tab doesn't cost them. */}
      <KeptWhileHidden shown={active.key === 'careers'}>
        <CareersContent />
      </KeptWhileHidden>
    </>
  );
}
