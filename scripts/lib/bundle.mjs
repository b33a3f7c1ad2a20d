import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { arrangeScripts } from './arrangeScripts.mjs';
import { run } from './run.mjs';

/** Bundling works without a network; the bundler is told not to look for one. */
const QUIET = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

const SHARED_SCRIPT = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;

/** The first page doesn't need what desks share. It loads that itself, see `sharedCode.web.ts`. */
function loadSharedCodeLater(folder) {
  const file = join(folder, 'index.html');
  const page = readFileSync(file, 'utf8');
  writeFileSync(file, page.replace(SHARED_SCRIPT, '<meta name="shared-code" content="$1">'));
}

/**
 * Bundles the console for platforms ("web", "android", "ios") into a folder.
 * @param {string[]} platforms
 * @param {string} folder
 */
export async function bundle(platforms, folder, { env = {}, signal, show } = {}) {
  const result = await run(
    'npx',
    ['expo', 'export', '--output-dir', folder, ...platforms.flatMap((name) => ['-p', name])],
    { cwd: 'operations-app', env: { ...QUIET, ...env }, signal, show },
  );
  if (result.code === 0 && platforms.includes('web')) {
    arrangeScripts(folder);
    loadSharedCodeLater(folder);
  }
  return result;
}
