import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { PHONE, useConsole } from './browser';

const rows = (page: Page) => page.getByRole('link', { name: /^VM-/ });

/** Whether the keyboard is inside the part that holds a text. */
const focusHolds = (page: Page, text: string) =>
  page.waitForFunction((said) => {
    const { activeElement } = document;
    return activeElement !== document.body && activeElement?.textContent?.includes(said);
  }, text);

describe('at a desk', () => {
  const vemora = useConsole({ width: 1440, height: 900 });

  test('eight orders show at once, and each is a link that names itself', async () => {
    const { page, context } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/order-desk');
    const eighth = rows(page).nth(7);
    await eighth.waitFor();
    const box = await eighth.boundingBox();
    assert.ok(box && box.y + box.height <= 900, 'The eighth order is cut off.');

    const opening = context.waitForEvent('page');
    await rows(page)
      .nth(2)
      .click({ modifiers: ['Control'] });
    const other = await opening;
    await other.waitForURL(/\?orderId=/);
    await other.waitForFunction(() => /^Order VM-\d+ · Order Desk · /.test(document.title));
    assert.equal(new URL(page.url()).search, '');
  });

  test('nothing moves once the worker’s access is known', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    let answer = () => {};
    const asked = new Promise<void>((resolve) => {
      answer = resolve;
    });
    await page.route('**/operations/workforce/me', async (route) => {
      await asked;
      await route.continue();
    });
    await vemora.open('/order-desk');
    await rows(page).first().waitFor();
    const before = await rows(page).first().boundingBox();
    const views = page.getByRole('tablist', { name: 'Order Desk views' });
    assert.equal(await views.count(), 0);
    answer();
    await views.waitFor();
    assert.deepEqual(await rows(page).first().boundingBox(), before);
  });

  test('a contrast theme leaves icons and switches, and shows what is chosen', async () => {
    const { page } = vemora;
    const isSeen = async (part: Locator) => {
      const picture = await part.screenshot();
      await part.evaluate((element) => {
        element.style.opacity = '0';
      });
      return !picture.equals(await part.screenshot());
    };
    const outline = (control: Locator) =>
      control.evaluate((element) => getComputedStyle(element).outlineStyle);
    await vemora.startWorkAs('Samuel Lubega');
    // The theme may be switched on during the work.
    await page.emulateMedia({ forcedColors: 'active' });
    await page.keyboard.press('Tab');
    const [chosen, other, focused] = [
      await outline(page.getByRole('link', { name: 'Home', exact: true })),
      await outline(page.getByRole('link', { name: 'Trade', exact: true })),
      await outline(page.locator(':focus')),
    ];
    assert.equal(new Set([chosen, other, focused]).size, 3, `${chosen}, ${other}, ${focused}`);
    const icon = page.getByRole('link', { name: 'Trade', exact: true }).locator('[aria-hidden]');
    assert.ok(await isSeen(icon), 'There is no icon.');
    await vemora.open('/security');
    assert.ok(await isSeen(page.getByRole('switch')), 'There is no switch.');
  });

  test('all of it works by keyboard', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/order-desk');
    await rows(page).first().waitFor();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await page.keyboard.press('Tab');
    await page.locator('[role=main] [role=tab]:focus').waitFor();

    const search = page.getByLabel(/^Search order number/);
    await search.fill('VM-1002');
    await search.press('Enter');
    await page.getByText('Page 1 of 1 · 1 orders').waitFor();
    assert.ok(await search.evaluate((field) => field === document.activeElement));

    await rows(page).first().press('Enter');
    await focusHolds(page, 'Order VM-1002');
    await page.goBack();
    await page.locator('a:focus', { hasText: 'VM-1002' }).waitFor();

    await search.press('Escape');
    await page.getByText(/^Page 1 of [2-9]/).waitFor();
  });

  test('an open list begins at what is chosen, and its search leads into it', async () => {
    const { page } = vemora;
    const focused = page.locator('[role=menuitemradio]:focus');
    await vemora.startWorkAs('Samuel Lubega');
    const chooseLastTwice = async (list: Locator) => {
      await list.press('Enter');
      await focused.press('End');
      const last = await focused.textContent();
      await focused.press('Enter');
      await list.press('Enter');
      await focused.filter({ hasText: last ?? '' }).waitFor();
    };
    await vemora.open('/marketplace-trust');
    await chooseLastTwice(page.getByRole('button', { name: /^All sections/ }).last());
    await vemora.open('/identity-review');
    await page.getByRole('button', { name: 'PUDO Partners' }).click();
    await page.getByRole('checkbox').first().click();
    await page.getByRole('button', { name: 'Review and apply' }).click();
    await chooseLastTwice(page.getByRole('button', { name: 'Decision for all selected' }));

    await vemora.open('/geography');
    await page.getByRole('button', { name: 'Choose city' }).press('Enter');
    await page.getByLabel('Search Choose city').press('ArrowDown');
    await focused.waitFor();
  });

  test('a number that Enter leads to gives way to what is typed', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await vemora.open('/invite-earn?tab=settings');
    await page.getByLabel('Attribution window (days)').first().press('Enter');
    await page.keyboard.type('18');
    const months = page.getByLabel('Earning period from registration (months)').first();
    assert.equal(await months.inputValue(), '18');
  });

  test('nothing moves when a record is ticked, or when another screen’s outcome is told', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/addresses');
    const second = page.getByRole('checkbox').nth(1);
    const before = await second.boundingBox();
    await page.getByRole('checkbox').first().click();
    await page.getByText(/^1 selected/).waitFor();
    assert.deepEqual(await second.boundingBox(), before);

    let answer = () => {};
    const left = new Promise<void>((resolve) => {
      answer = resolve;
    });
    await page.route('**/resolve', async (route) => {
      await left;
      await route.continue();
    });
    const sent = page.waitForRequest('**/resolve');
    await page
      .getByRole('button', { name: /^Mark reviewed/ })
      .first()
      .click();
    await sent;
    await page.getByRole('link', { name: 'Trade' }).click();
    const title = page.getByRole('heading', { level: 1, name: 'Trade' });
    const place = await title.boundingBox();
    answer();
    await page.getByText('The address is marked as reviewed.').waitFor();
    assert.deepEqual(await title.boundingBox(), place);
  });

  test('a button that was pressed keeps the keyboard while it works, and nothing scrolls', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/fulfilment-desk?section=UNASSIGNED');
    let answer = () => {};
    const asked = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const sent: string[] = [];
    await page.route('**/availability', async (route) => {
      if (route.request().method() === 'GET') return route.continue();
      sent.push(route.request().url());
      await asked;
      await route.continue();
    });
    const focused = page.locator('button:focus');
    const place = async () => (await focused.boundingBox())?.y;
    await page.getByRole('button', { name: 'Off duty' }).focus();
    const before = await place();
    await focused.press('Enter');
    const busy = page.getByRole('button', { name: 'Off duty', disabled: true });
    await busy.waitFor();
    for (const key of ['Enter', 'Space']) await focused.press(key);
    await busy.click({ force: true });
    answer();
    await focused.filter({ hasText: 'On duty' }).waitFor();
    assert.equal(await place(), before);
    assert.equal(sent.length, 1);
    await page.keyboard.press('Tab');
    await page.locator('[role=main] :focus').waitFor();
  });

  test('a dialog gives the keyboard back, and a decided row leaves it at the next one', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await vemora.open('/refunds');
    const approve = page.getByRole('button', { name: 'Approve: VM-1003' });
    // Just above the page's lower edge, where the assistant's button is.
    await page.setViewportSize({ width: 1440, height: 400 });
    await approve.focus();
    await approve.evaluate((button) => {
      button.style.scrollMarginBottom = '-70px';
      button.scrollIntoView({ block: 'end' });
      button.style.scrollMarginBottom = '';
    });
    const before = await approve.boundingBox();
    await page.keyboard.press('Enter');
    await page.getByRole('button', { name: 'Cancel' }).press('Enter');
    await page.locator('button:focus', { hasText: 'Approve' }).waitFor();
    assert.deepEqual(await approve.boundingBox(), before);
    await page.setViewportSize({ width: 1440, height: 900 });
    await approve.press('Enter');
    await page.getByRole('button', { name: 'Approve refund' }).press('Enter');
    // What lies behind a dialog counts as gone while it is open.
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await page.getByRole('link', { name: 'Open order VM-1003' }).waitFor({ state: 'detached' });
    await page.keyboard.press('Tab');
    await page.locator('a:focus', { hasText: 'Open order' }).waitFor();
  });

  test('a decided record keeps the keyboard, though its buttons go together with the dialog', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await page.setViewportSize({ width: 1440, height: 600 });
    await vemora.open('/identity-review');
    await page.getByRole('link', { name: /^Open Brenda Kagoya/ }).press('Enter');
    await page.getByLabel(/^Reason for the decision/).fill('The photos match.');
    await page.getByRole('button', { name: 'Approve', exact: true }).press('Enter');
    const history = page.getByText('History', { exact: true });
    const before = await history.boundingBox();
    await page.getByRole('button', { name: 'Approve identity' }).press('Enter');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    // The record is shorter now and the page still at its end.
    const after = await history.boundingBox();
    assert.ok(before && after && after.y < before.y, `From ${before?.y} to ${after?.y}.`);
    await page.keyboard.press('Tab');
    await page.locator('[role=main] :focus').waitFor();
  });

  test('after "Send" the next message can be typed at once', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Esther Achieng');
    await vemora.open('/order-desk?orderId=order-00001001');
    await page.getByRole('button', { name: 'Open chat' }).click();
    const field = page.getByPlaceholder('Write a message');
    await field.fill('They cook it now.');
    // Many people click everything twice.
    await page.getByRole('button', { name: 'Send', exact: true }).dblclick();
    // Until the message is safe on the device it stands in the field, which waits.
    await field.and(page.locator(':placeholder-shown')).waitFor();
    await page.getByText('They cook it now.').last().waitFor();
    await page.keyboard.type('Ten more minutes.');
    assert.equal(await field.inputValue(), 'Ten more minutes.');
  });

  test('a much enlarged page shows what the assistant was asked, and scrolls on over a chat', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Esther Achieng');
    await page.setViewportSize({ width: 640, height: 300 });
    await vemora.open('/assistant');
    const question = 'Which orders are late?';
    await page.getByPlaceholder('Ask Vemora AI').fill(question);
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    await page.getByText(question).hover();

    await vemora.open('/order-desk?orderId=order-00001001');
    await page.getByRole('button', { name: 'Open chat' }).click();
    const message = page.getByText('Has the kitchen seen my order?');
    await message.hover();
    const place = async () => (await message.boundingBox())?.y;
    const before = await place();
    await page.mouse.wheel(0, -100);
    for (let looks = 0; looks < 50 && (await place()) === before; looks++) {
      await page.waitForTimeout(100);
    }
    assert.notEqual(await place(), before);
  });

  test('the work stays beside a row far down the queue', async () => {
    const { page, sandbox } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    const read = page.waitForResponse((answer) => answer.url().includes('/dispatch/board'));
    await vemora.open('/dispatch');
    const board = await (await read).json();
    const [first] = board.rows;
    const many = Array.from({ length: 60 }, (_, place) => ({
      ...first,
      fulfillment_group_id: `group-${place}`,
      order_id: `order-${5000 + place}`,
    }));
    sandbox.answer('GET', '/operations/dispatch/board', 200, { ...board, rows: many });
    await page.reload();
    await page.getByRole('link', { name: /^DER-5059/ }).click();
    const title = page.getByRole('heading', { name: /DER-5059$/ });
    await title.waitFor();
    const box = await title.boundingBox();
    assert.ok(box && box.y >= 0 && box.y < 900, `The work stands at ${box?.y}.`);
  });
});

describe('on a phone', () => {
  const vemora = useConsole(PHONE);

  test('a record begins at its top, and the queue is found where it was left', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.open('/dispatch');
    const row = page.getByRole('link', { name: /^00001040/ });
    await row.scrollIntoViewIfNeeded();
    const before = await row.boundingBox();
    await row.click();
    const back = page.getByRole('button', { name: 'Back to dispatch' });
    await back.waitFor();
    const beginsAtTop = async () => {
      const top = await back.boundingBox();
      assert.ok(top && top.y >= 0 && top.y < 100, `The record begins at ${top?.y}.`);
    };
    await beginsAtTop();
    // The address may be a copied one: then the figures above the record come later than the record.
    const figures = page.waitForResponse((answer) => answer.url().includes('/dispatch/board'));
    await page.reload();
    await figures;
    await page.waitForLoadState('networkidle');
    await beginsAtTop();
    await page.goBack();
    // Nobody clicks before the page shows how far it was scrolled.
    await row.hover();
    await row.click();
    await back.click();
    await row.waitFor();
    assert.equal((await row.boundingBox())?.y, before?.y);
  });

  test('a list is where it was, also after one record was opened below another', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Joseph Okello');
    await vemora.open('/applications');
    const review = page.getByRole('link', { name: 'Review application' });
    await review.nth(1).scrollIntoViewIfNeeded();
    const before = await review.nth(1).boundingBox();
    await review.nth(1).click();
    const close = page.getByRole('button', { name: 'Close application' });
    await close.waitFor();
    // The next one, below the card. Nobody clicks before the page shows how far it was scrolled.
    await review.nth(1).hover();
    await page.waitForLoadState('networkidle');
    await review.nth(1).click();
    await page.waitForLoadState('networkidle');
    await close.click();
    await close.waitFor({ state: 'detached' });
    assert.equal((await review.nth(1).boundingBox())?.y, before?.y);
  });

  test('another tab leaves the page where it is', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Grace Namuli');
    await vemora.open('/partners?partner=riders/rider-1');
    const account = page.getByRole('tab', { name: 'Account', exact: true });
    await account.evaluate((tab) => tab.scrollIntoView());
    const before = await account.boundingBox();
    await account.click();
    await page.getByText('Activity', { exact: true }).waitFor();
    assert.equal((await account.boundingBox())?.y, before?.y);
  });
});
