// Opens the console with the sandbox behind it. Ends with Ctrl+C.
import { buildFirstPage, startBundler } from './lib/devBundler.mjs';
import { freePort } from './lib/freePort.mjs';
import { ensurePackages } from './lib/packages.mjs';
import { run } from './lib/run.mjs';

await ensurePackages();

const servicePort = await freePort(Number(process.env.SANDBOX_PORT ?? 4100));
const consolePort = await freePort(Number(process.env.PORT ?? 8081));
const service = `http://localhost:${servicePort}`;

/** Says how far the building is: in place on a terminal, elsewhere in a few lines. */
function tellProgress() {
  const step = process.stdout.isTTY ? 1 : 25;
  let next = 0;
  return (percent) => {
    if (percent < next) return;
    next = percent + step;
    const line = `Building the console… ${percent} %`;
    if (process.stdout.isTTY) process.stdout.write(`\r${line}${percent === 100 ? '\n' : ''}`);
    else console.log(line);
  };
}

const ending = new AbortController();
let bundler;
try {
  console.log('Starting the sandbox and the bundler…');
  const sandbox = run('npx', ['tsx', 'src/server.ts'], {
    cwd: 'sandbox',
    env: { PORT: String(servicePort), SIGN_INS_FILE: '../.cache/sandbox-sign-ins.json' },
    show: true,
    signal: ending.signal,
  });
  bundler = await startBundler({
    port: consolePort,
    env: {
      EXPO_PUBLIC_PRODUCTION_ADDRESS: service,
      EXPO_PUBLIC_MAP_TILES: `${service}/sandbox/tiles/{z}/{x}/{y}`,
    },
  });
  const built = await buildFirstPage(bundler.address, tellProgress());
  if (!built) console.log('\nThe console could not be built. The page says why.');

  console.log(`
  Vemora Operations   ${bundler.address}
  Its sandbox         ${service}/sandbox   (switches for slow, failing and gone)

  "Continue with Google" lists everybody you can sign in as: Grace Namuli is the CEO, Esther Achieng
  a support officer, Sarah Nansubuga a fulfilment officer. Every code that is asked for is 123456.
`);
  const { code, output } = await Promise.race([sandbox, bundler.ended]);
  // Ctrl+C has set a code already.
  if (!process.exitCode) throw new Error(`The sandbox or the bundler ended (${code}).\n${output}`);
} catch (error) {
  if (!process.exitCode) {
    console.error(error.message);
    process.exitCode = 1;
  }
} finally {
  ending.abort();
  bundler?.stop();
}
