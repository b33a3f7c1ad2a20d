import { Screen, Tabs } from '@vemora/ui';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useQueue } from '../../desk-kit/read/useQueue';
import { CustomerAccountPanel } from './shared/CustomerAccountPanel';

const TABS = [
  { key: 'restrictions', label: 'Restrictions' },
  { key: 'verifications', label: 'Verification' },
] as const;

/** Single customers: what they may do, and what they have proved. */
export function CustomerAccounts() {
  const { params, filter } = useQueue(usePlace('CustomerAccounts'), { record: 'record' });
  const tab = TABS.find(({ key }) => key === params.tab) ?? TABS[0];
  usePageTitle({ tab: tab.label });
  return (
    <Screen
      title="Customer accounts"
      subtitle="Find a customer, review restrictions or check verification."
    >
      <Tabs
        tabs={TABS}
        active={tab.key}
        onChange={(key) => filter({ tab: key, status: undefined })}
        accessibilityLabel="Customer accounts"
      />
      <CustomerAccountPanel key={tab.key} mode={tab.key} />
    </Screen>
  );
}
