import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { addresses } from './addresses';
import { DESK, useConsole, type Window } from './browser';
import { watchTraffic } from './look/quiet';
import { answerTypes } from './oddAnswers/answerTypes';
import { retellings } from './oddAnswers/retellings';

const WINDOWS = 6;

const ODD = /\b(null|undefined|NaN|Invalid Date)\b|\[object Object\]/;

/** What nobody should see on a screen: parts that fell, and lines with a raw "nothing" in them. */
async function faults(page: Page): Promise<string[]> {
  const fallen = page.locator('[data-testid$="-boundary"]').filter({ visible: true });
  const parts = await fallen.evaluateAll((all) =>
    all.map((one) => `${one.getAttribute('data-testid')} in "${one.parentElement?.textContent}"`),
  );
  const text = await page.locator('body').innerText();
  return [...parts, ...text.split('\n').filter((line) => ODD.test(line))];
}

/** Opens an address as its link would, without loading the console anew. */
const goTo = (page: Page, address: string) =>
  page.evaluate((to) => {
    history.pushState(null, '', to);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

/** The tabs of the open screen that lead to no other one. */
const tabs = (page: Page): Promise<string[]> =>
  page
    .locator('[role=tab][aria-selected=false]:not([href])')
    .filter({ visible: true })
    .evaluateAll((all) => all.map((tab) => tab.ariaLabel ?? tab.textContent ?? ''));

/** The first of each kind of record that the open screen leads to within itself. */
const records = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const kinds = new Map<string, string>();
    for (const { href } of document.querySelectorAll<HTMLAnchorElement>('a[href]')) {
      const { pathname, searchParams, search } = new URL(href);
      const kind = [...searchParams.keys()].join();
      if (pathname === location.pathname && kind && !kinds.has(kind)) {
        kinds.set(kind, pathname + search);
      }
    }
    return [...kinds.values()];
  });

describe('whatever the service answers', () => {
  const vemora = useConsole(DESK);

  for (const { name, retell, breaksTypes, briefly } of retellings(answerTypes())) {
    test(`every desk stands ${name}`, async () => {
      // A page behind another one of its window is never idle.
      const windows = await Promise.all(Array.from({ length: WINDOWS }, vemora.openWindow));
      await Promise.all(windows.map((one) => one.startWorkAs('Samuel Lubega')));
      vemora.sandbox.switches.retell = retell;
      const waiting = addresses();
      const found = new Set<string>();
      const titles = new Set<string>();
      const check = async ({ page }: Window) => {
        const rest = watchTraffic(page);
        const look = async (at: string) => {
          await rest();
          titles.add(await page.title());
          const all = await faults(page);
          const counted = all.filter((fault) => !breaksTypes || fault.startsWith('error-boundary'));
          for (const fault of counted) found.add(`${at}: ${fault}`);
        };
        for (let address = waiting.pop(); address; address = waiting.pop()) {
          await goTo(page, address);
          await look(address);
          if (briefly) continue;
          for (const name of await tabs(page)) {
            const tab = page.getByRole('tab', { name, exact: true }).filter({ visible: true });
            // Another tab may have opened a view without them.
            if (!(await tab.count())) continue;
            await tab.first().click();
            await look(`${address} "${name}"`);
          }
          for (const record of await records(page)) {
            await goTo(page, record);
            await look(record);
          }
        }
      };
      await Promise.all(windows.map(check));
      assert.ok(titles.size > 50, 'The screens were not opened.');
      assert.deepEqual([...found].sort(), []);
    });
  }
});
