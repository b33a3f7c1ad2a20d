import assert from 'node:assert/strict';
import { beforeEach, describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, PHONE, useConsole } from './browser';
import { keptInPage, untilKept } from './keptInPage';

/** Locks the application, so the service asks him for the PIN 2468. */
const HASSAN = 'Hassan Mubiru';

/** As when a worker reads the sent code in another tab. */
const leaveAndComeBack = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
    Reflect.deleteProperty(document, 'visibilityState');
    document.dispatchEvent(new Event('visibilitychange'));
  });

describe('a step for which the service wants to know who is there', () => {
  const vemora = useConsole(DESK);
  let asked = 0;

  /** Confirms in a dialog that two-step codes end, up to the question for the PIN. */
  beforeEach(async () => {
    const { page, sandbox } = vemora;
    await vemora.open();
    await vemora.signInAs(HASSAN);
    await page.getByText('All workspaces').waitFor();
    sandbox.world.people['app-pin'].twoStep = true;
    asked = 0;
    page.on('request', (request) => {
      if (request.method() === 'POST' && request.url().endsWith('/two-step/disable')) asked += 1;
    });
    await page.getByRole('link', { name: 'Account Security' }).click();
    await page.getByRole('switch', { name: 'Two-step verification' }).click();
    await page.getByRole('button', { name: 'Turn off' }).click();
    await page.getByText('To turn off two-step verification.').waitFor();
  });

  test('is taken once more after the PIN, and not after a wrong one', async () => {
    const { page } = vemora;
    // The field has the keyboard at once, and again after a refusal.
    const ready = page.locator('input:focus');
    await ready.waitFor();
    await page.keyboard.type('1111');
    await page.getByRole('button', { name: 'Confirm' }).click();
    await page.getByText('That is not right. Try again.').waitFor();
    assert.equal(asked, 1);

    await ready.waitFor();
    await page.keyboard.type('2468');
    await page.keyboard.press('Enter');
    await page.getByText('Add another check when signing in').waitFor();
    assert.equal(asked, 2);
  });

  test('still has the keyboard after a lock that came up meanwhile', async () => {
    const { page } = vemora;
    const ready = page.locator('input:focus');
    await ready.waitFor();
    await page.keyboard.type('24');
    await leaveAndComeBack(page);
    const lock = page.getByRole('dialog', { name: 'Vemora is locked' });
    await lock.waitFor();
    await ready.waitFor();
    await page.keyboard.type('2468');
    await page.keyboard.press('Enter');
    await lock.waitFor({ state: 'hidden' });
    await ready.waitFor();
    await page.keyboard.type('68');
    await page.keyboard.press('Enter');
    await page.getByText('Add another check when signing in').waitFor();
  });

  test('is not taken when the worker declines, and the service says why', async () => {
    const { page } = vemora;
    await page.getByRole('dialog', { name: "Confirm it's you" }).getByText('Cancel').click();
    await page.getByText('Confirm it is you first.').waitFor();
    await page.getByText('On — codes go to').waitFor();
    assert.equal(asked, 1);
  });
});

describe('the page', () => {
  const vemora = useConsole(DESK);

  test('runs no script but those it was served with', async () => {
    const { page } = vemora;
    await vemora.open();
    await page.getByRole('button', { name: 'Continue with Google' }).waitFor();
    const refused = await page.evaluate(
      () =>
        new Promise((resolve) => {
          document.addEventListener('securitypolicyviolation', (event) =>
            resolve([event.effectiveDirective, 'isForeign' in window]),
          );
          const script = document.createElement('script');
          script.textContent = 'window.isForeign = true';
          document.head.append(script);
        }),
    );
    assert.deepEqual(refused, ['script-src-elem', false]);
  });
});

describe('a locked console', () => {
  const vemora = useConsole(PHONE);

  test('shows nothing before the pattern is drawn, and never stores it', async () => {
    const { page, sandbox } = vemora;
    sandbox.world.people['app-pin'].lock = { method: 'APP_PATTERN', secret: '1-5-9-2' };
    await vemora.open();
    await vemora.signInAs(HASSAN);
    const home = page.getByRole('heading', { name: 'Home' }).first();
    await home.waitFor();
    // The method is known on this device as soon as the service has named it.
    await untilKept(page, '_security_');
    await page.reload();
    await page.getByRole('dialog', { name: 'Vemora is locked' }).waitFor();
    assert.equal(await home.count(), 0);
    assert.equal(await page.title(), 'Vemora');

    for (const dot of [1, 5, 9, 2]) await page.getByLabel(`dot ${dot}`).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
    await home.waitFor();
    assert.equal(await page.title(), 'Vemora Operations');
    assert.ok(!(await keptInPage(page)).includes('1-5-9-2'));
  });

  test('frames nothing once it is opened over a page that nobody works in', async () => {
    const { page } = vemora;
    await vemora.startWorkAs(HASSAN);
    await untilKept(page, '_security_');
    await page.getByRole('link', { name: 'Trade' }).first().click();
    await page.locator('[role=group]:focus').waitFor();
    await leaveAndComeBack(page);
    const lock = page.getByRole('dialog', { name: 'Vemora is locked' });
    await lock.locator('input:focus').waitFor();
    await page.keyboard.type('2468');
    await page.keyboard.press('Enter');
    await lock.waitFor({ state: 'hidden' });
    await page.locator('[role=group]:focus').waitFor();
    assert.equal(await page.locator(':focus-visible').count(), 0);
  });

  test('lets the next worker in, and nobody back into the sign-in that was locked', async () => {
    const { page } = vemora;
    await vemora.startWorkAs(HASSAN);
    await untilKept(page, '_security_');
    await page.reload();
    const lock = page.getByRole('dialog', { name: 'Vemora is locked' });
    await lock.getByRole('button', { name: 'Sign out' }).click();
    await page.reload();
    await vemora.signInAs('Grace Namuli');
    await page.getByText('All workspaces').waitFor();
    assert.equal(await lock.count(), 0);
  });
});
