import { type Area, bodyOf } from '../area';
import { refuse } from '../refusal';

const CATEGORIES = [
  { category: 'SECURITY', label: 'Sign-in and security', essential: true },
  { category: 'ORDERS', label: 'Orders that need help', essential: false },
  { category: 'APPROVALS', label: 'Approvals waiting for you', essential: false },
  { category: 'CHATS', label: 'Messages', essential: false },
  { category: 'NEWS', label: 'News for staff', essential: false },
];

/** Which work alerts a worker gets, and on which devices. */
export const alertSettings: Area = (app) => {
  const devices = new Set<string>();
  const switchedOff = new Map<string, Set<string>>();

  const preferencesOf = (personId: string) =>
    CATEGORIES.map((category) => ({
      ...category,
      enabled: !switchedOff.get(personId)?.has(category.category),
    }));

  app.post('/operations/push-token', async (c) => {
    const { token } = await bodyOf<{ token: string }>(c);
    if (!token) return refuse(400, 'This device gave no address for alerts.');
    devices.add(token);
    return c.json({});
  });

  app.delete('/operations/push-token', async (c) => {
    devices.delete((await bodyOf<{ token: string }>(c)).token ?? '');
    return c.json({});
  });

  app.get('/operations/alert-preferences', (c) => c.json(preferencesOf(c.var.person.id)));

  app.put('/operations/alert-preferences', async (c) => {
    const changes = Object.entries(await bodyOf<Record<string, boolean>>(c));
    const { id } = c.var.person;
    const off = new Set(switchedOff.get(id));
    for (const [category, enabled] of changes) {
      const known = CATEGORIES.find((one) => one.category === category);
      if (!known) refuse(400, 'There is no such kind of alert.');
      if (known?.essential && !enabled) refuse(400, 'These alerts are always on.');
      if (enabled) off.delete(category);
      else off.add(category);
    }
    switchedOff.set(id, off);
    return c.json(preferencesOf(id));
  });
};
