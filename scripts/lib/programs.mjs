import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

function onPath(names) {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of names) {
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

/**
 * The file of a program that stands on the path under one of its names, or that Debian's package has brought there
 * where this machine lets us install it.
 */
export async function ensureProgram(names, packageName) {
  const found = onPath(names);
  if (found || process.getuid?.() !== 0 || process.platform !== 'linux') return found;
  console.log(`Installing ${packageName}…`);
  await run('apt-get', ['update']);
  const { code, output } = await run('apt-get', ['install', '-y', packageName], {
    env: { DEBIAN_FRONTEND: 'noninteractive' },
  });
  if (code !== 0) console.error(output.slice(-2000));
  return onPath(names);
}
