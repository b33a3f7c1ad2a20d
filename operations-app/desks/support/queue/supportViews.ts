import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { SUPPORT_PRIORITY } from '../../../desk-kit/trade/supportCases';

type Address = NonNullable<AppStackParams['SupportQueue']>;

interface Choice {
  value: string;
  label: string;
}

export const SUPPORT_DESK_TABS: readonly Choice[] = [
  { value: 'ALL', label: 'All open' },
  { value: 'URGENT', label: 'Urgent' },
  { value: 'WAITING', label: 'Waiting for support' },
  { value: 'ASSIGNED', label: 'Assigned' },
  { value: 'ESCALATED', label: 'Escalated' },
  { value: 'RESOLVED', label: 'Resolved' },
];

export const PRIORITY_CHOICES: readonly Choice[] = [
  { value: '', label: 'Any priority' },
  ...Object.entries(SUPPORT_PRIORITY).map(([value, label]) => ({ value, label })),
];

export const ASSIGNEE_CHOICES: readonly Choice[] = [
  { value: '', label: 'Anyone' },
  { value: 'me', label: 'Mine' },
  { value: 'unassigned', label: 'Unassigned' },
];

const known = (choices: readonly Choice[], asked: string | undefined) =>
  choices.find(({ value }) => value === asked)?.value || undefined;

/** Which cases an address asks for; what isn't known here counts as not given. */
export const supportFilters = ({ tab, priority, assigned, q }: Address) => ({
  tab: known(SUPPORT_DESK_TABS, tab) ?? 'ALL',
  priority: known(PRIORITY_CHOICES, priority),
  assigned: known(ASSIGNEE_CHOICES, assigned),
  q,
});

export type SupportFilters = ReturnType<typeof supportFilters>;

/** The whole desk, from its beginning. */
export const EVERYTHING: Address = {
  customerId: undefined,
  tab: undefined,
  priority: undefined,
  assigned: undefined,
  q: undefined,
};
