import { Hono } from 'hono';
import { cors } from 'hono/cors';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { Asking } from './area';
import { AREAS } from './areas';
import { deskReaders } from './deskReaders';
import { GivenAnswers, givenFirst } from './givenAnswers';
import { googlePage } from './googlePage';
import { mapTiles } from './mapTiles';
import { Refusal } from './refusal';
import { signedIn } from './signedIn';
import { ConnectionLost, misbehaving, Switches } from './switches';
import { switchesPage } from './switchesPage';
import { World } from './world/world';

export type Sandbox = ReturnType<typeof createSandbox>;

/** A stand-in for the service with a fresh sample world. `app.fetch` answers, on a port or in a test. */
export function createSandbox() {
  const world = new World();
  const switches = new Switches();
  const answers = new GivenAnswers();
  const app = new Hono<Asking>();

  app.use(cors({ origin: '*', allowHeaders: ['Authorization', 'Content-Type'] }));
  app.use(misbehaving(switches));
  app.use(givenFirst(answers));
  app.get('/health', (c) => c.json({ status: 'ok' }));
  switchesPage(app, switches);
  googlePage(app, world);
  mapTiles(app);
  app.use('/auth/*', signedIn(world));
  app.use('/operations/*', signedIn(world));
  deskReaders(app);
  for (const addRoutes of AREAS) addRoutes(app, world);

  app.notFound((c) => c.json({ error: `The sandbox has no ${c.req.method} ${c.req.path}.` }, 404));
  app.onError((error, c) => {
    if (error instanceof ConnectionLost) throw error;
    if (error instanceof Refusal) {
      return c.json({ error: error.message, ...error.fields }, error.status);
    }
    console.error(error);
    return c.json({ error: 'The sandbox itself failed. Its log says why.' }, 500);
  });

  return {
    app,
    world,
    switches,
    /** Changes the answer to a request from now on. Without a body the answer is empty. */
    answer: (method: string, path: string, status: ContentfulStatusCode, body?: unknown) =>
      answers.give({ method, path, status, body, once: false }),
    /** Changes the next answer to a request only. */
    answerOnce: (method: string, path: string, status: ContentfulStatusCode, body?: unknown) =>
      answers.give({ method, path, status, body, once: true }),
  };
}
