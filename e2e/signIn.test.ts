import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';
import { type Console, DESK, PHONE, useConsole } from './browser';
import { keptInPage, untilSignInKept } from './keptInPage';

const atHome = ({ page }: Console) => page.getByText('All workspaces').waitFor();

const SEES = {
  'Samuel Lubega': ['Home', 'Tasks', 'Trade', 'People', 'Money', 'Chats', 'Manage', 'My account'],
  'Esther Achieng': ['Home', 'Tasks', 'Trade', 'Chats', 'My account'],
  'Paul Odongo': ['Home', 'Tasks', 'Chats', 'My account'],
};

for (const [size, viewport] of Object.entries({ phone: PHONE, desk: DESK })) {
  describe(`on a ${size}`, () => {
    const vemora = useConsole(viewport);

    for (const [name, workspaces] of Object.entries(SEES)) {
      test(`${name} signs in and sees their own workspaces, and signs out`, async () => {
        const { page } = vemora;
        await vemora.open();
        await vemora.signInAs(name);
        await atHome(vemora);
        if (viewport === PHONE) await page.getByRole('button', { name: 'Open menu' }).click();
        const links = await page.getByRole('navigation').getByRole('link').allInnerTexts();
        assert.deepEqual(links, [...workspaces, 'Account Security']);
        await page.getByRole('button', { name: 'Sign out' }).click();
        await page.getByRole('heading', { name: 'Sign in to Operations' }).waitFor();
      });
    }
  });
}

describe('the ways in', () => {
  const vemora = useConsole(PHONE);

  test('a two-step worker types the code', async () => {
    const { page } = vemora;
    await vemora.open();
    await vemora.signInAs('Juliet Auma');
    await page.getByLabel('Email code').fill('999999');
    await page.getByText('That code is not right.').waitFor();
    await page.getByLabel('Email code').fill('123456');
    await atHome(vemora);
  });

  test('an older account is linked by the code that was sent to it', async () => {
    await vemora.open();
    await vemora.signInAs('Fred Byaruhanga');
    await vemora.page.getByLabel('Email code').fill('123456');
    await atHome(vemora);
  });
});

describe('a signed-in worker', () => {
  const vemora = useConsole(DESK);

  test('stays signed in over a reload, and nothing readable is kept in the page', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await page.reload();
    await atHome(vemora);
    await page.getByRole('link', { name: 'Money', exact: true }).click();

    const tokens = vemora.sandbox.world.sessions.map((session) => session.token);
    const kept = await keptInPage(page);
    assert.doesNotMatch(kept, /readable key|operatorId|OPERATOR:|Kampala|work\/money/);
    for (const token of tokens) assert.ok(!kept.includes(token));
  });

  test('may try again when the browser’s storage never answers', async () => {
    const { page, context } = vemora;
    await context.clock.install();
    await vemora.startWorkAs('Grace Namuli');
    await page.addInitScript(() => {
      const open = indexedDB.open.bind(indexedDB);
      indexedDB.open = (name, version) => {
        if (name !== 'vemora-storage' || 'isSilent' in window) return open(name, version);
        Object.assign(window, { isSilent: true });
        return {} as IDBOpenDBRequest;
      };
    });
    await page.reload();
    await page.waitForFunction(() => 'isSilent' in window);
    await context.clock.fastForward('00:13');
    await page.getByText('Could not open Vemora').waitFor();
    await page.getByRole('button', { name: 'Try again' }).click();
    await context.clock.fastForward('00:03');
    await atHome(vemora);
  });

  test('is told when the service is gone, and when it is back', async () => {
    const { page, sandbox } = vemora;
    await vemora.open();
    await vemora.signInAs('Grace Namuli');
    await atHome(vemora);
    sandbox.switches.set({ gone: true });
    const sidebar = page.getByRole('navigation');
    await sidebar.getByRole('link', { name: 'Trade' }).click();
    await sidebar.getByRole('link', { name: 'Home' }).click();
    const notice = page.getByText(/offline|no connection/i).first();
    await notice.waitFor();
    sandbox.switches.clear();
    await notice.waitFor({ state: 'hidden' });
    await atHome(vemora);
  });

  test('is signed out with a notice when the service rejects the token', async () => {
    const { page, sandbox } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    sandbox.answer('GET', '/operations/workforce/me', 401, { error: 'Sign in again.' });
    await page.reload();
    await page.getByText('Your sign-in has ended. Please sign in again.').waitFor();
  });

  test('finds the reply that they were writing when their sign-in ended', async () => {
    const { page, sandbox } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/support-queue/case-2003');
    const reply = page.getByRole('textbox', { name: 'Reply' });
    await reply.fill('One moment please.');
    sandbox.answerOnce('POST', '/operations/support/cases/case-2003/reply', 401, {});
    await page.getByRole('button', { name: 'Send reply' }).click();
    await page
      .getByText(/^Your sign-in has ended\..* Your last step was not carried out\.$/)
      .waitFor();
    await vemora.signInAs('Samuel Lubega');
    await page.waitForFunction(
      () => document.querySelector<HTMLInputElement>('[aria-label=Reply]')?.value,
    );
    assert.equal(await reply.inputValue(), 'One moment please.');
  });
});

describe('a browser without room', () => {
  const vemora = useConsole(DESK);

  test('leads nobody back into the account of the person before', async () => {
    const { page: samuels, context } = vemora;
    await vemora.open();
    const graces = await context.newPage();
    await graces.goto('/');
    await samuels.getByRole('button', { name: 'Continue with Google' }).click();
    await graces.getByRole('button', { name: 'Continue with Google' }).click();
    await graces.getByRole('button', { name: 'Grace Namuli' }).click();
    await graces.getByText('All workspaces').waitFor();
    await untilSignInKept(graces);
    await context.addInitScript(() => {
      Storage.prototype.setItem = IDBObjectStore.prototype.put = () => {
        throw new DOMException('It is full.', 'QuotaExceededError');
      };
    });
    await samuels.getByRole('button', { name: 'Samuel Lubega' }).click();
    await samuels.getByText('Samuel Lubega', { exact: true }).waitFor();
    await samuels.getByText(/^This device could not save your sign-in\./).waitFor();
    await samuels.reload();
    await samuels.getByRole('heading', { name: 'Sign in to Operations' }).waitFor();
  });
});

describe('in several tabs of one browser', () => {
  const vemora = useConsole(DESK);
  const REPLACED = 'This browser is signed in to another account now, so this tab was signed out.';
  const RECORD = '/order-desk?orderId=order-00001002';
  const signedOut = (page: Page) =>
    page.getByRole('heading', { name: 'Sign in to Operations' }).waitFor();
  const isThere = (page: Page, name: string) => page.getByText(name, { exact: true }).waitFor();
  async function newTab(path = '/') {
    const tab = await vemora.context.newPage();
    await tab.goto(path);
    return tab;
  }
  async function signIn(page: Page, name: string) {
    await page.getByRole('button', { name: 'Continue with Google' }).click();
    await page.getByRole('button', { name }).click();
  }

  test('whoever signs in last is signed in, and nothing of the one before is left to see', async () => {
    const { page: samuels } = vemora;
    await vemora.open();
    const graces = await newTab();
    await signIn(graces, 'Grace Namuli');
    await isThere(graces, 'Grace Namuli');
    await untilSignInKept(graces);
    const second = await newTab(RECORD);
    await second.waitForFunction(() => document.title.includes('VM-1002'));

    await signIn(samuels, 'Samuel Lubega');
    for (const tab of [graces, second]) {
      await tab.getByText(REPLACED).waitFor();
      assert.equal(new URL(tab.url()).search, '');
      assert.equal(await tab.title(), 'Sign in · Vemora Operations');
    }
    await second.reload();
    await isThere(second, 'Samuel Lubega');
    await second.getByText('All workspaces').waitFor();
    await samuels.reload();
    await isThere(samuels, 'Samuel Lubega');
  });

  for (const [name, place] of [
    ['Sarah Nansubuga', RECORD],
    ['Samuel Lubega', '/'],
  ] as const) {
    test(`after a sign-in that has ended ${name} goes on at ${place}`, async () => {
      const { page, sandbox } = vemora;
      await vemora.startWorkAs('Sarah Nansubuga');
      await vemora.open(RECORD);
      await page.getByText('Timeline', { exact: true }).waitFor();
      sandbox.answerOnce('GET', '/operations/workforce/me', 401, {});
      await page.reload();
      await page.getByText('Your sign-in has ended. Please sign in again.').waitFor();
      await signIn(page, name);
      await isThere(page, name);
      const { pathname, search } = new URL(page.url());
      assert.equal(pathname + search, place);
    });
  }

  test('whose sign-in has ended in one tab goes on there with a newer one of theirs', async () => {
    const { page, sandbox } = vemora;
    await vemora.open();
    const other = await newTab('/support-queue/case-2003');
    for (const tab of [other, page]) {
      await signIn(tab, 'Samuel Lubega');
      await isThere(tab, 'Samuel Lubega');
      await untilSignInKept(tab);
    }
    const reply = other.getByRole('textbox', { name: 'Reply' });
    await reply.fill('One moment please.');
    sandbox.answerOnce('POST', '/operations/support/cases/case-2003/reply', 401, {});
    await other.getByRole('button', { name: 'Send reply' }).click();
    await other.getByText('Your last step was not carried out.', { exact: true }).waitFor();
    await other.waitForFunction(
      () => document.querySelector<HTMLInputElement>('[aria-label=Reply]')?.value,
    );
    assert.equal(await reply.inputValue(), 'One moment please.');
  });

  test('a link that somebody began at Google is not finished in the next one’s account', async () => {
    const people = Object.values(vemora.sandbox.world.people);
    const unlink = (name: string) => {
      for (const person of people) if (person.name === name) person.googleLinked = false;
    };
    const { page: graces } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    unlink('Grace Namuli');
    const openLinking = async () => {
      await graces.getByRole('link', { name: 'Account Security' }).click();
      await graces
        .getByRole('button', { name: /Google/ })
        .first()
        .click();
    };
    await openLinking();
    await graces.getByRole('button', { name: 'Link Google account' }).click();
    await graces.getByLabel('Code').fill('123456');
    await graces.getByRole('button', { name: 'Confirm' }).click();
    await graces.getByRole('heading', { name: 'Choose an account' }).waitFor();

    const samuels = await newTab();
    await samuels.getByRole('button', { name: 'Sign out' }).click();
    await signIn(samuels, 'Samuel Lubega');
    await isThere(samuels, 'Samuel Lubega');
    await untilSignInKept(samuels);
    unlink('Samuel Lubega');
    const sent: string[] = [];
    graces.on('request', (request) => sent.push(request.url()));
    await graces.getByRole('button', { name: 'Grace Namuli' }).click();
    await graces.getByText('All workspaces').waitFor();
    await isThere(graces, 'Samuel Lubega');
    await openLinking();
    await graces.getByRole('button', { name: 'Link Google account' }).waitFor();
    assert.deepEqual(
      sent.filter((address) => address.endsWith('/google/finish')),
      [],
    );
  });

  test('signing out ends every tab at once, whatever sign-in it has, also without a connection', async () => {
    await vemora.open();
    const other = await newTab();
    await signIn(other, 'Grace Namuli');
    await isThere(other, 'Grace Namuli');
    await untilSignInKept(other);
    await vemora.signInAs('Grace Namuli');
    await atHome(vemora);
    await isThere(other, 'Grace Namuli');
    await vemora.context.setOffline(true);
    await other.getByRole('button', { name: 'Sign out' }).click();
    await signedOut(vemora.page);
    await vemora.context.setOffline(false);
    for (const tab of [vemora.page, other]) {
      await tab.reload();
      await signedOut(tab);
    }
  });
});

describe('a signed-out page', () => {
  const vemora = useConsole(DESK);

  test('leads to the address that was opened, once somebody is in', async () => {
    const { page } = vemora;
    await vemora.open('/order-desk?orderId=order-00001002');
    await vemora.signInAs('Sarah Nansubuga');
    await page.getByText('Timeline', { exact: true }).waitFor();
    assert.match(page.url(), /\/order-desk\?orderId=order-00001002$/);

    await page.getByRole('button', { name: 'Sign out' }).click();
    await vemora.signInAs('Grace Namuli');
    await atHome(vemora);
  });

  test('signs in where the browser has no locks, as at an address without https', async () => {
    const { context } = vemora;
    await context.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'locks'));
    await vemora.startWorkAs('Grace Namuli');
    await vemora.page.reload();
    await atHome(vemora);
  });

  test('signs in after the browser has closed its storage', async () => {
    const { page, context } = vemora;
    await vemora.open();
    await page.getByRole('button', { name: 'Continue with Google' }).waitFor();
    const browser = await context.newCDPSession(page);
    await browser.send('Storage.clearDataForOrigin', {
      origin: new URL(page.url()).origin,
      storageTypes: 'indexeddb',
    });
    await vemora.signInAs('Grace Namuli');
    await atHome(vemora);
  });
});

describe('the first page', () => {
  const vemora = useConsole(PHONE);

  test('needs at most 300 KB of script', async () => {
    const { page } = vemora;
    // What only the desks need must not hold up the sign-in.
    await page.route('**/__common-*.js', (route) => route.abort());
    const scripts: Promise<Buffer>[] = [];
    page.on('response', (answer) => {
      if (new URL(answer.url()).pathname.endsWith('.js')) scripts.push(answer.body());
    });
    await vemora.open();
    await page.getByRole('heading', { name: 'Sign in to Operations' }).waitFor();
    const sizes = (await Promise.all(scripts)).map((script) => gzipSync(script).length);
    const kilobytes = sizes.reduce((sum, size) => sum + size, 0) / 1024;
    assert.ok(kilobytes > 0 && kilobytes <= 300, `${kilobytes.toFixed(0)} KB`);
  });
});
