import { Button, ListGroup, ListRow, Screen } from '@vemora/ui';
import { useState } from 'react';
import { useRouteParams } from '../../desk-kit/navigation';
import { useReopened } from '../../desk-kit/useReopened';
import { SETTINGS_TABS } from './settingsTabs';

const tabOf = (key: string | undefined) => SETTINGS_TABS.find((tab) => tab.key === key);

/** The worker's own settings and the tools of the platform's administrators. */
export function Settings() {
  const [tab, setTab] = useState(tabOf(useRouteParams('Settings').tab));
  useReopened('Settings', (params) => {
    const named = tabOf(params.tab);
    if (named) setTab(named);
  });

  return (
    <Screen width="reading" title="Settings & Security">
      {tab ? (
        <>
          <Button variant="secondary" icon="chevron-left" onPress={() => setTab(undefined)}>
            All settings
          </Button>
          <tab.Content />
        </>
      ) : (
        <ListGroup title="Choose a setting">
          {SETTINGS_TABS.map((one) => (
            <ListRow key={one.key} title={one.label} icon={one.icon} onPress={() => setTab(one)} />
          ))}
        </ListGroup>
      )}
    </Screen>
  );
}
