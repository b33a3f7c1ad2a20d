import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath() {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of NAMES) {
      const file = join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {
        // Not here.
      }
    }
  }
  return undefined;
}

/** The browser for the browser tests: by setting, on the path, or installed where that is possible. */
export async function ensureChromium() {
  const found = process.env.CHROMIUM_PATH || onPath();
  if (found) return found;
  if (process.getuid?.() === 0 && process.platform === 'linux') {
    console.log('Installing Chromium…');
    await run('apt-get', ['update']);
    const { code, output } = await run('apt-get', ['install', '-y', 'chromium'], {
      env: { DEBIAN_FRONTEND: 'noninteractive' },
    });
    const installed = onPath();
    if (code === 0 && installed) return installed;
    console.error(output.slice(-2000));
  }
  throw new Error(
    'The browser tests need Chromium. Install it, or set CHROMIUM_PATH to its program file.',
  );
}
