// Takes pictures of the console as it stands in the working tree: `npm run look` says how.
import { ensureChromium } from './lib/chromium.mjs';
import { startBundler } from './lib/devBundler.mjs';
import { ensurePackages } from './lib/packages.mjs';

await ensurePackages();
const { register } = await import('tsx/esm/api');
register();
const { parseLook, USAGE } = await import('../e2e/look/parseLook.ts');

let wanted;
try {
  wanted = parseLook(process.argv.slice(2));
} catch (error) {
  console.error(`${error.message}\n\n${USAGE}`);
  process.exit(2);
}

const { panelEntry } = await import('../e2e/look/panelEntry.ts');
const { takePictures } = await import('../e2e/look/takePictures.ts');

const browser = await ensureChromium();
const entry = wanted.panel && panelEntry(wanted.panel, wanted.props);
const bundler = await startBundler({
  // Others work on this machine too.
  parameters: ['--max-workers', '3'],
  // One look needs no watching of the files.
  env: { CI: '1', EXPO_PUBLIC_MAP_TILES: '/sandbox/tiles/{z}/{x}/{y}' },
});
try {
  const fine = await takePictures({ ...wanted, browser, bundler: bundler.address, entry });
  process.exitCode = fine ? 0 : 1;
} catch (error) {
  console.error(error.message);
  process.exitCode = 1;
} finally {
  bundler.stop();
  entry?.remove();
}
