import { ensureProgram } from './programs.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser for the browser tests: by setting, on the path, or installed where that is possible. */
export async function ensureChromium() {
  const found = process.env.CHROMIUM_PATH || (await ensureProgram(NAMES, 'chromium'));
  if (found) return found;
  throw new Error(
    'The browser tests need Chromium. Install it, or set CHROMIUM_PATH to its program file.',
  );
}
