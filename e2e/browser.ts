import { after, before, beforeEach } from 'node:test';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import type { Sandbox } from '../sandbox/src/sandbox';
import { serveSandbox } from '../sandbox/src/serveSandbox';
import { untilKept } from './keptInPage';

export const PHONE = { width: 390, height: 844 };
export const DESK = { width: 1280, height: 800 };

export interface Console {
  page: Page;
  context: BrowserContext;
  sandbox: Sandbox;
  /** Opens the console at a path of its own. */
  open(path?: string): Promise<void>;
  /** Signs in through the consent page as one of the sandbox's people. */
  signInAs(name: string): Promise<void>;
  /** Opens the console and signs in as a worker, who stays signed in from page to page. */
  startWorkAs(name: string): Promise<void>;
}

const WAIT_MS = 10_000;

/** A fresh sandbox and a fresh browser profile for each test, with the built console in front. */
export function useConsole(viewport: { width: number; height: number }): Console {
  const held = {} as Console;
  let browser: Browser;
  let address = '';
  let stop = () => {};

  before(async () => {
    browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  });
  beforeEach(async () => {
    stop();
    await held.context?.close();
    const served = await serveSandbox({ port: 0, staticFolder: process.env.WEB_BUILD });
    address = served.address;
    stop = () => {
      served.server.close();
      if ('closeAllConnections' in served.server) served.server.closeAllConnections();
    };
    held.sandbox = served.sandbox;
    held.context = await browser.newContext({ viewport, reducedMotion: 'reduce' });
    held.page = await held.context.newPage();
    held.page.setDefaultTimeout(WAIT_MS);
  });
  after(async () => {
    stop();
    await browser.close();
  });

  held.open = async (path = '/') => {
    await held.page.goto(address + path);
  };
  held.signInAs = async (name) => {
    await held.page.getByRole('button', { name: 'Continue with Google' }).click();
    await held.page.getByRole('button', { name }).first().click();
  };
  held.startWorkAs = async (name) => {
    await held.open();
    await held.signInAs(name);
    await held.page.getByText('All workspaces').waitFor();
    await untilKept(held.page, 'vemora_ops_session');
  };
  return held;
}
