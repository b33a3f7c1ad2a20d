import { ensureProgram } from './programs.mjs';

/** What drives the engine, and a screen for it where there is none. */
const PROGRAMS = { WebKitWebDriver: 'webkit2gtk-driver', Xvfb: 'xvfb' };

/** Whether this machine has Safari's engine for the browser tests, or could install it. */
export async function ensureSafariEngine() {
  for (const [name, packageName] of Object.entries(PROGRAMS)) {
    if (!(await ensureProgram([name], packageName))) return false;
  }
  return true;
}
