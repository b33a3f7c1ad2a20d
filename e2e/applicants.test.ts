import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { PHONE, useConsole } from './browser';
import { choose, press } from './steps';

const PHOTO = {
  name: 'id.png',
  mimeType: 'image/png',
  buffer: Buffer.from('a photo'),
};

async function addPhoto(page: Page, label: string) {
  const choosing = page.waitForEvent('filechooser');
  await press(page, `Add ${label}`);
  await (await choosing).setFiles(PHOTO);
  await page.getByRole('button', { name: `Replace ${label}` }).waitFor();
}

describe('on a phone', () => {
  const vemora = useConsole(PHONE);

  test('a new person registers, applies, and is at work once a colleague has approved it', async () => {
    const { page } = vemora;
    await vemora.open();
    await vemora.signInAs('Patience Atim');
    await page.getByRole('heading', { name: 'Create your account' }).waitFor();
    await choose(page, 'Day', '7');
    await choose(page, 'Month', 'March');
    await choose(page, 'Year', '1999');
    await page.getByLabel('Phone number').fill('0701 234 567');
    await choose(page, 'Region', 'Central');
    await choose(page, 'District / City', 'Kampala City');
    await press(page, 'Create account');

    await press(page, 'Apply for Operations access');
    await page.getByLabel('Your full name').fill('Patience Atim');
    await addPhoto(page, 'National ID, front');
    await addPhoto(page, 'National ID, back');
    await press(page, 'I have read it and I accept');
    await press(page, 'Submit application');
    await page.getByText('Waiting for review').waitFor();

    const office = await vemora.openWindow();
    await office.startWorkAs('Grace Namuli');
    await office.open('/workers?tab=applications');
    await office.page.getByText('Patience Atim').click();
    await choose(office.page, 'Job title', 'Support Officer');
    await choose(office.page, 'City', 'Kampala');
    await office.page.getByLabel('Reason for decision').fill('Good interview');
    await press(office.page, 'Approve worker');
    await press(office.page, 'Approve');
    await office.page.getByText('Find applicant by name').waitFor();

    await press(page, 'Check status');
    await page.getByText('All workspaces').waitFor();
  });
});
