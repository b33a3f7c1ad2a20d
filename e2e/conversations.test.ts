import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { ChatThreadData } from '@vemora/ui';
import type { WorkerChatMessage, WorkerChatThread } from '../operations-app/api/chats/workerChats';
import { type Console, DESK, PHONE, useConsole } from './browser';
import { confirm } from './steps';

const CUSTOMER_CHAT = '/operations/orders/order-00001001/chats/CUSTOMER-customer-1';

async function openCustomerChat({ page }: Console) {
  await page.goto('/order-desk?orderId=order-00001001');
  await page.getByRole('button', { name: 'Open chat' }).click();
  const field = page.getByPlaceholder('Write a message');
  await field.waitFor();
  return async (text: string) => {
    await field.fill(text);
    await field.press('Enter');
  };
}

/** What the service has, whatever the page shows. */
async function writtenByStaff({ sandbox }: Console): Promise<string[]> {
  const headers = { Authorization: `Bearer ${sandbox.world.sessions[0]?.token}` };
  const answer = await sandbox.app.request(CUSTOMER_CHAT, { headers });
  const { messages } = (await answer.json()) as ChatThreadData;
  return messages.filter(({ mine }) => mine).map(({ body }) => body);
}

for (const [size, viewport] of Object.entries({ phone: PHONE, desk: DESK })) {
  describe(`on a ${size}`, () => {
    const vemora = useConsole(viewport);

    test('what is written without a connection arrives once, though the page was closed', async () => {
      const { sandbox, context } = vemora;
      await context.clock.install();
      await vemora.startWorkAs('Esther Achieng');
      const write = await openCustomerChat(vemora);
      sandbox.switches.set({ gone: true });
      await context.clock.fastForward('00:16');
      await vemora.page.getByText(/^Offline: save your message/).waitFor();
      await write('They cook it now.');
      await write('Ten more minutes.');
      const unsent = () => vemora.page.getByText(/^(Waiting for connection|Sending)$/);
      await unsent().nth(1).waitFor();

      await vemora.page.close();
      sandbox.switches.clear();
      vemora.page = await context.newPage();
      await openCustomerChat(vemora);
      await vemora.page.getByText('Ten more minutes.').waitFor();
      await unsent().first().waitFor({ state: 'hidden' });
      assert.deepEqual(await writtenByStaff(vemora), ['They cook it now.', 'Ten more minutes.']);
    });
  });
}

describe('a message that waits', () => {
  const vemora = useConsole(DESK);

  test('outlives the sign-out, for its writer alone', async () => {
    const { page, sandbox, context } = vemora;
    await context.clock.install();
    await vemora.startWorkAs('Esther Achieng');
    const write = await openCustomerChat(vemora);
    sandbox.switches.set({ gone: true });
    await context.clock.fastForward('00:16');
    await page.getByText(/^Offline: save your message/).waitFor();
    await write('They cook it now.');
    await page.getByText('Waiting for connection').waitFor();
    await page.getByRole('button', { name: 'Sign out' }).click();
    await confirm(page, 'Sign out');
    await page.getByRole('heading', { name: 'Sign in to Operations' }).waitFor();

    sandbox.switches.clear();
    await context.clock.fastForward('00:16');
    await vemora.startWorkAs('Samuel Lubega');
    await openCustomerChat(vemora);
    assert.equal(await page.getByText('They cook it now.').count(), 0);
    await page.getByRole('button', { name: 'Sign out' }).click();

    await vemora.startWorkAs('Esther Achieng');
    await openCustomerChat(vemora);
    await page.getByText('They cook it now.').waitFor();
    await page.getByText(/^(Waiting for connection|Sending)$/).waitFor({ state: 'hidden' });
    assert.deepEqual(await writtenByStaff(vemora), ['They cook it now.']);
  });
});

describe('a long chat', () => {
  const vemora = useConsole(DESK);

  test('opens at its newest message, and never jumps on the way back', async () => {
    const { page, sandbox } = vemora;
    const thread: ChatThreadData = {
      thread_id: 'CUSTOMER-customer-1',
      counterpart: 'Customer',
      counterpart_type: 'CUSTOMER',
      access: 'OPEN',
      messages: Array.from({ length: 2000 }, (_, number) => ({
        message_id: `m${number}`,
        mine: number % 3 === 0,
        body: `Message ${number}`,
        created_at: new Date(Date.now() - (2000 - number) * 600_000).toISOString(),
      })),
    };
    sandbox.answer('GET', CUSTOMER_CHAT, 200, thread);
    await vemora.startWorkAs('Esther Achieng');
    await openCustomerChat(vemora);
    const newest = page.getByText('Message 1999');
    await newest.scrollIntoViewIfNeeded();
    const topOf = async () => (await newest.boundingBox())?.y ?? 0;
    const start = await topOf();
    await newest.hover();
    for (let turn = 0; turn < 150; turn++) {
      await page.mouse.wheel(0, -200);
      await page.waitForTimeout(10);
    }
    const scrolled = async () => Math.round((await topOf()) - start);
    // On a busy machine the last turns are still on their way.
    for (let looks = 0; looks < 50 && (await scrolled()) < 150 * 200; looks++) {
      await page.waitForTimeout(100);
    }
    await page.waitForTimeout(500);
    assert.equal(await scrolled(), 150 * 200);
  });

  test('stays at what is read while a colleague writes', async () => {
    const { page, sandbox, context } = vemora;
    const chat = 'city-manager~fulfilment-officer';
    const messages: WorkerChatMessage[] = [];
    const write = (count: number) => {
      for (let more = 0; more < count; more++) {
        const body = `Message ${messages.length}`;
        messages.push({ messageId: body, mine: false, body, at: new Date().toISOString() });
      }
      const thread: WorkerChatThread = { with: { name: 'Sarah Nansubuga' }, messages };
      sandbox.answer('GET', `/operations/worker-chats/${chat}`, 200, thread);
    };
    write(200);
    await context.clock.install();
    await vemora.startWorkAs('Amina Nakato');
    await page.goto(`/worker-chats?threadId=${chat}`);
    const read = page.getByText('Message 180');
    await read.scrollIntoViewIfNeeded();
    const topOf = async () => Math.round((await read.boundingBox())?.y ?? 0);
    const top = await topOf();
    write(1);
    await context.clock.fastForward('00:06');
    await page.getByText('Message 200').waitFor();
    assert.equal(await topOf(), top);

    // Nor does a look at another screen move it.
    await page.getByRole('link', { name: 'Tasks' }).first().click();
    await read.waitFor({ state: 'hidden' });
    await page.goBack();
    await read.waitFor();
    assert.equal(await topOf(), top);
  });
});

describe('on a poor day', () => {
  const vemora = useConsole(PHONE);

  test('a refused message says why, and can be taken away', async () => {
    const { page, sandbox } = vemora;
    await vemora.startWorkAs('Esther Achieng');
    const write = await openCustomerChat(vemora);
    const reason = 'This order is closed.';
    sandbox.answerOnce('POST', `${CUSTOMER_CHAT}/messages`, 409, { error: reason });
    await write('Are you at home?');
    await page.getByText(reason).waitFor();
    await page.getByRole('button', { name: 'Remove not sent' }).click();
    await page.getByText('Are you at home?').waitFor({ state: 'hidden' });
  });

  test('the assistant is not asked again when only its answer was lost', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Esther Achieng');
    await vemora.open('/assistant');
    const field = page.getByTestId('assistant-input');
    await field.fill('Please lose this answer');
    await field.press('Enter');
    await page.getByRole('button', { name: 'Retry' }).click();
    await page.getByText(/^In the sandbox I only know/).waitFor();
    assert.equal(await page.getByText('Please lose this answer').count(), 1);
  });
});
