import type {
  AssetEntitlement,
  EntitlementDecision,
  HistoryEvent,
} from '../../../api/merchants/merchantTools';
import { codeLabels, lowerCode } from '../../../desk-kit/words';
import {
  motorApprovalLabels,
  motorApprovalStatuses,
  motorRoleLabel,
  safeRoles,
} from '../shared/motors';

export const APPROVAL_FILTERS = motorApprovalStatuses.map((value) => ({
  value,
  label: motorApprovalLabels[value],
}));

export const DECISIONS: readonly { value: EntitlementDecision['status']; label: string }[] = [
  { value: 'ACTIVE', label: 'Allow selling / save roles' },
  { value: 'DENIED', label: 'Do not approve' },
  { value: 'SUSPENDED', label: 'Pause selling' },
  { value: 'REVOKED', label: 'Remove approval' },
];

export const approvalStatus = codeLabels(
  {
    ...motorApprovalLabels,
    NONE: 'No vehicle approval',
    NEEDS_REVIEW: motorApprovalLabels.WAITING,
    PENDING: motorApprovalLabels.WAITING,
  },
  String,
);

export const rolesLine = (stored: unknown): string =>
  safeRoles(stored).map(motorRoleLabel).join(' · ') || 'Roles need checking';

export const listingsLine = ({ listings }: AssetEntitlement): string =>
  listings?.map(({ count, state }) => `${count} ${lowerCode(state)}`).join(' · ') ||
  'No vehicle listings';

export const decisionLine = ({ created_at, to_status, reason }: HistoryEvent): string =>
  `${created_at.slice(0, 10)} · ${to_status} · ${reason ?? ''}`;
