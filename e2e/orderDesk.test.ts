import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { heldAnswer } from '../packages/ui/src/testing/heldAnswer';
import { type Console, DESK, PHONE, useConsole } from './browser';

const RELEASE = 'Release delivery partner and re-dispatch';

async function openDesk(vemora: Console, worker: string) {
  const { page } = vemora;
  await vemora.startWorkAs(worker);
  await vemora.open('/order-desk');
  const orderRow = (number: string) => page.getByRole('link', { name: new RegExp(`^${number}`) });
  await orderRow('VM-1006').waitFor();
  return { page, orderRow, search: page.getByLabel(/^Search order number/) };
}

for (const [size, viewport] of Object.entries({ phone: PHONE, desk: DESK })) {
  describe(`on a ${size}`, () => {
    const vemora = useConsole(viewport);

    test('a fulfilment officer finds an order and releases its delivery partner', async () => {
      const { page, orderRow, search } = await openDesk(vemora, 'Sarah Nansubuga');
      await search.fill('1002');
      await page.getByText('Page 1 of 1 · 1 orders').waitFor();
      await orderRow('VM-1002').click();
      await page.getByRole('button', { name: RELEASE }).click();
      await page.getByRole('button', { name: 'Release delivery partner', exact: true }).click();
      await page.getByText('No delivery partner assigned.').waitFor();
      await page.getByRole('button', { name: RELEASE }).waitFor({ state: 'hidden' });

      if (viewport === PHONE) {
        assert.equal(await search.isVisible(), false);
        await page.getByRole('button', { name: 'Back to orders' }).click();
      }
      assert.equal(await search.inputValue(), '1002');
      await orderRow('VM-1002').getByText('Awaiting rider assignment').waitFor();
    });
  });
}

describe('beside the queue', () => {
  const vemora = useConsole(DESK);

  test('what a worker has chosen and typed outlives the next reading', async () => {
    await vemora.page.clock.install();
    const { page, orderRow } = await openDesk(vemora, 'Sarah Nansubuga');
    const tab = page.getByRole('tab', { name: /^Exceptions/ });
    await tab.click();
    await orderRow('VM-1003').click();
    await page.getByRole('button', { name: 'Parcel lost after pickup…' }).first().click();
    const note = page.getByLabel(/^What was confirmed/);
    await note.fill('At the taxi park');

    const readAgain = ['order-desk', 'workspace'].map((path) =>
      page.waitForResponse((answer) => answer.url().includes(path)),
    );
    await page.clock.fastForward('00:31');
    await Promise.all(readAgain);
    assert.equal(await tab.getAttribute('aria-selected'), 'true');
    assert.equal(await note.inputValue(), 'At the taxi park');
  });

  test('a support officer releases nobody, but writes to people on the order', async () => {
    const { page } = await openDesk(vemora, 'Esther Achieng');
    await vemora.open('/order-desk?orderId=order-00001002');
    await page.getByText('Rider: Allan Mukasa').waitFor();
    assert.equal(await page.getByRole('button', { name: RELEASE }).count(), 0);

    await page.getByRole('button', { name: 'Start chat' }).first().click();
    await page.getByLabel('First message to customer').fill('It is on its way.');
    await page.getByRole('button', { name: 'Send' }).click();
    await page.getByRole('button', { name: 'Back to Chat' }).waitFor();

    await page.getByPlaceholder('Write a message').pressSequentially('Ten minutes.');
    const send = await page.getByRole('button', { name: 'Send' }).boundingBox();
    const assistant = await page.getByTestId('assistant-fab').boundingBox();
    assert.ok(send && assistant && send.y + send.height <= assistant.y, 'Send is covered');
  });

  test('whoever begins a chat and writes on at once stays in one field until all has gone', async () => {
    const { page } = await openDesk(vemora, 'Esther Achieng');
    await vemora.open('/order-desk?orderId=order-00001001');
    const holdBack = async (address: string) => {
      const { answer, give } = heldAnswer<void>();
      await page.route(address, async (route) => {
        await answer;
        await route.continue();
      });
      return give;
    };
    const showChat = await holdBack('**/chats/*');
    const sendNext = await holdBack('**/chats/*/messages');
    await page.getByRole('button', { name: 'Start chat' }).first().click();
    const first = page.getByLabel(/^First message to/);
    await first.fill('Hi');
    await first.press('Enter');
    await page.getByLabel('Loading the conversation').waitFor();
    await first.fill('Ready?');
    await first.press('Enter');
    showChat();
    const next = page.getByPlaceholder('Write a message');
    await next.waitFor();
    await page.keyboard.type('Call');
    assert.equal(await first.inputValue(), 'Call');
    sendNext();
    await page.getByText('Ready?').waitFor();
    await page.keyboard.type(' me');
    await page.keyboard.press('Enter');
    await page.getByText('Call me').waitFor();
    await next.and(page.locator(':focus')).waitFor();
  });
});
