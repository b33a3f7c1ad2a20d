import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, useConsole } from './browser';
import { confirm, press, see } from './steps';

/** Presses a button, and confirms what its dialog asks. */
async function decide(page: Page, button: string, typed: Record<string, string>) {
  await press(page, button);
  await confirm(page, /^Confirm /, typed);
}

describe('on the desk for vehicles', () => {
  const vemora = useConsole(DESK);

  test('a listing is published, sold, refunded in part and paid out to the cent', async () => {
    const { page } = vemora;
    const why = { 'Why are you making this decision?': 'Seen' };
    await vemora.startWorkAs('Grace Namuli');
    await vemora.open('/work/trade');
    await page.getByText('Vehicle reviews and sales').click();

    await press(page, 'Open Vehicles to check');
    await press(page, 'Check vehicle: Toyota Noah 2009');
    await page.getByLabel(/^Reason/).fill('In order');
    await press(page, 'Approve');
    await see(page, 'Done.');
    await press(page, 'Back to Motors work');

    await press(page, 'Open Vehicle sales');
    await press(page, 'Open sale: Toyota Noah 2009');
    await see(page, 'Next money action');
    for (const step of [
      'Vehicle papers',
      'Inspection report',
      'Vehicle handed over',
      'Ownership transfer papers',
    ]) {
      await decide(page, `Accept: ${step}`, why);
    }
    await decide(page, 'Approve completion', why);
    await decide(page, 'Refund buyer', { ...why, 'Refund amount (UGX)': '100000.25' });
    await press(page, 'Check transfer');
    await decide(page, 'Send seller money', why);
    await see(page, 'Seller transfer · UGX 26,714,999.76');

    // Back leads through what was opened, one step at a time.
    await page.goBack();
    await see(page, 'Find sale');
    await page.goBack();
    await see(page, 'Choose the work you need to do today.');
    await page.goBack();
    await see(page, 'Specialist commerce');
  });

  test('a reload stays in the queue, and going back leads through the desk', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await vemora.open('/work/trade');
    await page.getByText('Vehicle reviews and sales').click();
    await press(page, 'Open Vehicle sales');
    await see(page, 'Find sale');
    await page.reload();
    await see(page, 'Find sale');
    await page.goBack();
    await see(page, 'Choose the work you need to do today.');
    await page.goBack();
    await see(page, 'Specialist commerce');
  });
});
