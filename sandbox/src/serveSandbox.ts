import { resolve } from 'node:path';
import { type HttpBindings, type ServerType, serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { Context } from 'hono';
import { cacheControl, isNamedByContent, PAGE_HEADERS } from './pageHeaders';
import { createSandbox, type Sandbox } from './sandbox';
import { isServicePath } from './servicePaths';
import { ConnectionLost } from './switches';

interface Options {
  /** 0 takes any free port. */
  port: number;
  /** A built web application to serve at every address that isn't the service's. */
  staticFolder?: string;
}

function servePages({ app }: Sandbox, folder: string): void {
  const root = resolve(folder);
  const onFound = (_path: string, c: Context) => {
    for (const [name, value] of Object.entries(PAGE_HEADERS)) c.header(name, value);
    c.header('Cache-Control', cacheControl(c.req.path));
  };
  const file = serveStatic({ root, onFound });
  const page = serveStatic({ root, path: 'index.html', onFound });
  app.get('*', async (c, next) => (isServicePath(c.req.path) ? next() : file(c, next)));
  // The application's own addresses have no file. A script that is missing must not become the page.
  app.get('*', async (c, next) =>
    isServicePath(c.req.path) || isNamedByContent(c.req.path) ? next() : page(c, next),
  );
}

/** A fresh sandbox on a port of this machine. */
export async function serveSandbox({ port, staticFolder }: Options) {
  const sandbox = createSandbox();
  const { CATEGORIES } = process.env;
  if (CATEGORIES) sandbox.world.categories.growTo(Number(CATEGORIES));
  if (staticFolder) servePages(sandbox, staticFolder);

  const answer = async (request: Request, connection: unknown) => {
    try {
      return await sandbox.app.fetch(request, connection as HttpBindings);
    } catch (error) {
      if (!(error instanceof ConnectionLost)) throw error;
      // A request that was read to its end no longer takes its socket along.
      (connection as HttpBindings).incoming.socket.destroy();
      return RESPONSE_ALREADY_SENT;
    }
  };
  return new Promise<{ address: string; sandbox: Sandbox; server: ServerType }>((resolveServer) => {
    const server = serve({ port, hostname: '127.0.0.1', fetch: answer }, (info) =>
      resolveServer({ address: `http://localhost:${info.port}`, sandbox, server }),
    );
  });
}
