/*
 * Serves work alerts over three steps: a fixed list of seeds, a separate inbox for each worker,
 * and two routes that read and change that inbox. An inbox is built from the seeds at the worker's
 * first request and kept in memory, so a mark set by the read route shows up in the next listing.
 * Both routes go through the same lookup, so either may come first. Nothing is stored outside the
 * running area.
 */
import type { OperationsModule } from '../../../operations-app/api/vocabulary';
import type { WorkAlert } from '../../../operations-app/api/workAlerts';
import type { Area } from '../area';
import { refuse } from '../refusal';
import type { Person } from '../world/people';

/**
 * The id and the creation time are left out because they depend on the reader's inbox and on when
 * the area started; inboxOf fills them in.
 */
type Seed = Omit<WorkAlert, 'notification_id' | 'created_at'> & {
  minutesAgo: number;
  /** Only its holders are told. */
  module?: OperationsModule;
};

/**
 * Kept from newest to oldest, since nothing sorts the list later. An entry without a module
 * reaches every worker; one without a target simply carries no target fields.
 */
const ALERTS: Seed[] = [
  {
    title: 'Order not accepted',
    body: 'Mama Rose Kitchen has not accepted order VM-1001 for 12 minutes.',
    minutesAgo: 12,
    target_type: 'ORDER',
    target_id: 'order-00001001',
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
    title: 'Complaint about an order',
    body: 'The customer of VM-1003 complains about a wrong item.',
    minutesAgo: 100,
    module: 'DISPUTES',
    target_type: 'DISPUTE',
    target_id: 'order-00001003',
  },
  {
    title: 'Return refused',
    body: 'The merchant refuses the return from order VM-1003.',
    minutesAgo: 110,
    module: 'DISPUTES',
    target_type: 'RETURN',
    target_id: 'order-00001003',
  },
  {
    title: 'Refund to approve',
    body: 'A refund of UGX 6,000 waits for a second worker.',
    minutesAgo: 120,
    module: 'FINANCE',
    target_type: 'REFUND',
    target_id: 'refund-00000931',
  },
  {
    title: 'Payout is late',
    body: 'Settlement 7001 has waited since yesterday.',
    minutesAgo: 130,
    module: 'COMMAND_CENTER',
    target_type: 'SETTLEMENT',
    target_id: 'settlement-7001',
  },
  {
    title: 'Nobody opened at the address',
    body: 'The delivery of order VM-1005 needs another way.',
    minutesAgo: 140,
    module: 'DISPATCH',
    target_type: 'LOGISTICS_CASE',
    target_id: 'logistics-71',
  },
  {
    title: 'Delivery stands still',
    body: 'The delivery partner of order VM-1005 has not moved for ten minutes.',
    minutesAgo: 150,
    module: 'DISPATCH',
    target_type: 'DELIVERY',
    target_id: 'group-1005-1',
  },
  {
    title: 'Trip starts late',
    body: 'The trip from Kampala has not left yet.',
    minutesAgo: 160,
    module: 'DISPATCH',
    target_type: 'TRIP',
    target_id: 'trip-101',
  },
  {
    title: 'Parcel waits between two cities',
    body: 'Nobody has taken the next part of its way.',
    minutesAgo: 170,
    module: 'DISPATCH',
    target_type: 'SHIPMENT',
    target_id: 'group-1003-1',
  },
  {
    title: 'PUDO is nearly full',
    body: 'Parcels must be collected there today.',
    minutesAgo: 180,
    module: 'DISPATCH',
    target_type: 'PUDO_OPERATION',
    target_id: 'pudo-110',
  },
  {
    title: 'Parcels not handed over',
    body: 'A PUDO still holds parcels for another one.',
    minutesAgo: 190,
    module: 'DISPATCH',
    target_type: 'PUDO_TRANSFER_OPERATION',
    target_id: 'pudo-210',
  },
  {
    title: 'New prices from Monday',
    body: 'Delivery prices of Kampala change on Monday at 06:00.',
    minutesAgo: 60 * 26,
  },
];

/** The latest work notices; each worker has their own. */
export const workAlerts: Area = (app) => {
  // Taken once, so that an alert keeps its age relative to the start however late a worker first
  // asks.
  const startedAt = Date.now();
  const inboxes = new Map<string, WorkAlert[]>();

  // The filter runs before the numbering, so an id counts places in one worker's inbox: alert-4 is
  // the price notice for a worker without modules, but the refund for one who holds only FINANCE.
  // Modules count as they are at the first request. Each alert is a copy without module and
  // minutesAgo, so marking it leaves the seeds and other inboxes alone. Alerts older than 1,440
  // minutes start as read, which at 1,560 fits the price notice alone.
  const inboxOf = ({ id, profile }: Person) => {
    const inbox =
      inboxes.get(id) ??
      ALERTS.filter(({ module }) => !module || profile.modules?.includes(module)).map(
        ({ minutesAgo, module: _, ...alert }, index) => ({
          ...alert,
          notification_id: `alert-${index + 1}`,
          created_at: new Date(startedAt - minutesAgo * 60_000).toISOString(),
          read_at: minutesAgo > 60 * 24 ? new Date(startedAt).toISOString() : null,
        }),
      );
    // Without this the next request would build a new inbox and lose the read marks.
    inboxes.set(id, inbox);
    return inbox;
  };

  app.get('/operations/alerts', (c) => {
    const notifications = inboxOf(c.var.person);
    const unread = notifications.filter(({ read_at }) => !read_at).length;
    return c.json({ notifications, unread });
  });

  app.post('/operations/alerts/:id/read', (c) => {
    // Searching only the asker's own inbox matters because the same id can stand for another alert
    // elsewhere.
    const alert = inboxOf(c.var.person).find(
      ({ notification_id }) => notification_id === c.req.param('id'),
    );
    if (!alert) return refuse(404, 'This alert does not exist.');
    // Changes the object held in the inbox, which is what lowers the unread count; a second call
    // just sets a later time.
    alert.read_at = new Date().toISOString();
    return c.json({});
  });
};
