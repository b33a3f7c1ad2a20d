/*
 * Holds the problem cases about parcels and writes down each change made to them. The cases are
 * seeded from `LOGISTICS_CASES`, with the order and merchant looked up through the parcel, so the
 * orders have to exist first. Later changes go through `change`, which raises the version and adds
 * one entry to the history. Records are changed in place, so whoever holds one sees the new state.
 */
import type { LogisticsCaseRecord } from '../../../operations-app/api/logistics/logistics';
import { timeAgo } from '../ago';
import { LOGISTICS_CASES } from '../data/logistics';
import { refuse } from '../refusal';
import type { Order } from './orders';
import { type OrderParcel, parcelIn } from './parcels';
import type { Person } from './people';

type Case = LogisticsCaseRecord['case'];
type Kind = (typeof LOGISTICS_CASES)[number]['kind'];

/** The states in which a case needs somebody. */
const WAITING = ['ACTION_REQUIRED', 'INVESTIGATION', 'REVIEW', 'BLOCKED', 'REQUESTED'];

const isWaiting = ({ case: { status } }: LogisticsCaseRecord) => WAITING.includes(status);

const aboutParcel = ({ order, line, parcel }: OrderParcel) => ({
  order_id: order.order.order_id,
  fulfillment_group_id: parcel.fulfillment_group_id,
  merchant_id: line.merchant.id,
});

/** The problems with parcels, each with its history. */
export class LogisticsCases {
  #records: LogisticsCaseRecord[];

  constructor(world: { orders: Order[] }) {
    // A seeded case starts at version 1 with one event by the system, the same shape that `open`
    // reaches for a worker.
    this.#records = LOGISTICS_CASES.map(
      ({ id, groupId, minutesAgo, blocked, action, ...seed }) => ({
        case: {
          ...seed,
          ...aboutParcel(parcelIn(world, groupId)),
          case_id: id,
          created_at: timeAgo(minutesAgo),
          blocked_reason: blocked ?? null,
          action_reason: action ?? null,
          version: 1,
        },
        history: [
          {
            event_id: `${id}-1`,
            occurred_at: timeAgo(minutesAgo),
            event_type: 'CASE_OPENED',
            actor_type: 'SYSTEM',
            actor_id: null,
          },
        ],
      }),
    );
  }

  waiting(): LogisticsCaseRecord[] {
    return this.#records.filter(isWaiting);
  }

  /**
   * Refuses with 404 when there is no such case, whereas `waitingFor` answers undefined.
   */
  find(caseId: string): LogisticsCaseRecord {
    const found = this.#records.find((record) => record.case.case_id === caseId);
    return found ?? refuse(404, 'This case does not exist.');
  }

  /** The case of this kind that still waits for a decision on the parcel. */
  waitingFor(groupId: string, kind: Kind): LogisticsCaseRecord | undefined {
    return this.waiting().find(
      (record) => record.case.kind === kind && record.case.fulfillment_group_id === groupId,
    );
  }

  open(parcel: OrderParcel, about: Pick<Case, 'kind' | 'status' | 'reason'>, person: Person) {
    // Version 0 and an empty history are only a start: the call of `change` below makes them
    // version 1 and the event `-1`. The id counts the cases held, so it must be taken before the
    // push.
    const opened: LogisticsCaseRecord = {
      case: {
        ...about,
        ...aboutParcel(parcel),
        case_id: `logistics-${71 + this.#records.length}`,
        created_at: timeAgo(0),
        version: 0,
      },
      history: [],
    };
    this.#records.push(opened);
    this.change(opened, 'CASE_OPENED', person, {});
  }

  change(
    record: LogisticsCaseRecord,
    event_type: string,
    { id: actor_id }: Person,
    changes: Partial<Case>,
  ) {
    // The version is merged last, so one passed within `changes` has no effect.
    Object.assign(record.case, changes, { version: record.case.version + 1 });
    record.history.push({
      event_id: `${record.case.case_id}-${record.history.length + 1}`,
      occurred_at: timeAgo(0),
      event_type,
      actor_type: 'OPERATOR',
      actor_id,
    });
  }
}
