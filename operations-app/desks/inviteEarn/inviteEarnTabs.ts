import type { IconName } from '@vemora/ui';
import type { OperationsModule } from '../../api/vocabulary';
import type { WorkforceProfile } from '../../api/workforceProfile';

export type InviteEarnTab = 'overview' | 'settings' | 'bdps' | 'referrals' | 'money';

interface TabRule {
  key: InviteEarnTab;
  label: string;
  icon: IconName;
  anyOf: readonly OperationsModule[];
  /** Also for workers whose area is less than the whole platform. */
  everyArea?: true;
}

export const INVITE_EARN_TABS: readonly TabRule[] = [
  {
    key: 'overview',
    label: 'Overview',
    icon: 'activity',
    anyOf: ['FINANCE', 'CUSTOMER_GROWTH'],
  },
  {
    key: 'settings',
    label: 'Settings & rates',
    icon: 'settings',
    anyOf: ['POLICIES'],
    everyArea: true,
  },
  { key: 'bdps', label: 'Partners', icon: 'user-plus', anyOf: ['FINANCE', 'CUSTOMER_GROWTH'] },
  { key: 'referrals', label: 'Referrals', icon: 'users', anyOf: ['FINANCE', 'CUSTOMER_GROWTH'] },
  { key: 'money', label: 'Withdrawals & exceptions', icon: 'wallet', anyOf: ['FINANCE'] },
];

/** The tabs that a worker's modules allow, wherever the worker's area is. */
export const inviteEarnTabsFor = (modules: readonly OperationsModule[]): InviteEarnTab[] =>
  INVITE_EARN_TABS.filter(({ anyOf }) => anyOf.some((module) => modules.includes(module))).map(
    ({ key }) => key,
  );

export function tabsOf(worker: Pick<WorkforceProfile, 'modules' | 'scope'> | undefined) {
  const allowed = inviteEarnTabsFor(worker?.modules ?? []);
  const everywhere = worker?.scope?.level === 'PLATFORM';
  return INVITE_EARN_TABS.filter(
    ({ key, everyArea }) => allowed.includes(key) && (everywhere || everyArea),
  );
}
