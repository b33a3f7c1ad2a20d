/*
 * Simulates a changed or unreachable host by intercepting the requests of a page that is already
 * signed in. The desk is opened only after the interception is in place, so its code has to be
 * fetched under the new conditions. The tests then check what the worker is offered: the new
 * version, a message that loading failed, or another try that succeeds.
 */
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, useConsole } from './browser';
import { press, see } from './steps';

/** From here on the host has the same code under other names, as after any change of it, and the old ones are gone. */
async function release(page: Page) {
  await page.route('**', async (route) => {
    const request = route.request();
    const address = request.url();
    const isScript = address.includes('/_expo/');
    const isPage = request.isNavigationRequest() || new URL(address).pathname === '/';
    // Requests to the service go through unchanged; only scripts and the page itself are
    // rewritten.
    if (!isScript && !isPage) return route.continue();
    if (isScript && !address.endsWith('-new.js')) return route.fulfill({ status: 404 });
    // The host knows only the old names, so the suffix is taken off again: "x-new.js" is fetched
    // as "x.js".
    const response = await route.fetch({ url: address.replace('-new.js', '.js') });
    // References inside pages and scripts are renamed too, so whatever is loaded from now on asks
    // for names that are answered.
    const body = (await response.text()).replaceAll(/(-[0-9a-f]{32})\.js/g, '$1-new.js');
    await route.fulfill({ response, body });
  });
}

/** The service is still there. Gives what brings the host back. */
async function loseHost(page: Page) {
  // Kept in a constant because unroute() must get the same function that route() got.
  const itsFiles = ({ pathname }: URL) => pathname === '/' || pathname.startsWith('/_expo/');
  await page.route(itsFiles, (route) => route.abort('connectionrefused'));
  return () => page.unroute(itsFiles);
}

async function openDesk(page: Page) {
  await press(page, 'Trade');
  await page.locator('a[href^="/applications?"]').last().click();
}

describe('in a tab that is open', () => {
  const vemora = useConsole(DESK);

  test('a desk opens after one press when a release came meanwhile', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await release(page);
    await openDesk(page);
    await press(page, 'Open the new version');
    await see(page, 'Review application');
  });

  test('the page stays where the new release can’t be reached', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await release(page);
    await openDesk(page);
    // The offer must be on screen before the host goes. Routes added later are asked first, so
    // loseHost() then overrides release() for the host's files.
    await see(page, 'Open the new version');
    await loseHost(page);
    await press(page, 'Open the new version');
    await see(page, "Couldn't load this");
  });

  test('a desk opens at another try once its host is back', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    const bringBack = await loseHost(page);
    await openDesk(page);
    await press(page, 'Try again');
    await see(page, "Couldn't load this");
    // Awaited, so that the blocking route is gone before the next try.
    await bringBack();
    await press(page, 'Try again');
    await see(page, 'Review application');
  });
});
