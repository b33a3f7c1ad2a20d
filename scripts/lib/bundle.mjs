import { run } from './run.mjs';

/** Bundling works without a network; the bundler is told not to look for one. */
const QUIET = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

/**
 * Bundles the console for platforms ("web", "android", "ios") into a folder. Phones get bytecode, unless it is to
 * stay readable.
 * @param {string[]} platforms
 * @param {string} folder
 */
export function bundle(platforms, folder, { env = {}, signal, show, readable = false } = {}) {
  const chosen = platforms.flatMap((name) => ['-p', name]);
  const form = readable ? ['--no-bytecode', '--no-minify'] : [];
  return run('npx', ['expo', 'export', '--output-dir', folder, ...chosen, ...form], {
    cwd: 'operations-app',
    env: { ...QUIET, ...env },
    signal,
    show,
  });
}
