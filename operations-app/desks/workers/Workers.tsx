import { Card, InlineAlert, LoadingSkeleton, Screen, type TabItem, Tabs } from '@vemora/ui';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { ActionsHeld } from '../../desk-kit/ModuleActions';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../desk-kit/read/useLast';
import { useRead } from '../../desk-kit/read/useRead';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { Appoint } from './Appoint';
import { Applications } from './applications/Applications';
import { Directory } from './directory/Directory';
import { History } from './History';
import { workforceHistory } from './queries';
import { TitleModules } from './TitleModules';

type Tab = 'workers' | 'appoint' | 'applications' | 'titles' | 'history';

const TABS: readonly TabItem<Tab>[] = [
  { key: 'workers', label: 'Workers', icon: 'users' },
  { key: 'appoint', label: 'Appoint', icon: 'user-plus' },
  { key: 'applications', label: 'Applications', icon: 'clipboard' },
  { key: 'titles', label: 'Job access defaults', icon: 'key' },
  { key: 'history', label: 'History', icon: 'clock' },
];

const CLOSED = 'Only a Country CEO or City Manager with the Workers module administers workers.';

/** Who works for the marketplace, and what each of them may do. */
export function Workers() {
  const { query, state, me, meNow } = useWorkspaceAccess();
  // While the access can't be read again, what was typed stays and its buttons wait.
  const last = useLast(me);
  const administers = state !== 'refused' && last?.canAdministerWorkers === true;
  return (
    <Screen title="Workers">
      {state === 'reading' && <LoadingSkeleton label="Loading your access" />}
      <FailedReadNotice of={query} title="Couldn't load your access" />
      {administers && (
        <ActionsHeld value={!meNow}>
          <Administration me={last} />
        </ActionsHeld>
      )}
      {!administers && (state === 'refused' || last) && (
        <InlineAlert>{query.data?.reconciliationNote || CLOSED}</InlineAlert>
      )}
    </Screen>
  );
}

function Administration({ me }: { me: WorkforceProfile }) {
  const { params, change } = usePlace('Workers');
  const { key: tab, label } = TABS.find(({ key }) => key === params.tab) ?? TABS[0] ?? {};
  usePageTitle({ tab: label });
  return (
    <>
      <Tabs
        accessibilityLabel="Workers"
        tabs={TABS}
        active={tab ?? 'workers'}
        // The list of workers stays narrowed over a look at another tab.
        onChange={(next) => change({ tab: next, operatorId: undefined, applicationId: undefined })}
      />
      {tab === 'workers' && <Directory me={me} />}
      <KeptWhileHidden shown={tab === 'appoint'}>
        <Appoint me={me} />
      </KeptWhileHidden>
      {tab === 'applications' && <Applications me={me} />}
      <KeptWhileHidden shown={tab === 'titles'}>
        <TitleModules />
      </KeptWhileHidden>
      {tab === 'history' && <WorkforceHistory />}
    </>
  );
}

function WorkforceHistory() {
  return (
    <Card>
      <DeskRead of={useRead(workforceHistory)} compact errorTitle="Could not load history">
        {(events) => <History events={events} />}
      </DeskRead>
    </Card>
  );
}
