import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { describe, test } from 'node:test';
import type { AxeResults, RunOptions } from 'axe-core';
import type { Page } from 'playwright-core';
import { ROUTE_NAMES } from '../../operations-app/shell/navigation/routeNames';
import { type PHONE, useConsole } from '../browser';
import { addresses } from './addresses';
import { type Place, walk, walkersOf } from './walk';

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
export async function faults(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(CHECKER);
  const found = await page.evaluate(
    // biome-ignore lint/suspicious/noExplicitAny: the checker stands in the page
    (options) => (window as any).axe.run(document, options) as Promise<AxeResults>,
    OPTIONS,
  );
  return found.violations.flatMap(({ help, nodes }) =>
    nodes.map(({ target, html }) => `${help}: ${target} ${html.slice(0, 200)}`),
  );
}

/** Opens every screen of the console, and what stands open on some. */
export function walkEveryDesk(viewport: typeof PHONE) {
  describe('every desk', () => {
    const vemora = useConsole(viewport);

    test('can be used by screen reader and keyboard', async () => {
      assert.equal(addresses().length, ROUTE_NAMES.length, 'The route table was not read whole.');
      const found: string[] = [];
      const look = async ({ page, at }: Place) => {
        const heading = page.getByRole('main').getByRole('heading', { level: 1 });
        if (!(await heading.count())) found.push(`${at}: shows no heading`);
        for (const fault of await faults(page)) found.push(`${at}: ${fault}`);
      };
      await walk(await walkersOf(vemora, 'Samuel Lubega'), look, {
        also: ['/order-desk?orderId=order-00001002', '/dispatch?groupId=group-1004-1'],
        briefly: true,
      });
      assert.deepEqual(found, []);
    });
  });
}
