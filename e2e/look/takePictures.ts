import { mkdirSync, mkdtempSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { untilSignInKept } from '../keptInPage';
import { LARGE_TILES } from '../largeTiles';
import type { Look } from './parseLook';
import { watchTraffic } from './quiet';
import { serveConsole } from './serveConsole';
import { takeStep } from './takeStep';
import { watchTroubles } from './troubles';

const SIZES = [
  { width: 390, height: 844 },
  { width: 900, height: 1100 },
  { width: 1280, height: 800 },
];
const TALLEST = 6000;
/** The first page waits until everything is compiled. */
const COMPILING_MS = 180_000;

interface Options extends Look {
  /** The browser's program file. */
  browser: string;
  /** Where the bundler listens. */
  bundler: string;
  entry?: { bundle: string };
}

interface Picture {
  file: string;
  address: string;
  width: number;
  troubles: string[];
}

/** Makes the window so tall that nothing on the page needs to scroll. */
async function unroll(page: Page, width: number, height: number, settled: () => Promise<void>) {
  let tall = height;
  for (let tries = 0; tries < 4; tries++) {
    const hidden = await page.evaluate(() =>
      Math.max(
        ...[...document.querySelectorAll('*')]
          .filter((one) => /auto|scroll/.test(getComputedStyle(one).overflowY))
          .map((one) => one.scrollHeight - one.clientHeight),
        0,
      ),
    );
    if (hidden < 2 || tall >= TALLEST) return;
    tall = Math.min(tall + hidden, TALLEST);
    await page.setViewportSize({ width, height: tall });
    await settled();
  }
}

type Served = Awaited<ReturnType<typeof serveConsole>>;

async function signIn(page: Page, { address, notCompiled }: Served, as: string) {
  await page.goto(address);
  if (notCompiled.size) throw new Error([...notCompiled].join('\n'));
  await page.getByRole('button', { name: 'Continue with Google' }).click();
  await page.locator(`button[value="${as}"]`).click();
  await untilSignInKept(page);
}

/** Every size has a world of its own: what is pressed at one must not be done already at the next. */
async function lookAt(
  browser: Browser,
  size: (typeof SIZES)[number],
  folder: string,
  look: Options,
) {
  const served = await serveConsole(look.bundler, look.entry?.bundle);
  const context = await browser.newContext({ viewport: size, reducedMotion: 'reduce' });
  const pictures: Picture[] = [];
  try {
    // The bundler's own line to the page, for changes of the code: a picture needs none.
    await context.routeWebSocket(/./, () => {});
    const page = await context.newPage();
    page.setDefaultNavigationTimeout(COMPILING_MS);
    const troubles = watchTroubles(page);
    const settled = watchTraffic(page);
    await signIn(page, served, look.as).catch((error) => {
      throw new Error(`Nobody could sign in.\n${[error.message, ...troubles].join('\n')}`);
    });
    served.switches.set({ empty: look.empty });
    for (const [place, { address, steps }] of look.pages.entries()) {
      troubles.clear();
      served.notCompiled.clear();
      await page.setViewportSize(size);
      await page.goto(served.address + address);
      await settled();
      for (const step of steps) {
        try {
          await takeStep(page, step);
        } catch (error) {
          troubles.add((error as Error).message);
          break;
        }
        await settled();
      }
      await unroll(page, size.width, size.height, settled);
      const name = address.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'home';
      const file = join(folder, `${place + 1}-${name}-${size.width}.png`);
      await page.screenshot({ path: file });
      pictures.push({
        file: relative('.', file),
        address,
        width: size.width,
        troubles: [...served.notCompiled, ...troubles],
      });
    }
  } finally {
    await context.close();
    served.stop();
  }
  return pictures;
}

/** Each trouble once, with the widths at which it was met. */
function troublesOf(pictures: Picture[]): string[] {
  const widths = new Map<string, number[]>();
  for (const { address, width, troubles } of pictures) {
    for (const trouble of troubles) {
      const line = `✗ ${address}: ${trouble}`;
      widths.set(line, [...(widths.get(line) ?? []), width]);
    }
  }
  return [...widths].map(([line, met]) =>
    met.length === SIZES.length ? line : `${line} (only at ${met.join(' and ')})`,
  );
}

/** Takes every picture, prints where it is and what went wrong; says whether nothing did. */
export async function takePictures(look: Options): Promise<boolean> {
  const parent = resolve('.cache/look');
  mkdirSync(parent, { recursive: true });
  const folder = mkdtempSync(`${parent}/`);
  const browser = await chromium.launch({ executablePath: look.browser, args: LARGE_TILES });
  try {
    const looks = SIZES.map((size) => lookAt(browser, size, folder, look));
    // The others need the bundler to their end, also where one has failed.
    await Promise.allSettled(looks);
    const pictures = (await Promise.all(looks)).flat();
    const troubles = troublesOf(pictures);
    console.log([...pictures.map(({ file }) => file), ...troubles].join('\n'));
    return troubles.length === 0;
  } finally {
    await browser.close();
  }
}
