import { spawn } from 'node:child_process';
import { once } from 'node:events';
import type { TestContext } from 'node:test';
import { Builder, Capabilities, type WebDriver } from 'selenium-webdriver';
import { DriverService } from 'selenium-webdriver/remote';
import type { AnyPage } from './keptInPage';

/** Nothing tells here whether a page still moves, so a wait must end by itself. */
export const WAIT_MS = 120_000;

/** Opens a page in Safari's engine, on a screen of its own. Both go with the test. */
export async function openSafariEngine(t: TestContext): Promise<WebDriver> {
  const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '1280x800x24'], {
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  t.after(() => screen.kill());
  // It takes a free number, and says which.
  const [number] = await once(screen.stdout, 'data', { signal: AbortSignal.timeout(WAIT_MS) });
  const driver = new DriverService.Builder('WebKitWebDriver')
    .setLoopback(true)
    .setEnvironment({ PATH: process.env.PATH ?? '', DISPLAY: `:${String(number).trim()}` })
    .build();
  t.after(() => driver.kill());
  const page = await new Builder()
    .usingServer(await driver.start(WAIT_MS))
    .withCapabilities(new Capabilities({ browserName: 'MiniBrowser' }))
    .build();
  await page.manage().setTimeouts({ script: WAIT_MS });
  return page;
}

/** The same page for what the tests in Chromium share. */
export function asAnyPage(page: WebDriver): AnyPage {
  const run = <Result>(work: () => Result) =>
    page.executeScript<Awaited<Result>>(`return (${work})()`);
  return {
    evaluate: run,
    waitForFunction: (isSo) => page.wait(() => run(isSo), WAIT_MS),
    waitForTimeout: (milliseconds) => page.sleep(milliseconds),
  };
}
