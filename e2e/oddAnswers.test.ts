import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { addresses } from './addresses';
import { DESK, useConsole } from './browser';
import { watchTraffic } from './look/quiet';
import { answerTypes } from './oddAnswers/answerTypes';
import { retellings } from './oddAnswers/retellings';

const PAGES = 6;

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

  for (const { name, retell, breaksTypes } of retellings(answerTypes())) {
    test(`every desk stands ${name}`, async () => {
      await vemora.startWorkAs('Samuel Lubega');
      vemora.sandbox.switches.retell = retell;
      const { origin } = new URL(vemora.page.url());
      const waiting = addresses();
      const found = new Set<string>();
      let opened = 0;
      const look = async (page: Page, address: string) => {
        opened += 1;
        for (const fault of await faults(page)) {
          if (!breaksTypes || fault.startsWith('error-boundary')) found.add(`${address}: ${fault}`);
        }
      };
      const check = async () => {
        const page = await vemora.context.newPage();
        const rest = watchTraffic(page);
        await page.goto(`${origin}/work/account`);
        await rest();
        for (let address = waiting.pop(); address; address = waiting.pop()) {
          await goTo(page, address);
          await rest();
          await look(page, address);
          for (const tab of await tabs(page)) {
            await page
              .getByRole('tab', { name: tab, exact: true })
              .filter({ visible: true })
              .first()
              .click();
            await rest();
            await look(page, `${address} "${tab}"`);
          }
          for (const record of await records(page)) {
            await goTo(page, record);
            await rest();
            await look(page, record);
          }
        }
      };
      await Promise.all(Array.from({ length: PAGES }, check));
      console.log(name, opened);
      if (process.env.OUT)
        (await import('node:fs')).writeFileSync(
          `${process.env.OUT}-${name.replaceAll(' ', '-')}`,
          [...found].sort().join('\n'),
        );
      assert.deepEqual([...found].sort(), []);
    });
  }
});
