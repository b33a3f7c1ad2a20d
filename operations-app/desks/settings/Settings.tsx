import { Button, ListGroup, ListRow, Screen } from '@vemora/ui';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { SETTINGS_TABS } from './settingsTabs';

/** The worker's own settings and the tools of the platform's administrators. */
export function Settings() {
  const { params, linkTo, change } = usePlace('Settings');
  const tab = SETTINGS_TABS.find(({ key }) => key === params.tab);
  usePageTitle({ tab: tab?.label });
  return (
    <Screen width="reading" title="Settings & Security">
      {tab ? (
        <>
          <Button
            variant="secondary"
            icon="chevron-left"
            onPress={() => change({ tab: undefined })}
          >
            All settings
          </Button>
          <tab.Content />
        </>
      ) : (
        <ListGroup title="Choose a setting">
          {SETTINGS_TABS.map(({ key, label, icon }) => (
            <ListRow key={key} title={label} icon={icon} {...linkTo({ tab: key })} />
          ))}
        </ListGroup>
      )}
    </Screen>
  );
}
