import { ListGroup, ListRow, Screen } from '@vemora/ui';
import { BackButton } from '../../desk-kit/layout/BackButton';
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
          <BackButton onPress={() => change({ tab: undefined })}>All settings</BackButton>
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
