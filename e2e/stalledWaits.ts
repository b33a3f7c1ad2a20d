import type { Browser } from 'playwright-core';
import { staysStill } from './look/quiet';

/** After so long without a move nothing more will come: the console itself looks for a lost service sooner. */
const STILL_LOOKS = 20;
const LOOK_MS = 1000;

/**
 * Ends what a test waits for once nothing moves any more: no page asks for anything or redraws anything. How
 * long that takes is up to the machine, so a wait has no time limit of its own that a busy one could miss.
 */
export function endStalledWaits(browser: Browser): void {
  let asked = false;
  browser.on('context', (context) => {
    const asks = () => {
      asked = true;
    };
    context.on('request', asks);
    context.on('response', asks);
  });
  const watch = async () => {
    let still = 0;
    while (browser.isConnected()) {
      asked = false;
      const pages = browser.contexts().flatMap((context) => context.pages());
      const looks = pages.map((page) => staysStill(page, 1, LOOK_MS));
      await new Promise((resolve) => setTimeout(resolve, LOOK_MS).unref());
      const quiet = (await Promise.all(looks)).every(Boolean);
      still = pages.length && quiet && !asked ? still + 1 : 0;
      if (still < STILL_LOOKS) continue;
      still = 0;
      const reason = `Nothing has moved for ${(STILL_LOOKS * LOOK_MS) / 1000} seconds.`;
      await Promise.all(browser.contexts().map((context) => context.close({ reason })));
    }
  };
  void watch();
}
