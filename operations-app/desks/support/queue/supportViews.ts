import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { SUPPORT_PRIORITY } from '../../../desk-kit/trade/supportCases';
import { optionsOf } from '../../../desk-kit/words';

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

const PRIORITY_CHOICES: readonly Choice[] = [
  { value: '', label: 'Any priority' },
  ...optionsOf(SUPPORT_PRIORITY),
];

const ASSIGNEE_CHOICES: readonly Choice[] = [
  { value: '', label: 'Anyone' },
  { value: 'me', label: 'Mine' },
  { value: 'unassigned', label: 'Unassigned' },
];

/** Behind "More filters". */
export const MORE_CHOICES = [
  { of: 'priority', label: 'Priority', options: PRIORITY_CHOICES },
  { of: 'assigned', label: 'Assigned to', options: ASSIGNEE_CHOICES },
] as const;

/** Which cases an address asks for; what isn't known here counts as not given. */
export const supportFilters = ({ tab, priority, assigned, q }: Address) => ({
  tab: knownChoice(SUPPORT_DESK_TABS, tab) ?? 'ALL',
  priority: knownChoice(PRIORITY_CHOICES, priority),
  assigned: knownChoice(ASSIGNEE_CHOICES, assigned),
  q,
});

/** The whole desk, from its beginning. */
export const EVERYTHING: Address = {
  customerId: undefined,
  tab: undefined,
  priority: undefined,
  assigned: undefined,
  q: undefined,
};
