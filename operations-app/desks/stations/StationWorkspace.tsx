import { LoadingSkeleton, Tabs } from '@vemora/ui';
import { ActionsHeld } from '../../desk-kit/ModuleActions';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../desk-kit/read/useLast';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { maySetHours, tabsFor } from './stationTabs';

/** The tabs that the worker's modules allow. */
export function StationWorkspace() {
  const { params, change } = usePlace('StationDelivery');
  const { query, state, me } = useWorkspaceAccess();
  // While access can't be read again the tabs stay, for what was typed into them.
  const known = useLast(me);
  const profile = state === 'refused' ? undefined : known;
  const tabs = tabsFor(profile);
  const active = tabs.find(({ key }) => key === (params.tab || 'transit')) ?? tabs[0];
  usePageTitle({ tab: active?.label });

  const choose = (tab: string) => {
    if (tab === active?.key) return;
    const left = { q: undefined, page: undefined, cityId: undefined };
    // The station that was open goes with its tab; one that the screen was opened with waits there.
    change({ tab, ...left, ...(active?.key === 'compliance' && { stationId: undefined }) });
  };
  return (
    <>
      {state === 'reading' && <LoadingSkeleton />}
      <FailedReadNotice of={query} title="Couldn't load your access" />
      {active && (
        <>
          <Tabs
            accessibilityLabel="PUDO deliveries"
            tabs={tabs}
            active={active.key}
            onChange={choose}
          />
          <ActionsHeld value={!me}>
            <active.Content canSetHours={maySetHours(profile)} />
          </ActionsHeld>
        </>
      )}
    </>
  );
}
