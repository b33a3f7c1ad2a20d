import { freePort } from './freePort.mjs';
import { run } from './run.mjs';

const PATIENCE_MS = 120_000;

/**
 * Starts a bundler of one's own. It compiles a desk when a page first opens it, so another desk that is
 * half written is in nobody's way.
 * @param {{ port?: number, env?: Record<string, string>, parameters?: string[] }} options
 */
export async function startBundler({ port, env, parameters = [] } = {}) {
  const ownPort = port ?? (await freePort());
  const address = `http://localhost:${ownPort}`;
  const ending = new AbortController();
  let result;
  const ended = run(
    'npx',
    ['expo', 'start', '--localhost', '--port', String(ownPort), ...parameters],
    {
      cwd: 'operations-app',
      env: { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...env },
      signal: ending.signal,
    },
  ).then((last) => {
    result = last;
    return last;
  });
  const latest = Date.now() + PATIENCE_MS;
  while (!(await fetch(`${address}/status`).catch(() => undefined))?.ok) {
    if (result || Date.now() > latest) {
      ending.abort();
      throw new Error(`The bundler did not start.\n${result?.output ?? ''}`);
    }
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
  return { address, ended, stop: () => ending.abort() };
}

/**
 * Lets the bundler build the first page's script, which it otherwise does only when a browser asks.
 * Says whether it could.
 * @param {string} address
 * @param {(percent: number) => void} onProgress
 */
export async function buildFirstPage(address, onProgress) {
  const page = await (await fetch(address)).text();
  const [, script] = /<script src="([^"]+)"/.exec(page) ?? [];
  if (!script) return false;
  // Asked for several parts, the bundler sends its progress before the script.
  const answer = await fetch(new URL(script.replaceAll('&amp;', '&'), address), {
    headers: { Accept: 'multipart/mixed' },
  });
  let built = answer.ok;
  for await (const part of answer.body.pipeThrough(new TextDecoderStream())) {
    const [, percent] = /^\{"done":.*"percent":(\d+)/m.exec(part) ?? [];
    if (percent) onProgress(Number(percent));
    if (/^X-Http-Status: [45]/m.test(part)) built = false;
  }
  return built;
}
