import { type IconName, Screen, Tabs } from '@vemora/ui';
import type { ComponentType } from 'react';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { SupersededNotice } from '../../desk-kit/record/SupersededNotice';
import { Schedules } from './intercity/Schedules';
import { OwnerRules } from './OwnerRules';
import { OrderTools } from './parcel/OrderTools';
import { Queue } from './queue/Queue';

interface LogisticsTab {
  /** What an address calls it. */
  key: string;
  label: string;
  icon: IconName;
  Content: ComponentType;
}

const TABS: readonly LogisticsTab[] = [
  { key: 'queue', label: 'Needs action', icon: 'warning', Content: Queue },
  { key: 'order', label: 'Parcel tools', icon: 'package', Content: OrderTools },
  { key: 'schedules', label: 'Intercity', icon: 'calendar', Content: Schedules },
  { key: 'rules', label: 'Owner rules', icon: 'document', Content: OwnerRules },
];

/** Parcel problems that need more than another delivery partner: splits, reroutes, returns, departures. */
export function Logistics() {
  const { params, change } = usePlace('Logistics');
  const active = params.tab || (params.groupId ? 'order' : 'queue');
  const tab = TABS.find(({ key }) => key === active);
  const Content = tab?.Content ?? OwnerRules;
  usePageTitle({ tab: tab?.label });
  return (
    <Screen title="Logistics">
      <SupersededNotice
        current="Dispatch"
        label="Dispatch desk"
        what="Day-to-day delivery control"
      />
      <Tabs
        accessibilityLabel="Parcel problems"
        tabs={TABS}
        active={active}
        onChange={(next) =>
          change({
            // A parcel has one address, however it is reached: what is typed for it belongs there.
            tab: next === 'order' && params.groupId ? undefined : next,
            caseId: undefined,
            q: undefined,
          })
        }
      />
      <Content />
    </Screen>
  );
}
