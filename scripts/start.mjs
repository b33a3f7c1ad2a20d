// Opens the console with the sandbox behind it. Ends with Ctrl+C.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { ensurePackages } from './lib/packages.mjs';

/** The wanted port, or any free one where something else already listens there. */
const freePort = (wanted) =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(freePort(0)));
    probe.listen(wanted, '127.0.0.1', () => {
      const { port } = probe.address();
      probe.close(() => resolve(port));
    });
  });

await ensurePackages();

const servicePort = await freePort(Number(process.env.SANDBOX_PORT ?? 4100));
const consolePort = await freePort(Number(process.env.PORT ?? 8081));
const service = `http://localhost:${servicePort}`;
const page = `http://localhost:${consolePort}`;

const children = [
  spawn('npx', ['tsx', 'src/server.ts'], {
    cwd: 'sandbox',
    env: { ...process.env, PORT: String(servicePort) },
    stdio: ['ignore', 'ignore', 'inherit'],
  }),
  spawn('npx', ['expo', 'start', '--web', '--port', String(consolePort)], {
    cwd: 'operations-app',
    env: {
      ...process.env,
      BROWSER: 'none',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_PRODUCTION_ADDRESS: service,
      EXPO_PUBLIC_MAP_TILES: `${service}/sandbox/tiles/{z}/{x}/{y}`,
    },
    stdio: ['ignore', 'ignore', 'inherit'],
  }),
];

const stop = () => {
  for (const child of children) child.kill();
};
for (const child of children) {
  child.on('exit', (code) => {
    stop();
    process.exitCode = code ?? 0;
  });
}
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

/** The first request makes the bundler build the page, so that it opens at once for the person. */
async function untilReady(address) {
  for (;;) {
    const answer = await fetch(address).catch(() => undefined);
    if (answer?.ok) return;
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
}
await untilReady(page);

console.log(`
  Vemora Operations   ${page}
  Its sandbox         ${service}/sandbox   (switches for slow, failing and gone)

  "Continue with Google" lists everybody you can sign in as: Grace Namuli is the CEO, Esther Achieng
  a support officer, Sarah Nansubuga a fulfilment officer. Every code that is asked for is 123456.
`);
