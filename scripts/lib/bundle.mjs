import { run } from './run.mjs';

/** Bundling works without a network; the bundler is told not to look for one. */
const QUIET = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

/**
 * Bundles the console for platforms ("web", "android", "ios") into a folder.
 * @param {string[]} platforms
 * @param {string} folder
 */
export function bundle(platforms, folder, { env = {}, signal, show } = {}) {
  return run(
    'npx',
    ['expo', 'export', '--output-dir', folder, ...platforms.flatMap((name) => ['-p', name])],
    { cwd: 'operations-app', env: { ...QUIET, ...env }, signal, show },
  );
}
