import { formatDateTime } from '@vemora/ui';
import type { DispatchException } from '../../../api/dispatch/dispatch';
import type { HandoverExceptionItem } from '../../../api/dispatch/handoverExceptions';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { codeLabels, joined, sentenceCode } from '../../../desk-kit/words';

export const HANDOVER_DECISION_LABELS: Readonly<Record<string, string>> = {
  MISSING: 'Missing at handover',
  DAMAGED: 'Damaged at handover',
  WRONG_PARCEL: 'Wrong parcel at handover',
};

export const HANDOVER_PARTY_LABELS: Readonly<Record<string, string>> = {
  RIDER: 'delivery agent',
  PUDO: 'pudo',
  PUDO_STATION: 'PUDO station',
};

export const handoverTitle = codeLabels(HANDOVER_DECISION_LABELS, sentenceCode);
const partyLabel = codeLabels(HANDOVER_PARTY_LABELS, (type) => type);

/** Between whom a parcel was to change hands, when, and what the receiver wrote. */
export function handoverLine({ sender, receiver, decided_at, note }: HandoverExceptionItem) {
  return joined(
    `From ${partyLabel(sender.type)} to ${partyLabel(receiver.type)}`,
    decided_at && formatDateTime(decided_at),
    note && `"${note}"`,
  );
}

export const exceptionLine = ({ detail, since }: DispatchException): string =>
  joined(detail, since && `since ${formatDateTime(since)}`);

/** The delivery that the desk can open for an exception; a failed one is no longer on the board. */
export const deliveryToOpen = ({ kind, fulfillment_group_id }: DispatchException) =>
  kind === 'DELIVERY_FAILED' ? undefined : fulfillment_group_id || undefined;

/** What the live map shows of an exception: rather its delivery partner than its order. */
export function placeOnMap({ agent_id, order_id }: DispatchException): AppStackParams['LiveMap'] {
  if (agent_id) return { focusAgentId: agent_id };
  return order_id ? { focusOrderId: order_id } : undefined;
}
