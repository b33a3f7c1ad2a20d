import type { Area } from '../area';

/** Who the signed-in worker is to the console: title, work area, modules and rights. */
export const workforce: Area = (app) => {
  app.get('/operations/workforce/me', (c) => c.json(c.var.person.profile));
};
