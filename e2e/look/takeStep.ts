/*
 * Turns a press or type step into an action on the page, confined to the last visible modal dialog
 * if there is one. For a press it gathers candidates by role and by text, waits until one is
 * visible, then takes the closest kind of match. When nothing is found, the error lists the names
 * that could have been pressed.
 */
import type { Locator, Page } from 'playwright-core';
import type { Step } from './parseLook';

const ROLES = ['button', 'tab', 'menuitem', 'link', 'radio', 'checkbox', 'switch'] as const;
/**
 * Finding and clicking each have this limit, so one press may take up to 16 seconds.
 */
const PATIENCE_MS = 8000;

/**
 * Needs at least one locator, since reduce has no starting value.
 */
const either = (all: Locator[]) => all.reduce((one, other) => one.or(other));

/** An open dialog has the page to itself. */
async function front(page: Page): Promise<Page | Locator> {
  const dialogs = page.locator('[aria-modal="true"]:visible');
  return (await dialogs.count()) ? dialogs.last() : page;
}

async function pressable(page: Page, name: string): Promise<Locator> {
  const within = await front(page);
  const exact = either(ROLES.map((role) => within.getByRole(role, { name, exact: true })));
  const similar = either(ROLES.map((role) => within.getByRole(role, { name })));
  const text = within.getByText(name);
  const seen = either([similar, text]).filter({ visible: true });
  // count() below doesn't wait, so something must be visible before the kinds are compared.
  await seen.first().waitFor({ timeout: PATIENCE_MS });
  // With "Open", a button of exactly that name wins over an earlier "Open details"; plain text
  // comes last.
  for (const found of [exact, similar]) if (await found.count()) return found.first();
  return text.first();
}

async function namesToPress(page: Page): Promise<string> {
  const within = await front(page);
  const names = await either(ROLES.map((role) => within.getByRole(role))).evaluateAll((all) =>
    all.map((one) => (one.getAttribute('aria-label') ?? one.textContent ?? '').slice(0, 30)),
  );
  return [...new Set(names)].join(' | ');
}

/** Does one step as a worker would: in the dialog that is open, if there is one. */
export async function takeStep(page: Page, step: Step): Promise<void> {
  if ('press' in step) {
    const found = await pressable(page, step.press).catch(async () => {
      throw new Error(`There is no "${step.press}" to press, but: ${await namesToPress(page)}`);
    });
    await found.click({ timeout: PATIENCE_MS });
    return;
  }
  const within = await front(page);
  // A label can also belong to an element that isn't typed into, hence the restriction to inputs
  // and text areas.
  const field = either([within.getByLabel(step.into), within.getByPlaceholder(step.into)])
    .and(page.locator('input, textarea'))
    .first();
  await field.fill(step.type, { timeout: PATIENCE_MS }).catch(() => {
    throw new Error(`There is no field "${step.into}" to type into.`);
  });
}
