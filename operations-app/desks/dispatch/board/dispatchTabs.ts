import type { DispatchBoardTab } from '../../../api/dispatch/dispatch';

/** The tabs that show deliveries, in the order in which one is looked for on them. */
export const BOARD_TABS: readonly DispatchBoardTab[] = [
  'UNASSIGNED',
  'ASSIGNED',
  'PICKUP',
  'DELIVERY',
];

export const DISPATCH_TABS = [
  { key: 'UNASSIGNED', label: 'Unassigned' },
  { key: 'ASSIGNED', label: 'Assigned' },
  { key: 'PICKUP', label: 'At pickup' },
  { key: 'DELIVERY', label: 'Delivery' },
  { key: 'EXCEPTIONS', label: 'Exceptions' },
  { key: 'RULES', label: 'Second pickup' },
] as const;

export type DispatchTab = (typeof DISPATCH_TABS)[number]['key'];

/** The tab that an address asks for, else the first. */
export const dispatchTab = (asked: string | undefined): DispatchTab =>
  DISPATCH_TABS.find(({ key }) => key === asked)?.key ?? 'UNASSIGNED';

/** What is read while a tab is open: the tabs without deliveries keep the first one's figures. */
export const boardTabOf = (tab: DispatchTab): DispatchBoardTab =>
  BOARD_TABS.find((key) => key === tab) ?? 'UNASSIGNED';

/** @param waiting Deliveries without a delivery partner, once that is known. */
export const dispatchTabs = (waiting?: number) =>
  DISPATCH_TABS.map(({ key, label }) => ({
    key,
    label: key === 'UNASSIGNED' && waiting !== undefined ? `${label} (${waiting})` : label,
  }));
