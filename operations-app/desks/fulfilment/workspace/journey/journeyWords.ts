import { formatDateTime } from '@vemora/ui';
import type {
  CustomerUnavailable,
  FulfilmentArrival,
  FulfilmentEta,
} from '../../../../api/fulfilment/fulfilment';
import { isMissing, joined } from '../../../../desk-kit/words';
import { supportWords } from '../supportWords';

/** When the parcel should be where. */
export function etaWords(eta: FulfilmentEta): string {
  const { revised_eta_at, delay_minutes, ended_at, ended_reason } = eta;
  const expected = `expected ${formatDateTime(eta.expected_arrival_at)}`;
  const revised = revised_eta_at ? `, now ${formatDateTime(revised_eta_at)}` : '';
  const late = delay_minutes && delay_minutes > 0 ? ` (${delay_minutes} min late)` : '';
  return joined(
    `To ${eta.destination_type.toLowerCase()}: ${expected}${revised}${late}`,
    ended_at && `ended (${ended_reason?.toLowerCase() ?? ''})`,
    `paid route requests ${eta.routing_requests}`,
  );
}

export function arrivalWords(arrival: FulfilmentArrival): string {
  const { destination_type, recorded_at, distance_m, accuracy_m } = arrival;
  return joined(
    `Arrived at ${destination_type.toLowerCase()} ${formatDateTime(recorded_at)} (server time)`,
    isMissing(distance_m) ? 'distance unknown' : `${distance_m} m from the destination`,
    !isMissing(accuracy_m) && `GPS ±${accuracy_m} m`,
  );
}

/** What was tried to reach a customer who doesn't answer. */
export function unavailableWords(report: CustomerUnavailable): string {
  const { started_at, call_attempts, min_call_attempts, converted_at, resolved_at } = report;
  const { at0, at5, at10 } = report.notices;
  const notices = [at0, at5, at10].filter(Boolean).length;
  const calls = `${call_attempts}/${min_call_attempts} call taps`;
  return joined(
    `Customer not answering since ${formatDateTime(started_at)}: ${calls}`,
    `notices ${notices}/3`,
    supportWords(report.support_alerted_at),
    converted_at
      ? `failed delivery recorded ${formatDateTime(converted_at)}`
      : resolved_at && 'resolved',
  );
}
