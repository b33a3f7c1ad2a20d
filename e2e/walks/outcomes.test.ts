import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { PHONE, useConsole } from '../browser';
import { type Place, walk, walkersOf } from './walk';

const REFUSED = 'Not now, says the service.';
/** What has gone by the next step was taken away by the last one. */
const BRIEF = 1_000;
/** So many buttons of one place are pressed. */
const PRESSED = 12;

const inMain = (page: Page, what: string): Locator =>
  page.getByRole('main').locator(what).filter({ visible: true });

const FIELDS = 'input:not([type=search]):not([readonly]), textarea:not([readonly])';

/** Writes something wherever something can be written. */
async function fill(around: Locator) {
  for (const field of await around.locator(FIELDS).filter({ visible: true }).all()) {
    const { text, isNumber } = await field
      .evaluate(
        (one: HTMLInputElement) => ({
          text: one.value,
          isNumber: /decimal|numeric/.test(one.inputMode),
        }),
        null,
        { timeout: BRIEF },
      )
      .catch(() => ({ text: 'gone', isNumber: false }));
    if (text) continue;
    await field.fill(isNumber ? '5' : 'Asked for by the owner', { timeout: BRIEF }).catch(() => {});
  }
}

/** The different buttons that may send something. */
const buttonsOn = (page: Page): Promise<string[]> =>
  inMain(
    page,
    '[role=button]:not([aria-disabled=true]):not([aria-expanded]):not([aria-haspopup]):not([aria-pressed]), button:not([disabled]):not([aria-disabled=true]):not([aria-expanded]):not([aria-haspopup]):not([aria-pressed])',
  ).evaluateAll((all, most) => {
    const names = all.map((one) => one.ariaLabel ?? one.textContent ?? '');
    return [...new Set(names.filter(Boolean))].slice(0, most);
  }, PRESSED);

const topOf = async (button: Locator): Promise<number | undefined> =>
  (await button.boundingBox({ timeout: 500 }).catch(() => null))?.y;

describe('after a write that is refused', () => {
  const vemora = useConsole(PHONE);

  test('its worker sees it once, and nothing has moved', async () => {
    const walkers = await walkersOf(vemora, 'Samuel Lubega');
    const sent = new Map<Page, number>();
    for (const { page } of walkers) {
      await page.route(/\/operations\//, async (route) => {
        if (route.request().method() === 'GET') return route.fallback();
        sent.set(page, (sent.get(page) ?? 0) + 1);
        return route.fulfill({ status: 409, json: { error: REFUSED } });
      });
    }
    const told = new Set<string>();
    const faults = new Set<string>();

    await walk(walkers, async ({ page, at, rest }: Place) => {
      const dialog = page.getByRole('dialog').filter({ visible: true });
      for (const name of await buttonsOn(page)) {
        await fill(page.getByRole('main'));
        const button = page.getByRole('button', { name, exact: true }).filter({ visible: true });
        if (!(await button.count()) || !(await button.first().isEnabled())) continue;
        sent.set(page, 0);
        // The browser would scroll until it no longer lies over the button.
        const last = page.getByRole('button', { name: 'Close this message' });
        if (await last.count()) await last.click({ timeout: BRIEF }).catch(() => {});
        await button
          .first()
          .evaluate((one) => one.scrollIntoView({ block: 'center' }), null, { timeout: BRIEF })
          .catch(() => {});
        const before = await topOf(button.first());
        await button
          .first()
          .click({ timeout: 2_000 })
          .catch(() => {});
        await rest();
        if (await dialog.count()) {
          await fill(dialog.last());
          await dialog
            .last()
            .getByRole('button')
            .last()
            .click({ timeout: 1_000 })
            .catch(() => {});
          await rest();
        }
        if (sent.get(page)) {
          const where = `${at}: "${name}"`;
          told.add(where);
          // Some have words of their own for any refusal.
          const lines = page
            .getByText(REFUSED)
            .or(page.getByText(/^Could not (mark|complete)/))
            .filter({ visible: true });
          const places = await lines.evaluateAll((all) =>
            all.map((one) => {
              const { top, bottom } = one.getBoundingClientRect();
              return top >= 0 && bottom <= innerHeight;
            }),
          );
          if (!places.length) faults.add(`${where}: nothing is told`);
          else if (places.length > 1) faults.add(`${where}: told ${places.length} times`);
          else if (!places[0]) faults.add(`${where}: told out of sight`);
          const after = (await dialog.count()) ? before : await topOf(button.first());
          if (before !== undefined && after !== undefined && Math.abs(after - before) > 2) {
            faults.add(`${where}: moved by ${Math.round(after - before)}`);
          }
        }
        for (let left = await dialog.count(); left > 0; left--) await page.keyboard.press('Escape');
        await rest();
      }
    });
    assert.ok(told.size > 50, `Only ${told.size} writes were refused.`);
    assert.deepEqual([...faults].sort(), []);
  });
});
