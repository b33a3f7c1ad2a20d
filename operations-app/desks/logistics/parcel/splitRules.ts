import type {
  NewSplitPlan,
  SplitLeg,
  SplitLegResolution,
  SplitPlan,
} from '../../../api/logistics/logistics';
import { amount } from '../../../desk-kit/form/kinds';
import { joined, lastEightOrDash, lowerCode } from '../../../desk-kit/words';

/** What is typed about one vehicle of a split. */
export interface SplitVehicle {
  agentId: string;
  vehicleId: string;
  /** How much it takes of each item, by the item's id. */
  qty: Readonly<Record<string, string>>;
}

/** Undefined for a text that is no quantity. */
export const quantityOf = (text = ''): number | undefined =>
  text.trim() ? amount.read(text.trim()) : 0;

/** The service checks that the vehicles together take the whole parcel. */
export const newLeg = (
  { agentId, vehicleId, qty }: SplitVehicle,
  items: SplitPlan['items'],
): NewSplitPlan['legs'][number] => ({
  agentId: agentId.trim(),
  vehicleId: vehicleId.trim(),
  items: items.flatMap(({ order_line_item_id: orderLineItemId }) => {
    const quantity = quantityOf(qty[orderLineItemId]);
    return quantity ? [{ orderLineItemId, quantity }] : [];
  }),
});

export const isDone = ({ status }: SplitLeg): boolean =>
  status === 'ARRIVED' || status === 'COMPLETED';

export function planTone(rollup: string) {
  if (rollup === 'ACTION_REQUIRED') return 'alert';
  return rollup === 'COMPLETE' ? 'healthy' : 'neutral';
}

export const legTitle = ({ parallel_index, items }: SplitLeg): string =>
  joined(
    `Leg ${parallel_index + 1}`,
    items.map(({ quantity, name }) => `${quantity}× ${name}`).join(', '),
  );

export const legLine = (leg: SplitLeg): string =>
  joined(
    `Delivery Partner ${lastEightOrDash(leg.agent_id)}`,
    `vehicle ${lastEightOrDash(leg.vehicle_id)}`,
    `held by ${lowerCode(leg.custody.holder_type)}`,
    `customer ${leg.customer_confirmed ? 'confirmed receipt' : 'not confirmed'}`,
  );

/** What is typed to repair a leg. */
export interface LegRepair {
  reason: string;
  agentId: string;
  vehicleId: string;
  /** Where the merchant's confirmation that the goods came back is found. */
  evidence: string;
}

const SHORTEST_EVIDENCE = 3;

export function reassignment({
  reason,
  agentId,
  vehicleId,
  evidence,
}: LegRepair): SplitLegResolution {
  const evidenceRef = evidence.trim();
  return {
    action: 'REASSIGN',
    reason,
    agentId: agentId.trim(),
    vehicleId: vehicleId.trim(),
    custodyReturnedToMerchant: evidenceRef.length >= SHORTEST_EVIDENCE,
    evidenceRef: evidenceRef || undefined,
  };
}
