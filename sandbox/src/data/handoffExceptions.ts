import type { HandoffException } from '../../../operations-app/api/risk/handoffExceptions';
import { timeAgo } from '../ago';

/** Handovers of which the service isn't sure. */
export const HANDOFF_EXCEPTIONS: HandoffException[] = [
  {
    exception_id: 'handoff-1',
    kind: 'OFFLINE_PIN',
    order_id: 'order-00001016',
    agent_type: 'DELIVERY_PARTNER',
    agent_id: 'rider-1',
    captured_at: timeAgo(26),
    detail: 'The phone had no connection at the customer’s door.',
    ago: 21,
  },
  {
    exception_id: 'handoff-2',
    kind: 'PIN_RECOVERY',
    order_id: 'order-00001003',
    agent_type: 'DELIVERY_PARTNER',
    agent_id: 'rider-3',
    detail: 'The customer has a new phone.',
    ago: 8,
  },
  {
    exception_id: 'handoff-3',
    kind: 'PICKUP_REJECTED',
    order_id: 'order-00001002',
    agent_type: 'DELIVERY_PARTNER',
    agent_id: 'rider-2',
    detail: 'The bag is open.',
    ago: 11,
  },
  {
    exception_id: 'handoff-4',
    kind: 'PUDO_REROUTE',
    order_id: 'order-00001005',
    agent_type: 'PUDO',
    agent_id: 'pudo-1',
    ago: 41,
  },
  {
    exception_id: 'handoff-5',
    kind: 'NO_LOCATION_FIX',
    order_id: 'order-00001202',
    agent_type: 'DELIVERY_PARTNER',
    agent_id: 'rider-5',
    ago: 63,
  },
].map(({ ago, ...exception }) => ({ ...exception, status: 'OPEN', created_at: timeAgo(ago) }));
