import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { test } from 'node:test';
import { Disk } from './device';
import { openPhone, type Phone } from './openPhone';
import { bundleFile } from './startApplication';

const WORKSPACES = ['Tasks', 'Trade', 'People', 'Money', 'Chats', 'Manage', 'My account'];

/** Opens the assistant and all that the workspaces lead to, one after the other, and goes back from each. */
async function openAll(phone: Phone): Promise<number> {
  let opened = 0;
  const open = async (screen: string) => {
    await phone.press(screen);
    assert.deepEqual(phone.device.faults, [], screen);
    assert.ok(!phone.buttons().includes('Try again'), `"${screen}" stopped working.`);
    assert.deepEqual(phone.narrow(), [], `Too narrow on "${screen}"`);
    opened += 1;
  };
  const openWithViews = async (desk: string) => {
    await open(desk);
    for (const view of phone.views()) {
      await open(view);
      await phone.back();
    }
    await phone.back();
  };
  await openWithViews('Chat with Vemora AI');
  for (const workspace of WORKSPACES) {
    await phone.press(workspace);
    for (const desk of phone.buttons().filter((name) => name !== 'Open menu')) {
      await openWithViews(desk);
    }
    await phone.back();
  }
  return opened;
}

const SYSTEM = process.platform === 'darwin' ? 'osx' : 'linux64';
/** Of the engine that runs the application on phones. */
const COMPILER = `node_modules/hermes-compiler/hermesc/${SYSTEM}-bin/hermesc`;

for (const platform of ['android', 'ios'] as const) {
  test(`all that the home screen leads to opens on ${platform}, and leads back`, async () => {
    const disk = new Disk();
    const phone = await openPhone(platform, { disk });
    await phone.signInAs('ceo');
    assert.ok((await openAll(phone)) > 80);
    // From the home screen the back button leaves the application.
    await phone.back();
    assert.deepEqual(phone.device.faults, []);
    assert.equal(phone.device.left, platform === 'android');

    const again = await openPhone(platform, { disk, sandbox: phone.sandbox });
    again.see('All workspaces');
  });

  test(`a worker on ${platform} writes to a customer, and closes the order before its desk`, async () => {
    const phone = await openPhone(platform);
    await phone.signInAs('ceo');
    const order = 'VM-1006 · Charles Ouma';
    for (const next of ['Open menu', 'Trade', 'Order Desk', order, 'Start chat']) {
      await phone.press(next);
    }
    await phone.write('First message to customer', 'Is it packed?');
    await phone.press('Send');
    phone.see('Is it packed?');
    await phone.back();
    phone.see(order);
    // The menu leads away from an open order at once.
    for (const next of [order, 'Open menu', 'Trade']) await phone.press(next);
    assert.ok(!phone.texts().includes('Back to orders'));
    assert.deepEqual(phone.device.faults, []);
  });

  test(`the engine of phones can read the whole bundle for ${platform}`, () => {
    // The quickest of its tasks that finds all that it would refuse. What it writes isn't needed.
    const parameters = ['-dump-ir', '-O0', '-w', bundleFile(platform)];
    execFileSync(COMPILER, parameters, { stdio: ['ignore', 'ignore', 'pipe'] });
  });
}
