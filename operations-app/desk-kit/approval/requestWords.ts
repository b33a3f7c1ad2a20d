import { formatDateTime } from '@vemora/ui';
import type { SecondConfirmationRequest } from '../../api/secondConfirmation';
import { joined, orDash, spacedCode } from '../words';

const STATUS_LABELS: Readonly<Record<string, string>> = {
  PENDING: 'Waiting for a second person',
  CONFIRMED: 'Confirmed, running',
  EXECUTED: 'Confirmed and done',
  REJECTED: 'Rejected',
  CANCELLED: 'Withdrawn',
  FAILED: 'Confirmed, but it could not be done',
};

const entriesOf = (record: object): string[] =>
  Object.entries(record)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([key, value]) => `${spacedCode(key)}: ${detailText(value)}`);

function detailText(value: unknown): string {
  if (value === null || value === undefined) return '';
  if (Array.isArray(value)) return value.map(detailText).join('; ');
  return typeof value === 'object' ? entriesOf(value).join(' · ') : String(value);
}

/** The named values of a request, a line each. */
export const detailLines = (details: Record<string, unknown> | null | undefined): string[] =>
  entriesOf(details ?? {});

/** A decided request in one line. */
export function historyLine(request: SecondConfirmationRequest): string {
  const { status, initiated_by, initiated_at, decided_by, decided_at } = request;
  const decidedAt = decided_at ? formatDateTime(decided_at) : '';
  return joined(
    STATUS_LABELS[status] ?? status,
    `requested by ${orDash(initiated_by)} ${formatDateTime(initiated_at)}`,
    decided_by && `decided by ${decided_by} ${decidedAt}`,
    request.decision_note,
    request.failure_reason,
  );
}
