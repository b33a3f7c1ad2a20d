import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { run } from './run.mjs';

/** Bundling works without a network; the bundler is told not to look for one. */
const QUIET = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

const SHARED_SCRIPT = /<script src="[^"]*\/__common-[^"]*" defer><\/script>/;

/**
 * The code that several desks share is loaded after the first page's own, which doesn't need it. Desks
 * wait for it (`lazyScreen`).
 */
function loadSharedCodeLast(folder) {
  const file = join(folder, 'index.html');
  const page = readFileSync(file, 'utf8');
  const [script] = SHARED_SCRIPT.exec(page) ?? [];
  if (!script) return;
  writeFileSync(file, page.replace(script, '').replace('</body>', `${script}</body>`));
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
  if (result.code === 0 && platforms.includes('web')) loadSharedCodeLast(folder);
  return result;
}
