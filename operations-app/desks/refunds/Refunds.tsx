import { Screen, Tabs } from '@vemora/ui';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FeeSchedule } from './fees/FeeSchedule';
import { RefundQueue } from './queue/RefundQueue';

const TABS = [
  { key: 'queue', label: 'Requests', icon: 'receipt' },
  { key: 'fees', label: 'Fee schedule', icon: 'wallet' },
] as const;

/** Where Finance decides on refunds and keeps what the providers take for them. */
export function Refunds() {
  const { params, change } = usePlace('Refunds');
  const active = params.tab === 'fees' ? 'fees' : 'queue';
  usePageTitle({ tab: TABS.find(({ key }) => key === active)?.label });
  return (
    <Screen title="Refunds">
      <Tabs
        tabs={TABS}
        active={active}
        onChange={(tab) =>
          change({ tab: tab === 'fees' ? tab : undefined, q: undefined, provider: undefined })
        }
      />
      {active === 'fees' ? <FeeSchedule /> : <RefundQueue />}
    </Screen>
  );
}
