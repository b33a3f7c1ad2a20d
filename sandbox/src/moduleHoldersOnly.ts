import type { Hono } from 'hono';
import type { OperationsModule } from '../../operations-app/api/vocabulary';
import type { Asking } from './area';
import { refuse } from './refusal';
import type { Person } from './world/people';

/** Ends the request unless the person holds one of the modules, as administrators do. */
export function moduleHoldersOnly({ profile }: Person, ...modules: OperationsModule[]): void {
  if (profile.admin || modules.some((module) => profile.modules?.includes(module))) return;
  refuse(403, 'Your Operations access does not include this.');
}

/** The same for everything that is written to some addresses and what lies below them. */
export function writesNeed(app: Hono<Asking>, module: OperationsModule, paths: readonly string[]) {
  for (const path of paths) {
    app.use(`${path}/*`, async (c, next) => {
      if (c.req.method !== 'GET') moduleHoldersOnly(c.var.person, module);
      await next();
    });
  }
}
