import type { IconName } from '@vemora/ui';
import type {
  RecruitmentPermission,
  RecruitmentProfile,
} from '../../api/recruitment/recruitmentRecords';

interface Tab {
  key: string;
  label: string;
  icon: IconName;
  /** Any one of them opens the tab. */
  permissions: readonly RecruitmentPermission[];
  /** Or this does. */
  or?: 'assigned' | 'canManageAccess';
}

/** In the order in which they stand. */
const TABS = [
  {
    key: 'dashboard',
    label: 'Dashboard',
    icon: 'gauge',
    permissions: ['DASHBOARD_VIEW'],
    or: 'assigned',
  },
  {
    key: 'vacancies',
    label: 'Vacancies',
    icon: 'clipboard',
    permissions: ['VACANCY_VIEW', 'VACANCY_EDIT', 'VACANCY_PUBLISH'],
  },
  {
    key: 'applications',
    label: 'Applications',
    icon: 'inbox',
    permissions: ['CANDIDATE_VIEW', 'FINAL_APPROVAL'],
    or: 'assigned',
  },
  {
    key: 'interviews',
    label: 'Interviews',
    icon: 'calendar',
    permissions: ['INTERVIEW_MANAGE'],
    or: 'assigned',
  },
  {
    key: 'approvals',
    label: 'CEO approvals',
    icon: 'user-check',
    permissions: ['FINAL_APPROVAL', 'HR_RECOMMEND'],
  },
  {
    key: 'careers',
    label: 'Careers page',
    icon: 'edit',
    permissions: ['CAREERS_CONTENT_EDIT'],
  },
  {
    key: 'emails',
    label: 'Emails',
    icon: 'mail',
    permissions: ['CANDIDATE_EMAIL', 'APPLICATION_REVIEW', 'HR_RECOMMEND', 'SETTINGS_MANAGE'],
  },
  { key: 'access', label: 'Access', icon: 'key', permissions: [], or: 'canManageAccess' },
  { key: 'settings', label: 'Settings', icon: 'settings', permissions: ['SETTINGS_MANAGE'] },
  { key: 'history', label: 'History', icon: 'history', permissions: ['AUDIT_VIEW'] },
] as const satisfies readonly Tab[];

export type RecruitmentTab = (typeof TABS)[number]['key'];

export const tabsFor = (profile: RecruitmentProfile) =>
  TABS.filter(
    ({ permissions, ...tab }: Tab) =>
      permissions.some((one) => profile.permissions.includes(one)) ||
      (tab.or !== undefined && profile[tab.or]),
  );
