import { Screen, Tabs } from '@vemora/ui';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { OutcomePlace } from '../../desk-kit/outcome/OutcomePlace';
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
        // The provider stays: typed bands must not turn up under another one's name.
        onChange={(tab) => change({ tab: tab === 'fees' ? tab : undefined, q: undefined })}
      />
      <OutcomePlace>
        {active === 'queue' && <RefundQueue />}
        {/* Its typed bands stay, whichever provider was chosen. */}
        <KeptWhileHidden shown={active === 'fees'}>
          <FeeSchedule />
        </KeptWhileHidden>
      </OutcomePlace>
    </Screen>
  );
}
