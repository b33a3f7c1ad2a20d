import { useQuery } from '@tanstack/react-query';
import { InlineAlert, Screen, Tabs } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import type { RecruitmentProfile } from '../../api/recruitment/recruitmentRecords';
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
  // Only the tab that it was meant for begins with it: a link from elsewhere may change the tab too.
  const [start, setStart] = useState<{ tab?: RecruitmentTab; status: string }>({ status: '' });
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

  const openTab = (tab: RecruitmentTab, status = '') => {
    setStart({ tab, status });
    change({ tab, id: undefined });
  };
  const recordsOf = (tab: RecruitmentTab): RecordTabProps => {
    const onOpen = (id?: string) => {
      // First the tab, so that going back from the record leads to its list.
      change({ tab, id: undefined });
      if (id) open({ id });
    };
    return {
      openId: params.id,
      onOpen,
      linkTo: (id) => ({ ...linkTo({ tab, id }), onPress: () => onOpen(id) }),
      initialStatus: start.tab === tab ? start.status : '',
    };
  };
  const panels: Record<RecruitmentTab, () => ReactNode> = {
    dashboard: () => <DashboardTab onOpen={openTab} />,
    // Built afresh for another initial status, so that a shortcut's list begins with its filter.
    vacancies: () => <Vacancies key={start.status} {...recordsOf('vacancies')} />,
    applications: () => <Applications key={start.status} {...recordsOf('applications')} />,
    interviews: () => <Interviews {...recordsOf('applications')} />,
    approvals: () => <Approvals {...recordsOf('applications')} />,
    careers: () => <CareersContent />,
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
        onChange={(tab) => openTab(tab)}
      />
      {params.tab && params.tab !== active.key && (
        <InlineAlert tone="warning">
          You do not have access to that part of Recruitment.
        </InlineAlert>
      )}
      {panels[active.key]()}
    </>
  );
}
