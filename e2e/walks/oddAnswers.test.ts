import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, useConsole } from '../browser';
import { answerTypes } from './oddAnswers/answerTypes';
import { retellings } from './oddAnswers/retellings';
import { type Place, walk, walkersOf } from './walk';

// A record that is shown as JSON may hold null.
const ODD = /(?<!":)\b(null|undefined|NaN|Invalid Date)\b|\[object Object\]/;

/** What nobody should see on a screen: parts that fell, and lines with a raw "nothing" in them. */
async function faults(page: Page): Promise<string[]> {
  const fallen = page.locator('[data-testid$="-boundary"]').filter({ visible: true });
  const parts = await fallen.evaluateAll((all) =>
    all.map((one) => `${one.getAttribute('data-testid')} in "${one.parentElement?.textContent}"`),
  );
  const text = await page.locator('body').innerText();
  return [...parts, ...text.split('\n').filter((line) => ODD.test(line))];
}

describe('whatever the service answers', () => {
  const vemora = useConsole(DESK);

  for (const { name, retell, breaksTypes, briefly } of retellings(answerTypes())) {
    test(`every desk stands ${name}`, async () => {
      const walkers = await walkersOf(vemora, 'Samuel Lubega');
      vemora.sandbox.switches.retell = retell;
      const found = new Set<string>();
      const look = async ({ page, at }: Place) => {
        const all = await faults(page);
        const counted = all.filter((fault) => !breaksTypes || fault.startsWith('error-boundary'));
        for (const fault of counted) found.add(`${at}: ${fault}`);
      };
      await walk(walkers, look, { briefly });
      assert.deepEqual([...found].sort(), []);
    });
  }
});
