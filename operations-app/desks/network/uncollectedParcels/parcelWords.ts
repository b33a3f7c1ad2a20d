import { formatDateTime, formatUgx } from '@vemora/ui';
import type {
  PudoCollectionDetail,
  PudoReturnLeg,
  UncollectedParcel,
} from '../../../api/network/uncollectedParcels';
import { codeLabels, joined, optionsOf } from '../../../desk-kit/words';

const STATES = {
  AWAITING_COLLECTION: 'Awaiting collection',
  DEADLINE_PASSED: 'Deadline passed',
  RETURN_ARRANGED: 'Return arranged',
  RETURN_IN_PROGRESS: 'Return in progress',
  SELLER_RECEIVED: 'Seller received',
  REFUNDED: 'Refunded',
  COLLECTED: 'Collected',
};

export const stateLabel = codeLabels(STATES);

export const STATE_OPTIONS = [{ value: '', label: 'All open cases' }, ...optionsOf(STATES)];

export const placeWords = ({ station_id, deadline_at }: UncollectedParcel): string =>
  joined(
    `PUDO Station ${station_id}`,
    deadline_at
      ? `deadline ${formatDateTime(deadline_at)}`
      : 'ready message not sent yet (clock not started)',
  );

export const arrivalWords = (parcel: PudoCollectionDetail): string =>
  joined(
    `Arrived ${formatDateTime(parcel.arrived_at)}`,
    `ready message ${parcel.notified_at ? formatDateTime(parcel.notified_at) : 'not sent'}`,
    `item ${formatUgx(parcel.item_amount)}`,
    `delivery ${formatUgx(parcel.delivery_fee)} (PUDO station share ${formatUgx(parcel.pudo_amount)})`,
  );

export const messageWords = ({
  kind,
  dedupe_key: key,
  sent_at,
}: PudoCollectionDetail['reminders'][number]): string =>
  joined(key === '-' ? kind : `${kind} (${key})`, formatDateTime(sent_at));

export const custodyWords = (event: PudoCollectionDetail['custody']['events'][number]): string =>
  joined(
    formatDateTime(event.occurred_at),
    `${event.holder_type} ${event.holder_id}`,
    event.evidence_type,
    `recorded by ${[event.recorded_by_type, event.recorded_by_id].filter(Boolean).join(' ')}`,
  );

export const entryWords = (entry: PudoCollectionDetail['ledger'][number]): string =>
  joined(
    entry.entry_type,
    [entry.account_type, entry.account_ref_id].filter(Boolean).join(' '),
    `${entry.debit_or_credit} ${formatUgx(entry.amount)}`,
  );

export const wayWords = (leg: PudoReturnLeg): string =>
  joined(
    `${leg.origin_type} ${leg.origin_id} → ${leg.destination_type} ${leg.destination_id}`,
    `agent share ${formatUgx(leg.fee_allocation)}`,
  );

export const agentWords = ({ assigned_agent_id, completed_by_agent_id }: PudoReturnLeg): string =>
  joined(
    `Assigned ${assigned_agent_id ?? 'nobody'}`,
    completed_by_agent_id && `completed by ${completed_by_agent_id}`,
  );

export function assignmentWords(assignment: PudoReturnLeg['assignments'][number]): string {
  const { assigned_at, agent_id, assigned_by_type, accepted_at, outcome, outcome_reason } =
    assignment;
  return joined(
    formatDateTime(assigned_at),
    `${agent_id} by ${assigned_by_type}`,
    accepted_at && `accepted ${formatDateTime(accepted_at)}`,
    outcome ? `${outcome}${outcome_reason ? ` (${outcome_reason})` : ''}` : 'open',
  );
}
