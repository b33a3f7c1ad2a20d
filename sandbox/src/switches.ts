import { createMiddleware } from 'hono/factory';
import { refuse } from './refusal';
import { isServicePath } from './servicePaths';

export type Trouble = { slowMs?: number; fail?: boolean; gone?: boolean; empty?: boolean };

/** The service can't be reached at all: `fetch` rejects, as it does without a connection. */
export class ConnectionLost extends TypeError {
  override name = 'ConnectionLost';
}

/** Makes the service misbehave, as a whole or below one path, for trying a screen's bad days. */
export class Switches {
  #troubles = new Map<string, Trouble>();
  /** Tells the answer to a read in another way. */
  retell?: (path: string, answer: unknown) => unknown;

  /** Replaces what was set for the same path; no trouble at all puts the path right again. */
  set(trouble: Trouble, path = '/') {
    if (Object.values(trouble).some(Boolean)) this.#troubles.set(path, trouble);
    else this.#troubles.delete(path);
  }

  clear() {
    this.#troubles.clear();
  }

  list = () => Object.fromEntries(this.#troubles);

  /** The longest path that covers the given one decides. */
  at(path: string): Trouble {
    const covering = [...this.#troubles].filter(([prefix]) => path.startsWith(prefix));
    covering.sort(([one], [other]) => other.length - one.length);
    return covering[0]?.[1] ?? {};
  }
}

/** The same answer without its records. Lists of names stay: they say who may do what. */
const withoutRecords = (answer: unknown): unknown =>
  JSON.parse(JSON.stringify(answer), (_, value) =>
    Array.isArray(value) && typeof value[0] === 'object' ? [] : value,
  );

export const misbehaving = (switches: Switches) =>
  createMiddleware(async (c, next) => {
    // A browser's own question before the request must pass, or every failure would look like "gone".
    const asked = isServicePath(c.req.path) && c.req.method !== 'OPTIONS';
    const { slowMs, fail, gone, empty } = asked ? switches.at(c.req.path) : {};
    if (slowMs) {
      // A test that ends meanwhile must not wait for it.
      await new Promise((resolve) => setTimeout(resolve, slowMs).unref?.());
    }
    if (gone) throw new ConnectionLost('Network request failed');
    if (fail) refuse(500, 'Something went wrong at Vemora. Please try again.');
    await next();
    const reads = c.req.method === 'GET' && c.res.headers.get('Content-Type')?.includes('json');
    const retell = empty ? (_: string, answer: unknown) => withoutRecords(answer) : switches.retell;
    if (retell && asked && reads && c.res.ok)
      c.res = Response.json(retell(c.req.path, await c.res.json()), c.res);
  });
