import { formatDateTime } from '@vemora/ui';
import type {
  MessagingRestriction,
  RestrictionKind,
} from '../../../api/messagingModeration/commerceProtection';
import { orDash } from '../../../desk-kit/words';

export const RESTRICTION_KIND_LABELS: Readonly<Record<RestrictionKind, string>> = {
  HOURS_24: '24-hour messaging restriction',
  DAYS_7: '7-day messaging restriction',
  SENIOR: 'Senior messaging restriction',
  URGENT: 'Urgent limited restriction',
};

/** A newer kind has no label. */
export const restrictionKind = (kind: string): string =>
  new Map(Object.entries(RESTRICTION_KIND_LABELS)).get(kind) ?? '';

export function restrictionLine(restriction: MessagingRestriction): string {
  const { kind, starts_at, expires_at, applied_by, lifted_at, lifted_by, lift_reason } =
    restriction;
  const period = `${formatDateTime(starts_at)} → ${formatDateTime(expires_at)}`;
  const lift = lifted_at
    ? ` · lifted ${formatDateTime(lifted_at)} by ${orDash(lifted_by)}: ${orDash(lift_reason)}`
    : '';
  return `${restrictionKind(kind)}: ${period} by ${orDash(applied_by)}${lift}`;
}
