import type { WorkAlert } from '../../../operations-app/api/workAlerts';
import type { Area } from '../area';
import { refuse } from '../refusal';

type Seed = Omit<WorkAlert, 'notification_id' | 'created_at'> & { minutesAgo: number };

const ALERTS: Seed[] = [
  {
    title: 'Order not accepted',
    body: 'Mama Rose Kitchen has not accepted order VM-1001 for 12 minutes.',
    minutesAgo: 12,
    target_type: 'ORDER',
    target_id: 'order-1001',
  },
  {
    title: 'New message',
    body: 'Esther Achieng wrote to you about a customer in Ntinda.',
    minutesAgo: 35,
    target_type: 'CHAT_THREAD',
    target_id: 'thread-1',
  },
  {
    title: 'Customer was charged twice',
    body: 'Support case 2001 waits for an answer.',
    minutesAgo: 95,
    target_type: 'SUPPORT_CASE',
    target_id: 'case-2001',
  },
  {
    title: 'New prices from Monday',
    body: 'Delivery prices of Kampala change on Monday at 06:00.',
    minutesAgo: 60 * 26,
  },
];

/** The latest work notices; each worker has their own. */
export const workAlerts: Area = (app) => {
  const startedAt = Date.now();
  const inboxes = new Map<string, WorkAlert[]>();

  const inboxOf = (personId: string) => {
    const inbox =
      inboxes.get(personId) ??
      ALERTS.map(({ minutesAgo, ...alert }, index) => ({
        ...alert,
        notification_id: `alert-${index + 1}`,
        created_at: new Date(startedAt - minutesAgo * 60_000).toISOString(),
        read_at: minutesAgo > 60 * 24 ? new Date(startedAt).toISOString() : null,
      }));
    inboxes.set(personId, inbox);
    return inbox;
  };

  app.get('/operations/alerts', (c) => {
    const notifications = inboxOf(c.var.person.id);
    const unread = notifications.filter(({ read_at }) => !read_at).length;
    return c.json({ notifications, unread });
  });

  app.post('/operations/alerts/:id/read', (c) => {
    const alert = inboxOf(c.var.person.id).find(
      ({ notification_id }) => notification_id === c.req.param('id'),
    );
    if (!alert) return refuse(404, 'This alert does not exist.');
    alert.read_at = new Date().toISOString();
    return c.json({});
  });
};
