/*
 * Finds the session for the bearer token and puts it and its person on the request context, where
 * the step-up check reads them. Paths under an open prefix skip all of this, so their handlers
 * find neither.
 */
import { createMiddleware } from 'hono/factory';
import type { Asking } from './area';
import { refuse } from './refusal';
import type { World } from './world/world';

const OPEN_TO_ALL = [
  '/auth/vemora/google/',
  '/auth/vemora/login/',
  '/auth/vemora/countries',
  '/auth/vemora/administrative-units',
];

/** Lets only signed-in people through, and only staff to the operations endpoints. */
export const signedIn = (world: World) =>
  createMiddleware<Asking>(async (c, next) => {
    if (OPEN_TO_ALL.some((path) => c.req.path.startsWith(path))) return next();
    const token = c.req.header('Authorization')?.replace(/^Bearer /, '');
    const session = world.sessions.find((held) => held.token === token);
    const person = session && world.person(session.personId);
    // A session that expires in this very millisecond has already ended.
    if (!session || !person || session.expiresAt <= Date.now()) {
      return refuse(401, 'Your sign-in has ended. Please sign in again.');
    }
    if (c.req.path.startsWith('/operations/') && session.actorType !== 'OPERATOR') {
      refuse(403, 'Only Vemora staff can do this.');
    }
    // Only a request that passed both checks counts as activity.
    session.lastActiveAt = Date.now();
    c.set('session', session);
    c.set('person', person);
    await next();
  });
