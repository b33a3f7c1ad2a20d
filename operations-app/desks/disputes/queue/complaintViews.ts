import type { DisputeDeskView, DisputeTab } from '../../../api/disputes/disputes';
import type { AppStackParams } from '../../../desk-kit/appStackParams';

export const DISPUTE_TABS: readonly { key: DisputeTab; label: string }[] = [
  { key: 'OPEN', label: 'Open' },
  { key: 'INVESTIGATING', label: 'Investigating' },
  { key: 'RESOLVED', label: 'Resolved' },
];

export const REFUND_OPTIONS = [
  { value: 'ANY', label: 'Any' },
  { value: 'REQUESTED', label: 'Refund requested' },
] as const;

export const EVIDENCE_OPTIONS = [
  { value: 'ANY', label: 'Any' },
  { value: 'WITH', label: 'Has evidence' },
  { value: 'WITHOUT', label: 'No evidence' },
] as const;

/** Everything but the page that decides which complaints the queue shows. */
export interface ComplaintFilters {
  tab: DisputeTab;
  /** What is searched for; empty for all. */
  term: string;
  refund: (typeof REFUND_OPTIONS)[number]['value'];
  evidence: (typeof EVIDENCE_OPTIONS)[number]['value'];
}

const known = <Value extends string>(
  options: readonly { value: Value }[],
  asked: string | undefined,
): Value | 'ANY' => options.find(({ value }) => value === asked)?.value ?? 'ANY';

/** What an address asks for; what it says and isn't known here counts as not said. */
export const complaintFilters = (
  address: NonNullable<AppStackParams['Disputes']>,
): ComplaintFilters => ({
  tab: DISPUTE_TABS.find(({ key }) => key === address.tab)?.key ?? 'OPEN',
  term: address.q ?? '',
  refund: known(REFUND_OPTIONS, address.refund),
  evidence: known(EVIDENCE_OPTIONS, address.evidence),
});

const unlessAny = <Value extends string>(value: Value) =>
  value === 'ANY' ? undefined : (value as Exclude<Value, 'ANY'>);

/** How the service is asked for them. */
export const complaintQuery = ({
  tab,
  term,
  refund,
  evidence,
}: ComplaintFilters): DisputeDeskView => ({
  tab,
  q: term,
  refund: unlessAny(refund),
  evidence: unlessAny(evidence),
});

const isClosed = (state: string): boolean => state.startsWith('RESOLVED');

/** The tone of the badge with the state of an order that somebody complained about. */
export const complaintTone = (state: string) => (isClosed(state) ? 'neutral' : 'alert');
