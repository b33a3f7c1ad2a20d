/*
 * Serves made-up transport data for PUDO vans from two arrays in memory, so a change lasts as long
 * as the app that was set up with it. Reads return those arrays directly. Writes find an entry,
 * check the body, then change that entry in place, so the next read shows it. A missed dispatch
 * carries a version: giving a reason needs the current one, and both giving a reason and rebooking
 * raise it. Analytics are mostly fixed figures, and customs assessments are empty.
 */
import type {
  CustomsAssessments,
  MissedDispatch,
  NextDepartures,
  TransportDelay,
  TransportExceptions,
} from '../../../../operations-app/api/marketplaceTrust/scheduledTransport';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { COLLECTION_POINTS } from '../../data/collectionPoints';
import { writesNeed } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const REASONS = {
  missed_dispatch: ['VEHICLE_BREAKDOWN', 'PARCELS_NOT_READY', 'DRIVER_ABSENT', 'OTHER'],
  transport_delay: ['TRAFFIC', 'WEATHER', 'LATE_LOADING'],
};

/** Departures that can still be reached. */
const SCHEDULES = [
  { schedule_id: 'schedule-kampala-jinja', inMinutes: 180, free_slots: 12 },
  { schedule_id: 'schedule-kampala-jinja', inMinutes: DAY + 180, free_slots: 30 },
];

/** The vans between PUDOs that didn't leave, or will be late. */
export const scheduledTransport: Area = (app) => {
  // The three entries cover different cases: open without a reason, open with one, and rebooked
  // with the reason still needed. A null pudo_name is allowed too.
  const missed: MissedDispatch[] = [
    {
      missed_dispatch_id: 'missed-1',
      pudo_name: COLLECTION_POINTS['pudo-110'].operator,
      scheduled_departure_at: timeAgo(150),
      status: 'OPEN',
      reason_code: null,
      reason_needed: true,
      version: 1,
    },
    {
      missed_dispatch_id: 'missed-2',
      pudo_name: COLLECTION_POINTS['pudo-310'].operator,
      scheduled_departure_at: timeAgo(DAY),
      status: 'OPEN',
      reason_code: 'VEHICLE_BREAKDOWN',
      reason_needed: false,
      version: 2,
    },
    {
      missed_dispatch_id: 'missed-3',
      pudo_name: null,
      scheduled_departure_at: timeAgo(2 * DAY),
      status: 'REBOOKED',
      reason_code: null,
      reason_needed: true,
      version: 2,
    },
  ];
  const delays: TransportDelay[] = [
    {
      transport_delay_id: 'transport-delay-1',
      origin_pudo_name: COLLECTION_POINTS['pudo-110'].operator,
      destination_pudo_name: COLLECTION_POINTS['pudo-410'].operator,
      departure_date: timeAgo(0).slice(0, 10),
      milestone: 'ARRIVAL',
      delay_minutes: null,
      reason_code: null,
    },
  ];
  // Called ahead of the routes because Hono runs matching handlers in the order they were
  // registered. The GET routes under /operations/transport/ lie outside both paths.
  writesNeed(app, 'RISK', ['/operations/missed-dispatches', '/operations/transport-delays']);

  // Hands back the entry itself, not a copy, which is why Object.assign in the handlers below also
  // changes the list.
  const missedWith = (id: string) =>
    missed.find(({ missed_dispatch_id }) => missed_dispatch_id === id) ??
    refuse(404, 'This missed dispatch does not exist.');

  app.get('/operations/transport/exceptions', (c) =>
    c.json<TransportExceptions>({
      missed_dispatches: missed,
      transport_delays: delays,
      reason_codes: REASONS,
    }),
  );

  app.get('/operations/transport/analytics', (c) =>
    c.json({
      departures: 212,
      missed_dispatches: missed.length,
      average_delay_minutes: 17,
      parcels_rebooked: null,
      by_city: { kampala: 2, gulu: 1 },
    }),
  );

  app.get('/operations/missed-dispatches/:id/next-departures', (c) => {
    const { missed_dispatch_id } = missedWith(c.req.param('id'));
    // Just missed-1 has departures to offer; the other entries show the empty answer with its
    // note.
    if (missed_dispatch_id !== 'missed-1') {
      return c.json<NextDepartures>({
        departures: [],
        note: 'No departure on this route has room in the next 7 days.',
      });
    }
    // inMinutes is taken out of the answer and turned into times. A negative argument to timeAgo
    // looks ahead, so 180 becomes a departure three hours from now, and its first ten characters
    // give the date.
    return c.json<NextDepartures>({
      departures: SCHEDULES.map(({ inMinutes, ...schedule }) => ({
        ...schedule,
        departure_date: timeAgo(-inMinutes).slice(0, 10),
        planned_departure_at: timeAgo(-inMinutes),
      })),
    });
  });

  app.post('/operations/missed-dispatches/:id/reason', async (c) => {
    const dispatch = missedWith(c.req.param('id'));
    const sent = await bodyOf<{ reasonCode: string; reasonDetails: string; version: number }>(c);
    const { reasonCode = '', reasonDetails, version } = sent;
    // missed-2 starts at version 2: sending 2 passes and stores 3, and sending 2 again gets the
    // 409. A body without a version is refused the same way.
    if (version !== dispatch.version) return refuse(409, 'This missed dispatch has changed.');
    if (!REASONS.missed_dispatch.includes(reasonCode))
      return refuse(400, 'This reason is not known.');
    if (reasonCode === 'OTHER' && !reasonDetails) return refuse(400, 'OTHER needs details.');
    Object.assign(dispatch, {
      reason_code: reasonCode,
      reason_needed: false,
      version: version + 1,
    });
    return c.json(dispatch);
  });

  app.post('/operations/missed-dispatches/:id/assign-next', async (c) => {
    const dispatch = missedWith(c.req.param('id'));
    const { scheduleId } = await bodyOf<{ scheduleId: string }>(c);
    // Checked before the schedule, so missed-3, which starts as REBOOKED, gets the 409 whatever
    // departure is sent.
    if (dispatch.status !== 'OPEN') return refuse(409, 'It has been booked already.');
    if (!SCHEDULES.some(({ schedule_id }) => schedule_id === scheduleId)) {
      return refuse(404, 'This departure does not exist.');
    }
    // Raising the version here means a reason form opened before the booking is refused as out of
    // date.
    Object.assign(dispatch, { status: 'REBOOKED', version: dispatch.version + 1 });
    return c.json(dispatch);
  });

  app.post('/operations/transport-delays', async (c) => {
    const sent = await bodyOf<{
      scheduleId: string;
      departureDate: string;
      milestone: string;
      delayMinutes: number;
      reasonCode: string;
    }>(c);
    const {
      scheduleId,
      departureDate = '',
      milestone = '',
      delayMinutes,
      reasonCode = null,
    } = sent;
    if (!SCHEDULES.some(({ schedule_id }) => schedule_id === scheduleId)) {
      return refuse(404, 'This schedule does not exist.');
    }
    // A date left out has become '' by now and fails the pattern, which asks for four, two and two
    // digits.
    if (!/^\d{4}-\d{2}-\d{2}$/.test(departureDate)) return refuse(400, 'Check the departure date.');
    if (!['DEPARTURE', 'ARRIVAL'].includes(milestone)) return refuse(400, 'DEPARTURE or ARRIVAL?');
    // Refuses 0 as well as a missing number, so a reported delay has a length, unlike the first
    // entry, where it is null.
    if (!delayMinutes) return refuse(400, 'Say how many minutes.');
    // The id is built before the entry goes in: with one delay in the list the new one is
    // transport-delay-2. Entries are never removed here, so the length gives no number twice.
    // Newest goes first, which is why delays[0] is the answer.
    delays.unshift({
      transport_delay_id: `transport-delay-${delays.length + 1}`,
      origin_pudo_name: COLLECTION_POINTS['pudo-110'].operator,
      destination_pudo_name: COLLECTION_POINTS['pudo-210'].operator,
      departure_date: departureDate,
      milestone,
      delay_minutes: delayMinutes,
      reason_code: reasonCode,
    });
    return c.json(delays[0]);
  });

  app.get('/operations/customs-assessments', (c) =>
    c.json<CustomsAssessments>({ assessments: [], unpaid: 0, held: 0 }),
  );
};
