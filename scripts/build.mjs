// Bundles the console: `npm run build -- web` (or android, ios) writes operations-app/dist.
import { resolve } from 'node:path';
import { bundle } from './lib/bundle.mjs';
import { ensurePackages } from './lib/packages.mjs';

const platforms = process.argv.slice(2);
await ensurePackages();
const { code } = await bundle(
  platforms.length ? platforms : ['web'],
  resolve('operations-app/dist'),
  {
    show: true,
  },
);
process.exitCode = code;
