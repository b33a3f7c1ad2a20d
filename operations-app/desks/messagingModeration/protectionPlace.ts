import type { TabItem } from '@vemora/ui';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import type { Place } from '../../desk-kit/place/usePlace';

export type ProtectionPlace = Place<Partial<NonNullable<AppStackParams['MessagingModeration']>>>;

/** What each panel of the desk is given. */
export interface PanelProps {
  place: ProtectionPlace;
}

/**
 * A panel's tabs over the states of its records, for the kit's `Tabs`. The first one is current where the
 * address names none of them.
 */
export function statusTabs<Status extends string>(
  { params, change }: ProtectionPlace,
  tabs: readonly [TabItem<Status>, ...TabItem<Status>[]],
) {
  const { key: active } = tabs.find(({ key }) => key === params.status) ?? tabs[0];
  return { tabs, active, onChange: (status: Status) => change({ status }) };
}
