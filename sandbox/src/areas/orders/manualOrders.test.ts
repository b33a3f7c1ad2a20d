/*
 * Plays an order placed by hand through the sandbox's HTTP routes, from the call to its
 * completion. The order first runs until it needs a rider, then the test assigns the first
 * suggested one and lets it run on. Time is simulated, since orders move by elapsed time.
 */
import { createSandbox } from '../../sandbox';

test('an order placed by hand goes on to its customer once Dispatch has found somebody', async () => {
  // The listed functions stay real because awaiting the app's answers may depend on them. The
  // clock is still faked, so advancing the timers also moves Date.now.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const { app, world } = createSandbox();
  const { token } = world.openSession(world.people['fulfilment-officer']);
  const ask = async (method: string, path: string, body?: object) => {
    const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
    const answer = await app.request(`/operations/${path}`, {
      method,
      headers,
      body: body && JSON.stringify(body),
    });
    return answer.json();
  };
  /** The states that the order goes through until it stops. */
  const journey = async (orderId: string) => {
    const states: string[] = [];
    for (let step = 0; step < 12; step += 1) {
      // Twenty seconds equal STEP_MS in manualOrders.ts, so the request that follows moves the
      // order by one step if it can move.
      jest.advanceTimersByTime(20_000);
      const { order } = await ask('GET', `orders/${orderId}`);
      // The same state twice in a row means that the order waits for somebody. The limit of 12
      // steps ends the loop if it never settles.
      if (order.state === states.at(-1)) break;
      states.push(order.state);
    }
    return states;
  };

  const { order_id } = await ask('POST', 'orders/manual', {
    customerPhone: '+256772100004',
    items: [{ merchant_product_id: 'product-3', quantity: 2 }],
    checkout: {
      fulfillmentType: 'DELIVERY',
      deliveryWardId: 'kampala-kololo',
      deliveryFeesByMerchant: { 'merchant-2': '5000' },
    },
  });
  expect((await journey(order_id)).at(-1)).toBe('AWAITING_RIDER_ASSIGNMENT');

  // The first order placed by hand gets the number 1500.
  const group = 'fulfillment-groups/group-1500-1';
  const { suggested, state_entered_at } = await ask('GET', `${group}/candidates`);
  await ask('POST', `${group}/assign-rider`, {
    riderId: suggested[0].rider_id,
    reasonCode: 'STANDARD_DISPATCH',
    expectedStateEnteredAt: state_entered_at,
  });
  expect((await journey(order_id)).at(-1)).toBe('COMPLETE');
});
