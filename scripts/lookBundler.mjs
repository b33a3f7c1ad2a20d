// Keeps a bundler running for `npm run look`, which then takes seconds. Ends with Ctrl+C.
import { keepLookBundler } from './lib/lookBundler.mjs';

console.log(await keepLookBundler());
