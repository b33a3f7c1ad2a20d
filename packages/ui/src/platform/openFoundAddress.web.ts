import { openableAddress } from './openAddress';

/**
 * Browsers hold back a page that opens long after the press. So it opens empty at once, and goes to its
 * address when that is known.
 */
export async function openFoundAddress(find: () => Promise<string>): Promise<void> {
  const page = window.open('', '_blank');
  try {
    const address = openableAddress(await find());
    if (!page) throw new Error('The browser did not allow a new page.');
    // What opens there has no business with this page.
    page.opener = null;
    page.location.replace(address);
  } catch (failure) {
    page?.close();
    throw failure;
  }
}
