import { spawn } from 'node:child_process';
import { once } from 'node:events';
import type { TestContext } from 'node:test';
import { Builder, Capabilities, type WebDriver } from 'selenium-webdriver';
import { DriverService } from 'selenium-webdriver/remote';

const START_MS = 60_000;

/** Opens a page in Safari's engine, on a screen of its own. Both go with the test. */
export async function openSafariEngine(t: TestContext): Promise<WebDriver> {
  const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '1280x800x24'], {
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  t.after(() => screen.kill());
  // It takes a free number, and says which.
  const [number] = await once(screen.stdout, 'data', { signal: AbortSignal.timeout(START_MS) });
  const driver = new DriverService.Builder('WebKitWebDriver')
    .setLoopback(true)
    .setEnvironment({ PATH: process.env.PATH ?? '', DISPLAY: `:${String(number).trim()}` })
    .build();
  t.after(() => driver.kill());
  return new Builder()
    .usingServer(await driver.start(START_MS))
    .withCapabilities(new Capabilities({ browserName: 'MiniBrowser' }))
    .build();
}
