import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { DESK, useConsole } from '../browser';
import { type Place, type Walker, walk, walkersOf } from './walk';

/** The service as one page knows it. */
interface Service extends Walker {
  /** How often a colleague has changed all that is stored; 0 while it is as it was. */
  changes: number;
  /** What went out lately. */
  sent: string[];
}

const PROFILE = /\/operations\/workforce\/me$/;
const NUMBER = /^\d+(\.\d+)?$/;
/** How much the worker adds to a number. */
const TYPED = 7;
const TYPING_PAUSE_MS = 700;
const ID = /(^|_)ids?$|Ids?$/;
/** Something that people write, and no code, id, time or address. */
const WORDS = /^(?=.*[a-z])(?!.*[:/@_\d]).+$/;

function another(value: unknown, changes: number): unknown {
  if (typeof value === 'number') return value + changes;
  if (typeof value === 'string') {
    if (NUMBER.test(value)) return String(Number(value) + changes);
    return WORDS.test(value) ? `${value}${' too'.repeat(changes)}` : value;
  }
  if (Array.isArray(value)) return value.map((one) => another(one, changes));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, one]) => [key, ID.test(key) ? one : another(one, changes)]),
  );
}

async function serviceOf(walker: Walker): Promise<Service> {
  const service: Service = { ...walker, changes: 0, sent: [] };
  await walker.page.route(/\/operations\//, async (route) => {
    const request = route.request();
    if (request.method() !== 'GET') {
      const { pathname } = new URL(request.url());
      service.sent.push(`${request.method()} ${pathname} ${request.postData()}`);
      // The other pages share the same world.
      await route.fulfill({ status: 409, json: { error: 'Not now.' } });
    } else if (service.changes && !PROFILE.test(request.url())) {
      const response = await route.fetch();
      const json = another(await response.json().catch(() => null), service.changes);
      await route.fulfill(json ? { response, json } : { response });
    } else {
      await route.fallback();
    }
  });
  return service;
}

/** Has the screen read all of it, as it does when the connection is back. */
async function show(service: Service, changes: number) {
  service.changes = changes;
  await service.page.evaluate(() => {
    dispatchEvent(new Event('offline'));
    dispatchEvent(new Event('online'));
  });
  await service.rest();
}

const inMain = (page: Page, what: string): Locator =>
  page.getByRole('main').locator(what).filter({ visible: true });
const fieldsOf = (page: Page) => inMain(page, 'input:not([type=search]), textarea');

const textsOf = (page: Page): Promise<string[]> =>
  fieldsOf(page).evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value));

const labelOf = (field: Locator): Promise<string> =>
  field.evaluate(
    (one) => one.ariaLabel ?? (one as HTMLInputElement).labels?.[0]?.textContent ?? one.id,
  );

/** Which fields show something stored: they follow a colleague's change. */
async function storedFields(service: Service): Promise<[place: number, text: string][]> {
  const before = await textsOf(service.page);
  if (!before.some(Boolean)) return [];
  await show(service, 1);
  const after = await textsOf(service.page);
  await show(service, 0);
  if (after.length !== before.length) return [];
  return [...before.entries()].filter(([place, text]) => text && after[place] !== text);
}

/** Something to look up, by the fields that ask for an id. */
const IDS: [RegExp, string][] = [
  [/city id/i, 'kampala'],
  [/country id/i, 'uganda'],
  [/category id/i, 'food-drinks'],
  [/product id/i, 'product-1'],
  [/merchant id/i, 'merchant-1'],
  [/order id/i, 'order-00001001'],
  [/customer id/i, 'customer-1'],
  [/(rider|agent|partner|courier).* id/i, 'rider-1'],
  [/(pudo|station|point).* id/i, 'pudo-1'],
  [/vehicle id/i, 'vehicle-1'],
];

/** Many forms show what is stored once somebody has said for what. */
async function lookUp({ page, rest }: Service): Promise<boolean> {
  let found = false;
  for (const field of await fieldsOf(page).all()) {
    const label = await labelOf(field).catch(() => '');
    const [, id] = IDS.find(([name]) => name.test(label)) ?? [];
    if (!id || (await field.inputValue())) continue;
    await field.fill(id);
    found = true;
  }
  if (!found) return false;
  // Some forms wait until the typing pauses.
  await page.waitForTimeout(TYPING_PAUSE_MS);
  await rest();
  return true;
}

/** Says why, wherever a form asks for it. */
async function giveReasons(page: Page) {
  for (const field of await fieldsOf(page).all()) {
    if (!/reason|why|note|evidence/i.test(await labelOf(field))) continue;
    if (!(await field.inputValue())) await field.fill('Asked for by the owner');
  }
}

const isTold = async (page: Page): Promise<boolean> =>
  (await page
    .getByText(/changed|is now/i)
    .filter({ visible: true })
    .count()) > 0;

/** Presses the first of these; one that asks something or leads away has opened no form. */
async function press({ page, rest }: Service, button: Locator): Promise<boolean> {
  const { pathname } = new URL(page.url());
  await button
    .filter({ visible: true })
    .first()
    .click({ timeout: 2_000 })
    .catch(() => {});
  await rest();
  const dialog = page.getByRole('dialog').filter({ visible: true });
  if (await dialog.count()) await page.keyboard.press('Escape');
  return new URL(page.url()).pathname === pathname && !(await dialog.count());
}

/** Opens what stands folded up. */
async function unfold(service: Service) {
  const folded = inMain(service.page, '[aria-expanded=false]:not([aria-haspopup])');
  for (let left = Math.min(await folded.count(), 8); left > 0; left--) await press(service, folded);
}

/** The different buttons that open something stored to be changed. */
const editButtons = (page: Page): Promise<string[]> =>
  page
    .getByRole('main')
    .getByRole('button', { name: /^(Edit|Change|Adjust|Set|New version|Review current)\b/ })
    .filter({ visible: true })
    .evaluateAll((all) =>
      [...new Set(all.map((one) => one.ariaLabel ?? one.textContent ?? ''))].slice(0, 6),
    );

/** Sends the field's form, and confirms what is asked then. */
async function send(service: Service, field: Locator) {
  const { page, rest } = service;
  await field.press('Enter');
  await rest();
  if (!service.sent.length && !(await isTold(page))) {
    // More may follow in the form before its button.
    await field
      .locator(
        'xpath=following::*[self::button or @role="button"][not(@aria-pressed or @aria-expanded)]',
      )
      .first()
      .click({ timeout: 2_000 })
      .catch(() => {});
    await rest();
  }
  const dialog = page.getByRole('dialog').filter({ visible: true });
  if (!(await dialog.count())) return;
  await dialog
    .last()
    .getByRole('button')
    .last()
    .click({ timeout: 2_000 })
    .catch(() => {});
  await rest();
  await page.keyboard.press('Escape');
  await rest();
}

describe('where a colleague was faster', () => {
  const vemora = useConsole(DESK);

  test('nothing goes out from a form that would undo their change', async () => {
    const { admin, ceo } = vemora.sandbox.world.people;
    admin.profile.recruitment = ceo.profile.recruitment;
    const walkers = await walkersOf(vemora, 'Samuel Lubega');
    const services = new Map<Page, Service>();
    for (const walker of walkers) services.set(walker.page, await serviceOf(walker));
    const tried = new Set<string>();
    const held = new Set<string>();
    const undone = new Set<string>();
    const edited = new Set<string>();

    const tryFields = async (service: Service, at: string) => {
      const { page } = service;
      for (const [place, text] of await storedFields(service)) {
        const field = fieldsOf(page).nth(place);
        // The last press may have closed its form.
        if (!(await field.count())) break;
        const name = `${new URL(page.url()).pathname} "${await labelOf(field)}"`;
        if (tried.has(name)) continue;
        tried.add(name);
        await field.fill(NUMBER.test(text) ? String(Number(text) + TYPED) : `${text} again`);
        await giveReasons(page);
        // Another change each time: what somebody was told of, they know. Never the one that was typed.
        await show(service, TYPED + tried.size);
        service.sent = [];
        await send(service, field);
        for (const sent of service.sent) undone.add(`${at}: ${name}: ${sent}`);
        if (service.sent.length || (await isTold(page))) held.add(name);
        await field.fill(text).catch(() => {});
        await show(service, 0);
      }
    };
    await walk(
      walkers,
      async ({ page, at }: Place) => {
        const service = services.get(page) as Service;
        await unfold(service);
        await tryFields(service, at);
        if (await lookUp(service)) await tryFields(service, `${at}, looked up`);
        for (const name of await editButtons(page)) {
          if (edited.has(`${at} ${name}`)) continue;
          edited.add(`${at} ${name}`);
          const opened = await press(service, page.getByRole('button', { name, exact: true }));
          if (opened) await tryFields(service, `${at}, "${name}"`);
        }
      },
      { everyTab: true },
    );
    assert.ok(held.size > 20, 'The forms were not reached.');
    assert.deepEqual([...undone].sort(), []);
  });
});
