import { describe, test } from 'node:test';
import { PHONE, useConsole } from './browser';
import { confirm, press, see } from './steps';

const CASE = '/disputes?orderId=order-00000987';

describe('a complaint on a phone', () => {
  const vemora = useConsole(PHONE);

  test('is settled with a lower refund, which a second worker confirms', async () => {
    await vemora.startWorkAs('Grace Namuli');
    await vemora.open(CASE);
    const { page } = vemora;
    await press(page, 'Escalate to investigation');
    await confirm(page, 'Escalate');
    await see(page, 'Escalated to investigation.');
    await page.getByLabel(/^Resolution note/).fill('Size 37 in a box for 40');
    await press(page, 'Resolve — refund');
    await confirm(page, 'Resolve');
    await see(page, /^Resolved as refund/);
    await page.getByLabel(/^Partial amount/).fill('40000');
    await page.getByLabel(/^Why partial/).fill('One strap can be mended');
    await press(page, 'Request partial refund');
    await confirm(page, 'Send request');
    await see(page, /^Partial refund of 40000 instead of 65000/);

    const second = await vemora.openWindow();
    await second.startWorkAs('Samuel Lubega');
    await second.open(CASE);
    await press(second.page, 'Confirm partial refund');
    await confirm(second.page, 'Confirm partial refund');
    await see(second.page, /^Requested UGX\s40000/);
  });
});
