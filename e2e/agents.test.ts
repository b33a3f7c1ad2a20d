import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { PHONE, useConsole } from './browser';
import { confirm, loseAnswers, press, see } from './steps';

const openRow = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first().click();

/** Her row: what became of her is told with her name too. */
const SCOVIA = /^Scovia Ninsiima/;

describe('on a phone', () => {
  const vemora = useConsole(PHONE);

  test('an agent is admitted over a bad connection, assigned and suspended', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Peter Mugisha');
    await vemora.open('/work/people');
    await openRow(page, 'Agents');
    await openRow(page, /^Approve new Agents/);
    await press(page, SCOVIA);

    const approval = await loseAnswers(page, '**/agent-admission/applications/*/review');
    await press(page, 'Approve Agent');
    await confirm(page, 'Approve');
    await see(page, /may have gone through/);
    await press(page, /^Close this message/);
    await page.getByRole('button', { name: SCOVIA }).waitFor({ state: 'detached' });

    await press(page, 'Back to Agents');
    await page.getByRole('link', { name: 'Agents', exact: true }).click();
    await press(page, SCOVIA);
    await press(page, 'Assign to Ankole Traders Ltd');
    await confirm(page, 'Confirm');
    await press(page, SCOVIA);
    await see(page, 'Master Agent: Ankole Traders Ltd');
    await press(page, 'Suspend access');
    await confirm(page, 'Confirm');
    await press(page, SCOVIA);
    await see(page, /Suspended$/);
    assert.equal(approval.times, 1);
  });
});
