/*
 * Drives two signed-in workers through an assignment that needs an override: one requests it with
 * a reason, the other confirms it in a second window. The first page is not reloaded meanwhile and
 * must show the outcome by itself. Steps back through the history check which views left an entry
 * there.
 */
import { describe, test } from 'node:test';
import { DESK, useConsole } from './browser';

describe('dispatch', () => {
  const vemora = useConsole(DESK);

  test('one worker asks for an unusual assignment, and another allows it', async () => {
    const { page } = vemora;
    const delivery = page.getByText('Assign a delivery partner · order 00001004');
    const atQueue = (url: URL) => url.pathname === '/dispatch' && !url.search;
    // The clock is replaced before the console starts, so that timers set from then on can be
    // moved forward below.
    await page.clock.install();
    await vemora.startWorkAs('Sarah Nansubuga');
    await page.getByRole('link', { name: 'Trade', exact: true }).click();
    await page.getByRole('link', { name: 'Assign deliveries' }).first().click();
    await page.getByRole('link', { name: /^00001004/ }).click();
    await delivery.waitFor();
    await page.reload();
    await delivery.waitFor();
    // A reload adds no history entry, so one step back must reach the queue, whose address has no
    // query.
    await page.goBack();
    await page.waitForURL(atQueue);
    await delivery.waitFor({ state: 'detached' });

    await page.getByRole('link', { name: /^00001004/ }).click();
    await page.getByRole('button', { name: 'Try to assign' }).first().click();
    await page.getByRole('button', { name: 'Confirm assignment' }).click();
    await page.getByLabel('Why (required)').fill('He is on his way there');
    await page.getByRole('button', { name: 'Request override' }).click();
    await page.getByText(/^Requested, not assigned yet/).waitFor();

    const colleague = await vemora.openWindow();
    await colleague.startWorkAs('Amina Nakato');
    await colleague.open('/dispatch?groupId=group-1004-1');
    const confirm = colleague.page.getByRole('button', { name: 'Confirm override' });
    // The locator is looked up anew for each click: the first needs exactly one match, while
    // last() takes the latest in the document.
    await confirm.click();
    await confirm.last().click();
    await colleague.page.getByText(/Override confirmed/).waitFor();

    // Sixteen seconds pass at once and timers that are due fire, without a real wait.
    await page.clock.fastForward('00:16');
    await page.getByText('Reassign · order 00001004').waitFor();
    await page.goBack();
    await page.waitForURL(atQueue);
    await page.goBack();
    await page.waitForURL((url) => url.pathname !== '/dispatch');
  });
});
