import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { connect } from 'node:net';
import { fileURLToPath } from 'node:url';
import { startBundler } from './devBundler.mjs';
import { kitNamesVersion } from './kitImports.js';

/** A socket; its path is relative, so every working tree has its own. */
export const KEPT = '.cache/look-bundler';
const KEEPER = fileURLToPath(new URL('./keepLookBundler.mjs', import.meta.url));

/** What a bundler reads only when it starts. */
const READ_AT_START = [
  'package-lock.json',
  'operations-app/metro.config.js',
  'operations-app/babel.config.js',
  'scripts/lib/kitImports.js',
];

function version() {
  const hash = createHash('sha256').update(kitNamesVersion());
  for (const file of READ_AT_START) hash.update(readFileSync(file));
  return hash.digest('hex');
}

export const startLookBundler = (env = {}) =>
  startBundler({
    // Others work on this machine too.
    parameters: ['--max-workers', '3'],
    env: { EXPO_PUBLIC_MAP_TILES: '/sandbox/tiles/{z}/{x}/{y}', ...env },
  });

/** The kept bundler, once it has started, or nothing where none of this version is kept. */
const findKept = (wanted) =>
  new Promise((resolve) => {
    const line = connect(KEPT, () => line.write(wanted));
    line.once('data', (address) => resolve({ address: String(address), stop: () => line.end() }));
    line.once('close', () => resolve(undefined));
    line.on('error', ({ code }) => {
      // Its keeper was killed.
      if (code === 'ECONNREFUSED') rmSync(KEPT, { force: true });
    });
  });

/** Begins to keep one in the background, which outlives this look. */
async function keep(wanted) {
  mkdirSync('.cache', { recursive: true });
  const keeper = spawn(process.execPath, [KEEPER, wanted], { detached: true, stdio: 'ignore' });
  keeper.unref();
  let found;
  while (!found && keeper.exitCode === null && keeper.signalCode === null) {
    await new Promise((resolve) => setTimeout(resolve, 100));
    found = await findKept(wanted);
  }
  return found;
}

/** A bundler that later looks find again, or one for this look alone. */
export async function lookBundler() {
  // A background process could keep a run there from ending.
  if (!process.env.CI) {
    const wanted = version();
    const kept = (await findKept(wanted)) ?? (await keep(wanted));
    if (kept) return kept;
  }
  // One look needs no watching of the files.
  return startLookBundler({ CI: '1' });
}
