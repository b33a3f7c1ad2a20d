import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { DESK, PHONE, useConsole } from './browser';
import { confirm, loseAnswers, press, see } from './steps';

for (const [size, viewport] of Object.entries({ phone: PHONE, desk: DESK })) {
  describe(`on a ${size}`, () => {
    const vemora = useConsole(viewport);

    test('a customer is helped to the end, though one answer of the service is lost', async () => {
      const { page } = vemora;
      await vemora.startWorkAs('Esther Achieng');
      await vemora.open('/support-queue');
      await press(page, 'Accept');
      await page.waitForURL('**/support-queue/case-2001');

      const reply = await loseAnswers(page, '**/cases/case-2001/reply');
      await page.getByLabel('Reply').fill('You get one payment back.');
      await press(page, 'Send reply');
      await see(page, /It may have gone through/);
      // The case was read again, and shows that it has.
      await page.getByText('You get one payment back.', { exact: true }).first().waitFor();
      assert.equal(await page.getByLabel('Reply').inputValue(), 'You get one payment back.');
      assert.equal(reply.times, 1);

      await press(page, 'Write a private note');
      await page.getByLabel('Private staff note').fill('Both payments are in the ledger.');
      await press(page, 'Save private note');
      await see(page, /^Internal note/);

      await page.getByLabel('Reason', { exact: true }).fill('Finance must pay it back');
      await press(page, 'Payments / refunds');
      await press(page, 'Escalate');
      await see(page, /No money moves here\.$/);
      await confirm(page, 'Escalate');
      await see(page, /^Escalated to Payments \/ refunds/);

      await page.getByLabel('Reason', { exact: true }).fill('The money is back');
      await press(page, 'Resolve');
      await confirm(page, 'Confirm');
      await page.getByPlaceholder('Reopen the case to reply').waitFor();
    });

    test('a violation is proposed by one risk worker and confirmed by another', async () => {
      const { page } = vemora;
      const second = await vemora.openWindow();
      await vemora.startWorkAs('Isaac Kato');
      await vemora.open('/risk/flag-4005');
      await press(page, 'Start investigation');
      await press(page, 'Policy violation confirmed');
      await page.getByLabel('Operator note (required)').fill('Raised for the campaign');
      await page.getByLabel(/^Evidence reviewed/).fill('The prices of eight products');
      await press(page, 'Resolve case');
      await confirm(page, 'Send proposal');
      await page.getByRole('button', { name: 'Withdraw request' }).waitFor();
      assert.equal(await page.getByRole('button', { name: 'Confirm violation' }).count(), 0);

      await second.startWorkAs('Grace Namuli');
      await second.open('/risk/flag-4005');
      await press(second.page, 'Confirm violation');
      await see(second.page, 'Resolved - violation confirmed');
      await press(page, 'Refresh');
      await see(page, 'Resolved - violation confirmed');
    });

    test('a reported photo is taken down, and a restriction lifted on appeal', async () => {
      const { page } = vemora;
      await vemora.startWorkAs('Isaac Kato');
      await vemora.open('/messaging-moderation?view=photos');
      await page.getByRole('button', { name: 'Take the photo down' }).first().click();
      await page.getByLabel(/^What you decided/).fill('It shows a phone number');
      await confirm(page, 'Take it down');
      await page.getByRole('tab', { name: 'Actioned' }).click();
      await see(page, /It shows a phone number$/);

      await vemora.open('/messaging-moderation?view=appeals');
      await page.getByRole('link', { name: 'Review appeal' }).first().click();
      await page.getByLabel('Reason for the decision').fill('Somebody else wrote it');
      await press(page, /^Overturn/);
      await confirm(page, 'Confirm');
      await see(page, /^Decided .* Somebody else wrote it$/);
      await see(page, /· lifted /);
    });
  });
}
