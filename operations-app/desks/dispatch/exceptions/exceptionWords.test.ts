/*
 * Checks where an exception leads and how a handover is worded, on plain objects without
 * rendering.
 */
import type { DispatchException } from '../../../api/dispatch/dispatch';
import type { HandoverExceptionItem } from '../../../api/dispatch/handoverExceptions';
import { deliveryToOpen, handoverLine, placeOnMap } from './exceptionWords';

/**
 * Has a group, an order and an agent, so that each case can take away one target and see what is
 * left.
 */
const EXCEPTION: DispatchException = {
  key: 'a',
  kind: 'PICKUP_OVERDUE',
  title: 'Pickup overdue',
  severity: 'HIGH',
  detail: 'Mama Rose Kitchen',
  since: null,
  suggested_action: 'Reassign it.',
  fulfillment_group_id: 'group-1',
  order_id: 'order-1',
  agent_id: 'agent-1',
};

test('an exception leads to its delivery, unless that failed', () => {
  expect(deliveryToOpen(EXCEPTION)).toBe('group-1');
  expect(deliveryToOpen({ ...EXCEPTION, kind: 'DELIVERY_FAILED' })).toBeUndefined();
});

// Taking the ids away one by one walks through the order of choice: agent, then order, then no
// place at all.
test('the map shows the delivery partner before the order', () => {
  expect(placeOnMap(EXCEPTION)).toEqual({ focusAgentId: 'agent-1' });
  expect(placeOnMap({ ...EXCEPTION, agent_id: null })).toEqual({ focusOrderId: 'order-1' });
  expect(placeOnMap({ ...EXCEPTION, agent_id: null, order_id: null })).toBeUndefined();
});

// The missing time leaves no gap or stray separator in the line.
test('a handover names both sides and quotes the receiver', () => {
  const item: HandoverExceptionItem = {
    item_id: 'a',
    decision: 'DAMAGED',
    sender: { type: 'PUDO' },
    receiver: { type: 'PUDO_STATION' },
    decided_at: null,
    note: 'Wet box',
    order_id: null,
  };
  expect(handoverLine(item)).toBe('From pudo to PUDO station · "Wet box"');
  // A party type without a label is shown as its own code.
  expect(handoverLine({ ...item, receiver: { type: 'DEPOT' } })).toMatch(/^From pudo to DEPOT/);
});
