import type { Context, Hono } from 'hono';
import type { Person } from './world/people';
import type { Session, World } from './world/world';

/** Every route except those open to all finds out here who is asking. */
export type Asking = { Variables: { person: Person; session: Session } };

/** One area of the service: adds its routes, and keeps what its writes change. */
export type Area = (app: Hono<Asking>, world: World) => void;

/** What was sent, any field possibly missing. */
export const bodyOf = async <Fields>(c: Context): Promise<Partial<Fields>> =>
  (await c.req.json().catch(() => null)) ?? {};
