import { describe, test } from 'node:test';
import { moveOn } from '../sandbox/src/world/placedOrders';
import { DESK, PHONE, useConsole } from './browser';
import { choose, press } from './steps';

for (const [size, viewport] of Object.entries({ phone: PHONE, desk: DESK })) {
  describe(`on a ${size}`, () => {
    const vemora = useConsole(viewport);

    /** Everybody else does their part, until the order has come this far. */
    function orderComesTo(state: string) {
      const order = vemora.sandbox.world.orders.find(
        (one) => one.order.order_id === 'order-00001500',
      );
      if (!order) throw new Error('The order was not placed.');
      for (let steps = 0; order.order.state !== state; steps++) {
        if (steps > 12) throw new Error(`The order stops at ${order.order.state}.`);
        moveOn(order);
      }
    }

    test('an order that a caller placed is seen through to its delivery', async () => {
      const { page } = vemora;
      await vemora.startWorkAs('Sarah Nansubuga');
      await vemora.open('/order-desk');
      await press(page, 'New manual order');
      await page.getByLabel('Customer phone').fill('+256772100004');
      await page.getByLabel('Merchant product id 1').fill('product-3');
      await choose(page, 'Fulfillment type', 'Delivery');
      await choose(page, 'Town or city', 'Kampala');
      await choose(page, 'Area', 'Kololo');
      await page.getByLabel('Merchant id 1').fill('merchant-2');
      await page.getByLabel('Delivery fee 1').fill('5000');
      await press(page, 'Submit order');
      await page.getByText('order-00001500').waitFor();

      orderComesTo('AWAITING_RIDER_ASSIGNMENT');
      await vemora.open('/fulfilment-desk?section=UNASSIGNED&q=1500');
      await page.getByRole('link', { name: /^VM-1500/ }).click();
      await press(page, 'Take this order');
      await page.getByText('You now own this order.').waitFor();
      await vemora.open('/dispatch');
      await page.getByRole('link', { name: /^00001500/ }).click();
      await press(page, 'Assign');
      await press(page, 'Confirm assignment');
      await page.getByText('Reassign · order 00001500').waitFor();

      // First the order: once it is complete, the board's next refresh takes its delivery away.
      await page.getByRole('link', { name: 'Open order' }).click();
      await page.waitForURL(/order-00001500/);
      orderComesTo('COMPLETE');
      await page.reload();
      await page.getByText('COMPLETE', { exact: true }).first().waitFor();
    });
  });
}
