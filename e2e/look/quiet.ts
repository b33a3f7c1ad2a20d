import type { Page, Request } from 'playwright-core';

/** A page that neither asked nor redrew anything at so many looks in a row has come to rest. */
const QUIET_LOOKS = 5;
const BETWEEN_LOOKS_MS = 40;
/** The first compilation of a desk may take long. */
const PATIENCE_MS = 120_000;

/**
 * Runs in the page: whether nothing is redrawn from one look to the next. Each look waits until the page's
 * own code has a moment: on a busy machine it may not even have begun.
 */
async function lookOn([looks, pause]: readonly [number, number]): Promise<boolean> {
  let redrawn = false;
  const watcher = new MutationObserver(() => {
    redrawn = true;
  });
  watcher.observe(document, {
    subtree: true,
    attributes: true,
    childList: true,
    characterData: true,
  });
  for (let look = 0; look < looks && !redrawn; look++) {
    await new Promise((resolve) => setTimeout(resolve, pause));
    await new Promise<void>((resolve) =>
      // biome-ignore lint/suspicious/noExplicitAny: TypeScript doesn't know it
      (globalThis as any).scheduler.postTask(resolve, { priority: 'background' }),
    );
  }
  watcher.disconnect();
  return !redrawn;
}

/** Whether a page redraws nothing at so many looks in a row. One that is just being left can't be asked. */
export const staysStill = (page: Page, looks: number, pause: number): Promise<boolean> =>
  page.evaluate(lookOn, [looks, pause] as const).catch(() => false);

/** Gives the way to wait until a page has come to rest: it asks for nothing and redraws nothing. */
export function watchTraffic(page: Page) {
  const open = new Set<Request>();
  let asked = false;
  page.on('request', (request) => {
    open.add(request);
    asked = true;
  });
  const done = (request: Request) => {
    open.delete(request);
    asked = true;
  };
  page.on('requestfinished', done);
  page.on('requestfailed', done);
  return async () => {
    const latest = Date.now() + PATIENCE_MS;
    let still = false;
    while (!still || open.size || asked) {
      if (Date.now() > latest) throw new Error('The page never came to rest.');
      asked = false;
      still = await staysStill(page, QUIET_LOOKS, BETWEEN_LOOKS_MS);
    }
  };
}
