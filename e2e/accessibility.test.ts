import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { describe, test } from 'node:test';
import type { AxeResults, RunOptions } from 'axe-core';
import type { Page } from 'playwright-core';
import { addresses } from './addresses';
import { DESK, PHONE, useConsole } from './browser';

const CHECKER = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

const OPTIONS: RunOptions = {
  resultTypes: ['violations'],
  rules: {
    // Given are the colours, and what screen readers call some controls.
    'color-contrast': { enabled: false },
    'label-content-name-mismatch': { enabled: false },
  },
};

/** What the checker finds on a page, a line each. */
async function faults(page: Page): Promise<string[]> {
  await page.evaluate(CHECKER);
  const found = await page.evaluate(
    // biome-ignore lint/suspicious/noExplicitAny: the checker stands in the page
    (options) => (window as any).axe.run(document, options) as Promise<AxeResults>,
    OPTIONS,
  );
  return found.violations.flatMap(({ help, nodes }) =>
    nodes.map(({ target, html }) => `${help}: ${target} ${html.slice(0, 200)}`),
  );
}

const TABS = 4;

for (const [size, viewport] of Object.entries({ phone: PHONE, desk: DESK })) {
  describe(`on a ${size}`, () => {
    const vemora = useConsole(viewport);

    test('every desk can be used by screen reader and keyboard', async () => {
      await vemora.startWorkAs('Samuel Lubega');
      const waiting = [
        ...addresses(),
        '/order-desk?orderId=order-1002',
        '/dispatch?groupId=group-1004-1',
      ];
      assert.ok(waiting.length > 60, 'The route table was not read.');
      const { origin } = new URL(vemora.page.url());
      const found: string[] = [];
      const check = async () => {
        const page = await vemora.context.newPage();
        for (let address = waiting.pop(); address; address = waiting.pop()) {
          await page.goto(origin + address, { waitUntil: 'networkidle' });
          const heading = page.getByRole('main').getByRole('heading', { level: 1 }).first();
          await heading.waitFor().catch(() => found.push(`${address}: shows no heading`));
          for (const fault of await faults(page)) found.push(`${address}: ${fault}`);
        }
      };
      await Promise.all(Array.from({ length: TABS }, check));
      assert.deepEqual(found, []);
    });
  });
}

describe('the menu of a phone', () => {
  const vemora = useConsole(PHONE);

  test('is a dialog with a name', async () => {
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.page.getByRole('button', { name: 'Open menu' }).click();
    await vemora.page.getByRole('dialog', { name: 'Menu' }).waitFor();
    assert.deepEqual(await faults(vemora.page), []);
  });
});
