import assert from 'node:assert/strict';
import { test } from 'node:test';
import { By, until } from 'selenium-webdriver';
import { serveSandbox } from '../sandbox/src/serveSandbox';
import { untilKept, untilSignInKept } from './keptInPage';
import { asAnyPage, openSafariEngine, WAIT_MS } from './safariEngine';

const DESKS = {
  '/returns': 'Needs decision',
  '/workers': 'Refresh workers',
  '/order-desk?orderId=order-00001001': 'Open chat',
};
const DRAFT = 'They cook it now, and';

const options = {
  skip: !process.env.SAFARI_ENGINE && 'left out: webkit2gtk-driver and xvfb are missing here',
};

test("in Safari's engine desks open, and a draft outlives a reload", options, async (t) => {
  const { address, server } = await serveSandbox({
    port: 0,
    staticFolder: process.env.WEB_BUILD,
  });
  t.after(() => server.close());
  const page = await openSafariEngine(t);

  const find = (place: By) => page.wait(until.elementLocated(place), WAIT_MS);
  const see = (text: string) => find(By.xpath(`//*[contains(text(), "${text}")]`));

  await page.get(address);
  await see('Continue with Google').click();
  await see('Grace Namuli').click();
  await see('All workspaces');
  await untilSignInKept(asAnyPage(page));
  for (const [path, text] of Object.entries(DESKS)) {
    await page.get(address + path);
    await see(text);
  }

  const openChat = async () => {
    await see('Open chat').click();
    // It can't be written in before its draft was read.
    return find(By.css('[placeholder="Write a message"]:read-write'));
  };
  await (await openChat()).click();
  // In one piece, as by dictation: once anything of it is stored, all of it is.
  await page.executeScript(`document.execCommand('insertText', false, '${DRAFT}')`);
  await untilKept(asAnyPage(page), 'chat_journal');
  await page.navigate().refresh();
  const entry = await openChat();
  assert.equal(await entry.getAttribute('value'), DRAFT);
});
