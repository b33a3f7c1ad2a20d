import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { beforeEach, describe, test } from 'node:test';
import { DESK, PHONE, useConsole } from './browser';

describe('on the way, a worker', () => {
  const vemora = useConsole(PHONE);
  const at = (path: string) => vemora.page.waitForURL((url) => url.pathname === path);

  beforeEach(async () => {
    await vemora.open();
    await vemora.signInAs('Esther Achieng');
  });

  test('goes from home to the next task and back', async () => {
    const { page } = vemora;
    await page.getByRole('link', { name: /Late — do this now/ }).click();
    await at('/fulfilment-desk');
    assert.equal(new URL(page.url()).searchParams.get('orderId'), 'order-00001001');
    await page.goBack();
    await page.getByText('My next task').waitFor();
  });

  test('has the menu out of the way after going back', async () => {
    const { page } = vemora;
    await page.getByRole('link', { name: /^Tasks/ }).click();
    await at('/work/tasks');
    await page.getByRole('button', { name: 'Open menu' }).click();
    await page.getByRole('dialog').waitFor();
    await page.goBack();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await page.getByText('My next task').waitFor();
  });

  test('opens what an alert is about, and comes back to the alerts', async () => {
    const { page } = vemora;
    await page.getByRole('link', { name: /^Tasks/ }).click();
    await page.getByRole('link', { name: 'Work alerts' }).click();
    await page.getByRole('link', { name: 'Open related work' }).first().click();
    await at('/orders/order-00001001');
    await page.goBack();
    await page.getByRole('link', { name: 'Alert settings' }).waitFor();
  });
});

describe('at a desk, an administrator', () => {
  const vemora = useConsole(DESK);

  test('finds a screen without a path again after a reload, and goes back from it', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/work/chats');
    await page.getByRole('link', { name: 'Partner chats' }).click();
    const heading = page.getByRole('heading', { name: 'Partner chats' });
    await heading.waitFor();
    await page.reload();
    await heading.waitFor();
    await page.goBack();
    await page.getByRole('link', { name: 'Worker chats' }).waitFor();
  });

  test('gets an export as a file', async () => {
    const { page } = vemora;
    await vemora.open();
    await vemora.signInAs('Samuel Lubega');
    for (const name of ['My account', 'Settings & Security', 'Exports & audit']) {
      await page.getByRole('link', { name }).first().click();
    }
    await page.getByLabel('From (YYYY-MM-DD)').fill('2026-02-01');
    await page.getByLabel('To (YYYY-MM-DD)').fill('2026-02-28');
    const saving = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Export orders' }).click();
    const file = await saving;
    assert.equal(file.suggestedFilename(), 'vemora-orders-2026-02-01-to-2026-02-28.csv');
    assert.match(await readFile(await file.path(), 'utf8'), /VM-1001/);
  });
});
