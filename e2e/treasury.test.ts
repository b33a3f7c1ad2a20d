import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, useConsole } from './browser';
import { confirm, loseAnswers, press, see } from './steps';

const TRANSFER = '9a41c07e';

async function find(page: Page, transfer: string) {
  await page.goto('/treasury?tab=transfers&countryId=uganda');
  await page.getByLabel('Find transfer in this list').fill(transfer);
  await see(page, /^Transfer .{8} · /);
}

/** Takes a step of the only transfer on the page. */
async function take(page: Page, step: string, typed: Record<string, string> = {}) {
  await press(page, step);
  await confirm(page, step, typed);
}

describe('in the treasury', () => {
  const vemora = useConsole(DESK);

  test('money leaves by two workers, once, though the last answer is lost', async () => {
    const { page } = vemora;
    const finance = await vemora.openWindow();
    await vemora.startWorkAs('Joseph Okello');
    await find(page, TRANSFER);
    await take(page, 'Authorize');
    await see(page, /^Authorize: the transfer is now Authorized/);
    await take(page, 'Submit');
    await see(page, /^Submit: the transfer is now Transfer started/);

    await finance.startWorkAs('Ruth Kembabazi');
    await find(finance.page, TRANSFER);
    const execution = await loseAnswers(finance.page, '**/confirm');
    await take(finance.page, 'Record execution', { 'Bank / Paytota reference': 'FT-78' });
    await see(finance.page, /It may have gone through/);
    // It was read again, and has left the open transfers.
    await see(finance.page, /^No transfers here/);
    assert.equal(execution.times, 1);
  });

  test('a spreadsheet gets an export whose names it can read', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Joseph Okello');
    await page.goto('/treasury?tab=exports');
    const saving = page.waitForEvent('download');
    await press(page, 'Transfers (CSV)');
    await page.getByRole('dialog', { name: "Confirm it's you" }).getByLabel('Code').fill('123456');
    await press(page, 'Confirm');
    const file = await readFile(await (await saving).path(), 'utf8');
    assert.match(file, /^\uFEFFtransfer,status,amount,/);
    // The keyboard is where it was before somebody had to prove who they are.
    await page.locator('button:focus', { hasText: 'Transfers (CSV)' }).waitFor();
  });
});
