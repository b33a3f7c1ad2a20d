import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { startBundler } from './devBundler.mjs';

const RUNNING = '.cache/look-bundler';
const SETTINGS = { EXPO_PUBLIC_MAP_TILES: '/sandbox/tiles/{z}/{x}/{y}' };

async function running() {
  if (!existsSync(RUNNING)) return undefined;
  const address = readFileSync(RUNNING, 'utf8');
  const answer = await fetch(`${address}/status`).catch(() => undefined);
  return answer?.ok ? { address, stop: () => {} } : undefined;
}

/** The bundler that `node scripts/lookBundler.mjs` keeps running, or else one for this look alone. */
export const lookBundler = async () =>
  (await running()) ??
  startBundler({
    // Others work on this machine too, and pictures need no watching of the files.
    parameters: ['--max-workers', '3'],
    env: { CI: '1', ...SETTINGS },
  });

/** Keeps a bundler running, which makes every later look quicker. */
export async function keepLookBundler() {
  const bundler = await startBundler({ parameters: ['--max-workers', '3'], env: SETTINGS });
  mkdirSync('.cache', { recursive: true });
  writeFileSync(RUNNING, bundler.address);
  const { output } = await bundler.ended;
  rmSync(RUNNING, { force: true });
  return output;
}
