import type { Page } from 'playwright-core';

/** Presses the first button of this name, or a link that looks like one. */
export const press = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: true })
    .or(page.getByRole('link', { name, exact: true }))
    .first()
    .click();

/** Waits until a text is in sight. */
export const see = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first().waitFor();

/** Chooses an option in the last field of this label. */
export async function choose(page: Page, label: string, option: string) {
  await page.getByRole('button', { name: label, exact: true }).last().click();
  await page.getByRole('menuitemradio', { name: option, exact: true }).click();
}

/** Fills in the dialog that is open, presses its button, and waits until it has closed. */
export async function confirm(
  page: Page,
  name: string | RegExp,
  typed: Record<string, string> = {},
) {
  const dialog = page.getByRole('dialog');
  for (const [field, text] of Object.entries(typed)) await dialog.getByLabel(field).fill(text);
  await dialog.getByRole('button', { name, exact: true }).click();
  await dialog.waitFor({ state: 'hidden' });
}

/** The service carries out the writes to an address, but its answers get lost on the way. */
export async function loseAnswers(page: Page, address: string) {
  const lost = { times: 0 };
  await page.route(address, async (route) => {
    lost.times += 1;
    await route.fetch();
    await route.abort('connectionreset');
  });
  return lost;
}
