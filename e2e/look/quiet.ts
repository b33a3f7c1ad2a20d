import type { Page, Request } from 'playwright-core';

/** A page that has asked for nothing at so many looks in a row has come to rest. */
const QUIET_LOOKS = 10;
const BETWEEN_LOOKS_MS = 50;
/** The first compilation of a desk may take long. */
const PATIENCE_MS = 120_000;

/**
 * Waits until the page's own code has a moment: on a busy machine it may not even have asked yet.
 * A page that draws nothing after a press may never be told that it is idle.
 */
const idle = (page: Page) =>
  page
    .evaluate(
      () => new Promise<void>((resolve) => requestIdleCallback(() => resolve(), { timeout: 1000 })),
    )
    .catch(() => {});

/** Gives the way to wait until a page has come to rest. */
export function watchTraffic(page: Page) {
  const open = new Set<Request>();
  let quiet = 0;
  page.on('request', (request) => {
    open.add(request);
    quiet = 0;
  });
  const done = (request: Request) => {
    open.delete(request);
    quiet = 0;
  };
  page.on('requestfinished', done);
  page.on('requestfailed', done);
  return async () => {
    const latest = Date.now() + PATIENCE_MS;
    quiet = 0;
    while (open.size || quiet < QUIET_LOOKS) {
      if (Date.now() > latest) throw new Error('The page never came to rest.');
      await idle(page);
      await page.waitForTimeout(BETWEEN_LOOKS_MS);
      quiet += 1;
    }
  };
}
