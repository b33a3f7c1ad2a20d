import type { ItemReturnPage, ReturnTab } from '../../../api/returns/itemReturns';
import type { AppStackParams } from '../../../desk-kit/appStackParams';

const TABS = [
  { key: 'DECISION', label: 'Needs decision' },
  { key: 'OPEN', label: 'Open' },
  { key: 'CLOSED', label: 'Closed' },
  { key: 'CATEGORIES', label: 'Item categories' },
] as const;

type Tab = (typeof TABS)[number];

/** The tab that an address asks for. */
export const tabOf = ({ tab }: NonNullable<AppStackParams['ItemReturns']>): Tab =>
  TABS.find(({ key }) => key === tab) ?? TABS[0];

/** The queue behind a tab; the categories are none. */
export const queueOf = ({ key }: Tab): ReturnTab | undefined =>
  key === 'CATEGORIES' ? undefined : key;

/** The tabs with the sizes of their queues, as far as they are known. */
export const returnTabs = (counts: ItemReturnPage['counts'] = {}) =>
  TABS.map(({ key, label }) => {
    const count = (counts as Partial<Record<Tab['key'], number>>)[key];
    return { key, label: count === undefined ? label : `${label} (${count})` };
  });
