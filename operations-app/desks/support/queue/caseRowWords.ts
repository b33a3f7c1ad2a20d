import { formatDateTime } from '@vemora/ui';
import type { SupportCaseRow } from '../../../api/support/support';
import { formatAge, joined } from '../../../desk-kit/words';
import { channelLabel, destinationLabel } from '../supportWords';

export const caseLine = (item: SupportCaseRow): string =>
  joined(
    item.customer,
    channelLabel(item.channel),
    item.category,
    `age ${formatAge(item.age_ms)}`,
    `opened ${formatDateTime(item.created_at)}`,
    item.order_id && `order ${item.order_number || item.order_id}`,
  );

function holder({ assigned_to_me, assigned_operator_id }: SupportCaseRow): string {
  if (assigned_to_me) return 'Assigned to you';
  return assigned_operator_id ? 'Assigned to another worker' : 'Unassigned';
}

/** Who helps the customer now. */
export function handlingLine(item: SupportCaseRow): string {
  const { escalation, person_handling } = item;
  const why = escalation?.reason ? `: ${escalation.reason}` : '';
  return joined(
    holder(item),
    person_handling ? 'a person has taken over' : 'assistant thread',
    escalation && `escalated to ${destinationLabel(escalation.destination)}${why}`,
  );
}

const WAITING = ['QUEUED', 'REOPENED', 'ESCALATED'];

/** Agents take cases that nobody holds, and their own while the assistant still replies there. */
export function mayAccept(item: SupportCaseRow): boolean {
  const { status, assigned_to_me, assigned_operator_id, person_handling } = item;
  const isFree = assigned_to_me ? !person_handling : !assigned_operator_id;
  return WAITING.includes(status) && isFree;
}
