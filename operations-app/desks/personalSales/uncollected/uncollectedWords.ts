import type {
  C2cUncollectedCase,
  C2cUncollectedDetail,
} from '../../../api/personalSales/personalSales';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { joined } from '../../../desk-kit/words';
import { dayOf, minuteOf, orDash, ugx } from '../salesWords';

/** In the order in which a parcel goes through them. */
export const UNCOLLECTED_STATE_LABELS: Readonly<Record<string, string>> = {
  AWAITING_COLLECTION: 'Waiting for the buyer',
  DEADLINE_PASSED: 'Deadline passed - return being arranged',
  RETURN_ARRANGED: 'Return arranged',
  RETURN_IN_PROGRESS: 'On its way back',
  RETURNED_TO_ORIGIN: "At the seller's PUDO",
  SELLER_RECEIVED: 'Collected by the seller',
  SELLER_UNCLAIMED: 'Unclaimed by the seller',
  COLLECTED: 'Collected by the buyer',
};

export const stateLabel = (state: string): string =>
  (Object.hasOwn(UNCOLLECTED_STATE_LABELS, state) && UNCOLLECTED_STATE_LABELS[state]) || state;

type Asked = NonNullable<AppStackParams['PersonalSales']>;

/** What the list is narrowed to. */
export const uncollectedFilters = ({ q, state, overdue, stationId }: Asked) => ({
  q,
  state,
  overdueOnly: overdue === 'yes',
  stationId,
});

/** What is known to be wrong with a case. */
export const troublesOf = (one: C2cUncollectedCase): string[] =>
  [
    one.overdue && 'Overdue',
    one.on_hold && 'On hold',
    one.financial_policy_state === 'POLICY_UNRESOLVED' && 'Money: policy unresolved',
    one.last_error && 'Stuck - check the error',
  ].filter((text): text is string => !!text);

export const datesLine = (one: C2cUncollectedCase): string =>
  joined(
    `Arrived ${minuteOf(one.arrived_at)}`,
    `buyer deadline ${minuteOf(one.deadline_at)}`,
    one.origin_arrived_at && `back at origin ${minuteOf(one.origin_arrived_at)}`,
    one.origin_arrived_at && `seller collects by ${dayOf(one.seller_collect_by)}`,
  );

export function moneyLines({ financial }: C2cUncollectedDetail): string[] {
  const delivery = financial.original_delivery_charge;
  return [
    joined(
      `Item ${ugx(financial.item_payment)}`,
      `delivery paid by ${orDash(delivery?.payer)} (buyer ${ugx(delivery?.buyer_paid)}, seller ${ugx(delivery?.seller_paid)})`,
      `return delivery allocated ${ugx(financial.return_delivery_cost?.allocated)} (not posted)`,
    ),
    joined(
      `Refund: ${orDash(financial.refund?.status)}`,
      `seller proceeds: ${orDash(financial.seller_proceeds?.status)}`,
      `platform fee: ${orDash(financial.platform_fee?.status)}`,
      `responsible party: ${orDash(financial.responsible_party)}`,
    ),
  ];
}

export const adjustmentLines = ({ financial }: C2cUncollectedDetail): string[] =>
  financial.recorded_adjustments.map((one) =>
    joined(
      minuteOf(one.created_at),
      [one.kind, one.amount && ugx(one.amount), one.party].filter(Boolean).join(' '),
      one.reason,
      one.recorded_by,
    ),
  );

/** What happened to a parcel, by heading. */
export const historyOf = ({ custody, return_legs, notifications, audit }: C2cUncollectedDetail) => [
  {
    title: 'Custody',
    lines: (custody?.events ?? []).map((one) =>
      joined(minuteOf(one.occurred_at), one.holder_type, one.evidence_type),
    ),
  },
  {
    title: 'Return legs',
    lines: return_legs.map((leg) =>
      joined(
        `${leg.sequence_number}. ${leg.origin_type} → ${leg.destination_type}`,
        leg.status,
        leg.completed_at && minuteOf(leg.completed_at),
      ),
    ),
  },
  {
    title: 'Notifications',
    lines: notifications.attempts.map((one) =>
      joined(
        minuteOf(one.attempted_at),
        one.audience,
        one.kind,
        one.error ? `${one.outcome} (${one.error})` : one.outcome,
      ),
    ),
  },
  {
    title: 'Audit',
    lines: audit.map((one) =>
      joined(minuteOf(one.created_at), one.action, one.actor_type, one.reason),
    ),
  },
];
