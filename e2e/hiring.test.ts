/*
 * Follows one application from final review to the candidate's first sign-in, with a separate
 * window for each of three people. The windows depend on each other's order: the approval needs
 * the recommendation, and the new worker can be looked up and sign in only after the hire is
 * confirmed. The first window stays open during the approval, so it also shows how an outdated
 * view copes with a decision made elsewhere.
 */
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DESK, useConsole } from './browser';
import { confirm, press, see } from './steps';

/** Takes a step and confirms it. */
async function take(page: Page, step: string, answer = step) {
  // Without an answer the same words serve twice: "Confirm the hire" is both pressed and
  // confirmed, whereas "Approve" is confirmed by "Approve this hire".
  await press(page, step);
  await confirm(page, answer);
}

async function openOffer(page: Page) {
  await page.goto('/recruitment?tab=applications&id=application-6003');
  await page.getByRole('tab', { name: 'Offer and decision' }).click();
}

describe('in recruitment', () => {
  const vemora = useConsole(DESK);

  test('a candidate whom HR recommends and the CEO approves comes to work', async () => {
    const { page } = vemora;
    await vemora.startWorkAs('Joseph Okello');
    await openOffer(page);
    await take(page, 'Move to final review');
    await press(page, 'Prepare the offer');
    await page.getByLabel(/^Terms/).fill('Full time, from January.');
    await press(page, 'Save the offer');
    // take() doesn't fit here, because the reason has to be filled in between the press and the
    // confirmation.
    await press(page, 'Recommend this hire to the CEO');
    await page.getByLabel(/^Why you recommend/).fill('The strongest of all the candidates.');
    await confirm(page, /^Recommend/);
    await see(page, /^Waiting for the CEO's decision/);

    const office = await vemora.openWindow();
    await office.startWorkAs('Grace Namuli');
    await openOffer(office.page);
    await take(office.page, 'Approve', 'Approve this hire');

    // HR still sees the recommendation, and can't take back what was decided.
    await press(page, 'Withdraw the recommendation');
    await page.getByLabel('Why is it withdrawn? (internal)').fill('No budget.');
    // Either wording passes, "changed meanwhile" or "changed this meanwhile".
    await see(page, /changed (this )?meanwhile/);
    await press(page, 'Cancel');
    // There is no reload before this step, so the page must have caught up with the approval by
    // itself.
    await take(page, 'Send the offer to the candidate');
    await take(page, 'Candidate accepted', 'Record that the candidate accepted');
    await take(page, 'Confirm the hire');

    await office.page.goto('/workers');
    await office.page.getByText('Daniel Ochieng').click();
    await see(office.page, /^Fulfilment Officer · Jinja/);
    const hired = await vemora.openWindow();
    await hired.startWorkAs('Daniel Ochieng');
    await see(hired.page, 'Fulfilment Officer · Jinja');
  });
});
