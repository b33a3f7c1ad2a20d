import { after, before, beforeEach } from 'node:test';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import type { Sandbox } from '../sandbox/src/sandbox';
import { serveSandbox } from '../sandbox/src/serveSandbox';
import { untilSignInKept } from './keptInPage';
import { LARGE_TILES } from './largeTiles';
import { endStalledWaits } from './stalledWaits';

export const PHONE = { width: 390, height: 844 };
export const DESK = { width: 1280, height: 800 };

/** A browser of its own, in which one person can be signed in. */
export interface Window {
  page: Page;
  context: BrowserContext;
  /** Opens the console at a path of its own. */
  open(path?: string): Promise<void>;
  /** Signs in through the consent page as one of the sandbox's people. */
  signInAs(name: string): Promise<void>;
  /** Opens the console and signs in as a worker, who stays signed in from page to page. */
  startWorkAs(name: string): Promise<void>;
}

export interface Console extends Window {
  sandbox: Sandbox;
  /** A further window on the same service, for a second person. */
  openWindow(): Promise<Window>;
}

/** Only for pages that move on their own without end: all others end by `endStalledWaits`. */
const WAIT_MS = 120_000;

async function openWindow(
  browser: Browser,
  address: string,
  viewport: { width: number; height: number },
): Promise<Window> {
  const context = await browser.newContext({
    baseURL: address,
    viewport,
    reducedMotion: 'reduce',
  });
  context.setDefaultTimeout(WAIT_MS);
  const page = await context.newPage();

  const open = async (path = '/') => {
    await page.goto(path);
  };
  const signInAs = async (name: string) => {
    await page.getByRole('button', { name: 'Continue with Google' }).click();
    await page.getByRole('button', { name }).first().click();
  };
  const startWorkAs = async (name: string) => {
    await open();
    await signInAs(name);
    await page.getByText('All workspaces').waitFor();
    await untilSignInKept(page);
  };
  return { page, context, open, signInAs, startWorkAs };
}

/** A fresh sandbox and a fresh browser profile for each test, with the built console in front. */
export function useConsole(viewport: { width: number; height: number }): Console {
  const held = {} as Console;
  let browser: Browser;
  let stop = () => {};

  before(async () => {
    browser = await chromium.launch({
      executablePath: process.env.CHROMIUM_PATH,
      args: LARGE_TILES,
      timeout: WAIT_MS,
    });
    endStalledWaits(browser);
  });
  beforeEach(async () => {
    stop();
    await Promise.all(browser.contexts().map((context) => context.close()));
    const served = await serveSandbox({ port: 0, staticFolder: process.env.WEB_BUILD });
    stop = () => {
      served.server.close();
      if ('closeAllConnections' in served.server) served.server.closeAllConnections();
    };
    held.sandbox = served.sandbox;
    held.openWindow = () => openWindow(browser, served.address, viewport);
    Object.assign(held, await held.openWindow());
  });
  after(async () => {
    stop();
    await browser.close();
  });

  return held;
}
