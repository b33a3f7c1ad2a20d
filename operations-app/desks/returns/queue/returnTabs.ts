import type { ItemReturnPage, ReturnTab } from '../../../api/itemReturns';
import type { AppStackParams } from '../../../desk-kit/appStackParams';

const TABS = [
  { key: 'DECISION', label: 'Needs decision' },
  { key: 'OPEN', label: 'Open' },
  { key: 'CLOSED', label: 'Closed' },
  { key: 'CATEGORIES', label: 'Item categories' },
] as const;

type TabKey = (typeof TABS)[number]['key'];

/** The tab that an address asks for. */
export const tabOf = ({ tab }: NonNullable<AppStackParams['ItemReturns']>): TabKey =>
  TABS.find(({ key }) => key === tab)?.key ?? 'DECISION';

/** The queue behind a tab; the categories are none. */
export const queueOf = (tab: TabKey): ReturnTab | undefined =>
  tab === 'CATEGORIES' ? undefined : tab;

/** The tabs with the sizes of their queues, as far as they are known. */
export const returnTabs = (counts: ItemReturnPage['counts'] = {}) =>
  TABS.map(({ key, label }) => {
    const count = (counts as Partial<Record<TabKey, number>>)[key];
    return { key, label: count === undefined ? label : `${label} (${count})` };
  });
