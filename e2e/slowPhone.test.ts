import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { heldAnswer } from '../packages/ui/src/testing/heldAnswer';
import { PHONE, useConsole } from './browser';

/** What is seen of a screen once it is open. */
const SCREENS = {
  '/order-desk': 'VM-1006',
  '/my-work': 'Open a task and do what is needed.',
  '/settings': 'Choose a setting',
};

/** Runs in the page: whether something moves while, for half a second, nothing is redrawn. */
async function movesByItself() {
  let redrawn = false;
  const watcher = new MutationObserver(() => {
    redrawn = true;
  });
  watcher.observe(document.body, { subtree: true, attributes: true, childList: true });
  await new Promise((resolve) => setTimeout(resolve, 500));
  watcher.disconnect();
  return !redrawn && document.getAnimations().length > 0;
}

describe('on a common phone, four times slower than a desk', () => {
  const vemora = useConsole(PHONE);

  test('the page says that it opens before its code has come', async () => {
    const { page } = vemora;
    const { answer: code, give } = heldAnswer<void>();
    await page.route('**/index-*.js', async (route) => {
      await code;
      await route.continue();
    });
    await page.goto('/', { waitUntil: 'commit' });
    const opening = page.locator('#opening');
    await opening.waitFor();
    give();
    await page.getByRole('button', { name: 'Continue with Google' }).waitFor();
    assert.equal(await opening.count(), 0);
  });

  test('screens open while things move on them, and nothing is redrawn to move', async () => {
    const { page, context, sandbox } = vemora;
    await vemora.startWorkAs('Sarah Nansubuga');
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    const session = await context.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });

    sandbox.switches.set({ slowMs: 60_000 }, '/operations/order-desk');
    await vemora.open('/order-desk');
    await page.getByRole('progressbar', { name: 'Loading' }).first().waitFor();
    for (let looks = 0; !(await page.evaluate(movesByItself)); looks++) {
      assert.ok(looks < 20, 'Something is redrawn again and again');
    }

    sandbox.switches.clear();
    for (const [address, content] of Object.entries(SCREENS)) {
      await vemora.open(address);
      await page.getByText(content).first().waitFor();
    }
  });
});
