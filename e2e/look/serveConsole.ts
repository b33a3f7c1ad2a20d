import { stripVTControlCharacters } from 'node:util';
import { serveSandbox } from '../../sandbox/src/serveSandbox';
import { isServicePath } from '../../sandbox/src/servicePaths';

const OWN_ENTRY = /\/operations-app\/index(\.ts)?\.bundle/;

function compilerMessage(answer: string): string {
  try {
    const [message = ''] = stripVTControlCharacters(JSON.parse(answer).message).split('\n    at ');
    return message;
  } catch {
    return answer;
  }
}

/** A fresh sandbox that passes on what the bundler gives, so that both have one address. */
export async function serveConsole(bundler: string, entry?: string) {
  const { address, sandbox, server } = await serveSandbox({ port: 0 });
  const notCompiled = new Set<string>();
  sandbox.app.get('*', async (c, next) => {
    if (isServicePath(c.req.path)) return next();
    const { pathname, search } = new URL(c.req.url);
    const ask = () => fetch(bundler + pathname + search);
    // The bundler may close a line that was idle just when it is used again.
    const answer = await ask()
      .catch(ask)
      .catch(() => undefined);
    // A page that is just being closed may still ask when the bundler has ended.
    if (!answer) return c.text('The bundler has ended.', 502);
    const type = answer.headers.get('Content-Type') ?? '';
    if (!answer.ok) {
      const text = await answer.text();
      notCompiled.add(compilerMessage(text));
      return c.text(text, 500);
    }
    if (!type.startsWith('text/html')) {
      return new Response(answer.body, {
        status: answer.status,
        headers: { 'Content-Type': type },
      });
    }
    const page = await answer.text();
    return c.html(entry ? page.replace(OWN_ENTRY, entry) : page);
  });
  return {
    address,
    switches: sandbox.switches,
    /** What the compiler had to say so far; a browser doesn't tell it. */
    notCompiled,
    stop() {
      server.close();
      if ('closeAllConnections' in server) server.closeAllConnections();
    },
  };
}
