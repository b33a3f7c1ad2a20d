// Keeps a bundler for `npm run look`, which starts this in the background, until nobody looks any more.
import { once } from 'node:events';
import { createServer } from 'node:net';
import { KEPT, startLookBundler } from './lookBundler.mjs';

const UNUSED_MS = 10 * 60_000;
/** The bundler remembers every panel that was looked at alone, and grows by some 50 MB with each. */
const MOST_LOOKS = 25;

const [version] = process.argv.slice(2);
const looks = new Set();
let served = 0;
let bundler;
let ending;

/** Ends when unused for a while, or as soon as the last look is done where a new one takes over. */
function awaitLooks() {
  ending = setTimeout(
    async () => {
      server.close();
      (await bundler).stop();
    },
    server.listening ? UNUSED_MS : 0,
  );
}

// Each look holds a line for as long as it needs the bundler.
const server = createServer((line) => {
  clearTimeout(ending);
  looks.add(line);
  served += 1;
  if (served === MOST_LOOKS) server.close();
  line.on('error', () => {});
  line.on('close', () => {
    looks.delete(line);
    if (!looks.size) awaitLooks();
  });
  line.once('data', async (wanted) => {
    if (String(wanted) === version) {
      line.write((await bundler).address);
    } else {
      server.close();
      line.end();
    }
  });
});
server.listen(KEPT);
// Where another was quicker this fails, and the look finds that one.
await once(server, 'listening');
bundler = startLookBundler();
awaitLooks();
await (await bundler).ended;
process.exit();
