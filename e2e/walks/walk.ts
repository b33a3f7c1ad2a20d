import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import type { Console } from '../browser';
import { watchTraffic } from '../look/quiet';
import { addresses } from './addresses';

/** A screen, a tab or a record that the walk has come to. */
export interface Place {
  page: Page;
  /** Where it stands, for people to find it. */
  at: string;
  /** Waits until nothing moves any more, after a press for example. */
  rest(): Promise<void>;
}

export type Walker = Omit<Place, 'at'>;

interface Way {
  /** Further addresses than those of the screens. */
  also?: string[];
  /** Leaves the tabs and records of the screens closed. */
  briefly?: boolean;
  /** Opens all tabs that have an address of their own, and not just one of each screen. */
  everyTab?: boolean;
}

const TABS = 6;

/** Signs a worker in and opens the console in as many tabs as a walk needs. */
export async function walkersOf(vemora: Console, worker: string): Promise<Walker[]> {
  await vemora.startWorkAs(worker);
  return Promise.all(
    Array.from({ length: TABS }, async () => {
      const page = await vemora.context.newPage();
      const rest = watchTraffic(page);
      await page.goto('/');
      await rest();
      return { page, rest };
    }),
  );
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
const records = (page: Page, everyTab: boolean): Promise<string[]> =>
  page.evaluate((every) => {
    const kinds = new Map<string, string>();
    for (const { href } of document.querySelectorAll<HTMLAnchorElement>('a[href]')) {
      const { pathname, searchParams, search } = new URL(href);
      const kind = [...searchParams.keys(), every && searchParams.get('tab')].join();
      if (pathname === location.pathname && searchParams.size && !kinds.has(kind)) {
        kinds.set(kind, pathname + search);
      }
    }
    return [...kinds.values()];
  }, everyTab);

/**
 * Opens every screen of the console with its tabs and records, shared out among the walkers, and looks at
 * each place once it has come to rest. The look may press and type, but leaves no dialog open.
 */
export async function walk(
  walkers: Walker[],
  look: (place: Place) => Promise<void>,
  { also = [], briefly = false, everyTab = false }: Way = {},
): Promise<void> {
  const waiting = [...addresses(), ...also];
  const titles = new Set<string>();
  const go = async ({ page, rest }: Walker) => {
    const arrive = async (at: string) => {
      await rest();
      titles.add(await page.title());
      await look({ page, at, rest });
    };
    for (let address = waiting.pop(); address; address = waiting.pop()) {
      await goTo(page, address);
      await arrive(address);
      if (briefly) continue;
      for (const name of await tabs(page)) {
        const tab = page.getByRole('tab', { name, exact: true }).filter({ visible: true });
        // Another tab may have opened a view without them.
        if (!(await tab.count())) continue;
        await tab.first().click();
        await arrive(`${address} "${name}"`);
      }
      for (const record of await records(page, everyTab)) {
        await goTo(page, record);
        await arrive(record);
      }
    }
  };
  await Promise.all(walkers.map(go));
  assert.ok(titles.size > 50, 'The screens were not opened.');
}
