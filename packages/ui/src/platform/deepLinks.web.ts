import { takeHandOffOrigin } from './handOffOrigin';

const RETURN_PATH = '/google-auth';

/**
 * A page that was started by a return from Google carries a one-time code in its address. It is read
 * here once, before anything else looks at the address, and replaced by the page that the person had left.
 */
function takeReturnFromAddressBar(): string | null {
  if (typeof window === 'undefined') return null;
  // Taken in any case: who turned back before Google has left a readable note of where they were.
  const origin = takeHandOffOrigin();
  if (window.location.pathname !== RETURN_PATH) return null;
  const link = `vemora:/${RETURN_PATH}${window.location.search}`;
  window.history.replaceState(null, '', origin);
  return link;
}

const started = takeReturnFromAddressBar();

export const startingLink = async (): Promise<string | null> => started;

/** A page gets no links while it runs: a new address starts it anew. */
export const onDeepLink = (_listener: (link: string) => void) => () => {};
