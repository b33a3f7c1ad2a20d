/*
 * Plays the event delivery desk with counters held in memory. Dead letters, waiting events and
 * events old enough to purge are shared by the routes: a replay moves letters to the waiting
 * count, a retention run may use up the old events, and the health answer reflects both. All
 * routes are for administrators.
 */
import type {
  EventConsumer,
  EventDeadLetter,
  EventReplay,
  EventRetention,
} from '../../../../operations-app/api/settings/eventDelivery';
import { administratorsOnly } from '../../administratorsOnly';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { orderIdOf } from '../../orderIdOf';

/**
 * The delivered figure is kept apart from counts because the dead-lettered part changes; the
 * health route joins the two.
 */
const CONSUMERS: (Omit<EventConsumer, 'counts'> & { delivered: number })[] = [
  {
    name: 'notifications',
    description: 'Tells customers and partners',
    eventTypes: ['ORDER_ACCEPTED', 'ORDER_DELIVERED'],
    transactional: false,
    ordered: false,
    delivered: 1842,
  },
  {
    name: 'ledger',
    description: 'Writes the books',
    eventTypes: 'all',
    transactional: true,
    ordered: true,
    delivered: 5210,
  },
];

/**
 * One number drives both ids: 4 gives delivery-4 and the order id for 1004.
 */
const letter = (number: number, eventType: string, lastError: string): EventDeadLetter => ({
  deliveryId: `delivery-${number}`,
  consumer: 'notifications',
  eventType,
  aggregate: orderIdOf(1000 + number),
  attempts: 8,
  schemaVersion: 1,
  retentionClass: 'OPERATIONAL',
  lastError,
  deadLetteredAt: '2026-03-02T09:14:00Z',
  replayCount: 0,
});

const PERIODS = { securityDays: 365, operationalDays: 90, attemptDays: null, mode: 'dry-run' };
const OLD_EVENTS = 320;

/** How the platform's events reach their consumers. */
export const eventDelivery: Area = (app) => {
  // Replaced as a whole by a replay, so handlers have to read the variable anew instead of keeping
  // the array.
  let letters = [
    letter(1, 'ORDER_DELIVERED', 'The message service answered 500.'),
    letter(4, 'ORDER_ACCEPTED', 'The customer has no phone number.'),
  ];
  let waiting = 3;
  let eligible = OLD_EVENTS;
  const runs: EventRetention['recentRuns'] = [];

  app.get('/operations/event-delivery/health', (c) => {
    administratorsOnly(c.var.person);
    return c.json({
      dispatchEnabled: true,
      maxAttempts: 8,
      unpublished: waiting,
      oldestUnpublished: {
        eventType: 'ORDER_ACCEPTED',
        ageMinutes: 4,
        occurredAt: timeAgo(4),
      },
      deadLetteredEvents: letters.length,
      attemptsLast24h: { DELIVERED: 7052, FAILED: 31, DEAD_LETTERED: 2 },
      consumers: CONSUMERS.map(({ delivered, ...consumer }) => ({
        ...consumer,
        counts: {
          DELIVERED: delivered,
          DEAD_LETTERED: letters.filter((one) => one.consumer === consumer.name).length,
        },
      })),
      unregisteredConsumers: ['old-search'],
      retention: {
        settings: PERIODS,
        settingsError: null,
        neverPurged: ['FINANCIAL', 'AUDIT'],
        recentRuns: runs,
      },
    });
  });

  app.get('/operations/event-delivery/dead-letters', (c) => {
    administratorsOnly(c.var.person);
    const consumer = c.req.query('consumer');
    return c.json(letters.filter((one) => !consumer || one.consumer === consumer));
  });

  app.post('/operations/event-delivery/replay', async (c) => {
    administratorsOnly(c.var.person);
    const request = (await bodyOf(c)) as EventReplay;
    demandReason(request.reason);
    // A request names either a consumer or a list of deliveries; the presence of the consumer key
    // decides which, so a request with both goes by consumer.
    const concerns = (one: EventDeadLetter) =>
      'consumer' in request
        ? one.consumer === request.consumer
        : request.deliveryIds.includes(one.deliveryId);
    // Counted before the letters are removed, or it would be 0. Replaying "notifications" at the
    // start takes both letters and raises waiting from 3 to 5; the same request again replays 0.
    const replayed = letters.filter(concerns).length;
    letters = letters.filter((one) => !concerns(one));
    waiting += replayed;
    return c.json({ replayed, events: replayed });
  });

  app.post('/operations/event-delivery/retention-runs', async (c) => {
    administratorsOnly(c.var.person);
    const { apply = false } = await bodyOf<{ apply: boolean }>(c);
    const mode = apply ? 'apply' : 'dry-run';
    // A dry run reports 320 eligible and 0 purged and changes neither. The first applied run
    // reports 320 for both, and later runs find 0.
    const counts = { eligible, purged: apply ? eligible : 0 };
    const classes = [{ retentionClass: 'OPERATIONAL', ...counts }];
    // Must follow the counts above, which report the figure from before the purge.
    if (apply) eligible = 0;
    // The health answer holds this same array, so runs are added to it, newest first, and it is
    // not replaced.
    runs.unshift({
      run_id: `run-${runs.length + 1}`,
      started_at: new Date().toISOString(),
      mode,
      actor_type: 'OPERATOR',
      results: { classes },
    });
    return c.json({ mode, classes, attempts: { eligible: 0, purged: 0 } });
  });
};
