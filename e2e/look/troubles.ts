import type { Page, Response } from 'playwright-core';

const reason = async (answer: Response) => {
  const text = await answer.text().catch(() => '');
  try {
    const { message, error } = JSON.parse(text);
    return String(message ?? error);
  } catch {
    return text.slice(0, 300);
  }
};

/** Collects everything that goes wrong on a page, each once. */
export function watchTroubles(page: Page): Set<string> {
  const troubles = new Set<string>();
  page.on('pageerror', (error) => troubles.add(`page error: ${error.message}`));
  page.on('console', (message) => {
    // What was not answered well is told below, with its reason.
    if (message.type() !== 'error' || message.text().startsWith('Failed to load')) return;
    troubles.add(`console: ${message.text()}`);
  });
  page.on('requestfailed', (request) => {
    const failure = request.failure()?.errorText;
    // The page itself gives up what it no longer needs.
    if (failure === 'net::ERR_ABORTED') return;
    troubles.add(`${request.method()} ${new URL(request.url()).pathname}: ${failure}`);
  });
  page.on('response', async (answer) => {
    const { pathname } = new URL(answer.url());
    // The compiler tells its failures itself.
    if (answer.status() < 400 || pathname.endsWith('.bundle')) return;
    troubles.add(
      `${answer.request().method()} ${pathname}: ${answer.status()} ${await reason(answer)}`,
    );
  });
  return troubles;
}
