import { formatDateTime, formatUgx } from '@vemora/ui';
import type { ItemReturnCase, ReturnLeg } from '../../../api/returns/itemReturns';
import { joined, lowerCode, orDash } from '../../../desk-kit/words';

export const caseTitle = ({ order_ref, product_name, quantity, refund_amount }: ItemReturnCase) =>
  `Order ${order_ref} · ${product_name} x${quantity} · ${formatUgx(refund_amount)}`;

const merchantLine = (c: ItemReturnCase): string => {
  if (!c.merchant_decision) return '';
  const decided = `Merchant (${c.merchant_name ?? ''}): ${lowerCode(c.merchant_decision)}`;
  return c.merchant_decision_reason ? `${decided}. ${c.merchant_decision_reason}` : decided;
};

/** What is known of a return, a line each. */
export const caseLines = (c: ItemReturnCase): string[] =>
  [
    joined(
      lowerCode(c.state),
      `item ${lowerCode(c.item_location)}`,
      `money ${lowerCode(c.money_state)}`,
    ),
    `Customer (${c.customer_name ?? 'unnamed'}): ${c.reason}`,
    merchantLine(c),
    c.operations_decision
      ? `Operations: ${lowerCode(c.operations_decision)}. ${c.operations_decision_reason ?? ''}`
      : '',
    `Merchant's return record: ${joined(
      ...Object.entries(c.seller_return_history).map(
        ([key, value]) => `${lowerCode(key)} ${orDash(value)}`,
      ),
    )}`,
  ].filter(Boolean);

export const legLine = (leg: ReturnLeg): string => {
  const way = `${lowerCode(leg.origin_type)} to ${lowerCode(leg.destination_type)}`;
  const vehicle = leg.vehicle_class ? ` by ${lowerCode(leg.vehicle_class)}` : '';
  return joined(
    `${lowerCode(leg.direction)} ${leg.sequence_number}: ${way}${vehicle}`,
    lowerCode(leg.status),
    leg.carrier_rider_id && 'carrier assigned',
  );
};

export const historyLine = ({
  occurred_at,
  event_type,
  actor_type,
}: ItemReturnCase['history'][number]): string =>
  `${formatDateTime(occurred_at)} ${event_type.replace(/^ItemReturn/, '')} (${lowerCode(actor_type)})`;
