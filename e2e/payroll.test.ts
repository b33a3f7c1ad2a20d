import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, useConsole } from './browser';
import { loseAnswers, press, see } from './steps';

const RUN = '/payroll?tab=runs&runId=pay-run-3';
const SLIP = {
  name: 'slip.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};

/** Somebody in a hurry presses twice. */
const confirmTwice = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name }).dblclick();

describe('a payment run', () => {
  const vemora = useConsole(DESK);

  async function workAs(name: string, path: string): Promise<Page> {
    const window = await vemora.openWindow();
    await window.startWorkAs(name);
    await window.open(path);
    return window.page;
  }

  test('pays workers once, though the answer was lost, and they read it in their own pay', async () => {
    const ceo = await workAs('Joseph Okello', RUN);
    await press(ceo, 'Authorize these exact terms');
    await confirmTwice(ceo, 'Authorize');
    await see(ceo, / · authorized by Joseph Okello /);

    const finance = await workAs('Ruth Kembabazi', RUN);
    const payment = await loseAnswers(finance, '**/pay-run-3/execute');
    await press(finance, 'Pay now');
    await confirmTwice(finance, 'Pay now');
    await see(finance, /It may have gone through/);
    await finance.getByLabel('Bank transfer reference').fill('FT-2209');
    await finance.getByRole('button', { name: 'Pay now' }).waitFor({ state: 'detached' });
    assert.equal(payment.times, 1);

    await press(finance, 'Confirm the transfer was made');
    const choosing = finance.waitForEvent('filechooser');
    await press(finance, 'Attach evidence');
    await (await choosing).setFiles(SLIP);
    await see(finance, 'Evidence attached: 1');
    await press(finance, 'Record bank transfer');
    await see(finance, / · bank ref FT-2209$/);
    await press(finance, 'Check status');
    await see(finance, 'Completed');

    const worker = await workAs('Sarah Nansubuga', '/earnings');
    await see(worker, /^For \S+ \(UGX\s802,500\) · paid /);
  });
});
