/*
 * Keeps the schedules between cities and the bookings on them in memory, and serves the requests
 * that add, stop, book and rebook them. Booking and rebooking both go through `departureIn`, which
 * holds all the rules for a departure that still takes a parcel. When a schedule stops running,
 * its bookings get an `action_reason`, and that field alone marks them as waiting to be moved. The
 * returned object gives other areas the same live bookings.
 */
import type { Hono } from 'hono';
import type {
  IntercityBooking,
  IntercitySchedule,
  NewIntercitySchedule,
  ScheduleStatus,
} from '../../../../operations-app/api/logistics/intercityDepartures';
import type { RebookingEntry } from '../../../../operations-app/api/logistics/logistics';
import { DAY_MS } from '../../ago';
import { type Asking, bodyOf } from '../../area';
import { COLLECTION_POINTS } from '../../data/collectionPoints';
import { BOOKINGS, SCHEDULES } from '../../data/logistics';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { Order } from '../../world/orders';
import { parcelIn } from '../../world/parcels';

/**
 * Reads the date as midnight UTC so that the time zone of the machine cannot shift the day. The
 * result runs from 0 for Sunday to 6 for Saturday, the numbering that `operating_days` must
 * follow.
 */
const weekdayOf = (date: string) => new Date(`${date}T00:00:00Z`).getUTCDay();

/** The next day on which a schedule runs, after today. */
function nextDeparture({ operating_days, utc_offset_minutes }: IntercitySchedule): string {
  // Adding the offset makes the UTC date of this moment equal to the local date of the schedule.
  // With an offset of 180 minutes, 22:30 UTC becomes 01:30 of the next day, so counting starts
  // from that day.
  const here = Date.now() + utc_offset_minutes * 60_000;
  // Seven days ahead meet each weekday once, the last being today's weekday a week later. Only a
  // schedule without a matching operating day gives an empty string.
  const days = [1, 2, 3, 4, 5, 6, 7].map((ahead) =>
    new Date(here + ahead * DAY_MS).toISOString().slice(0, 10),
  );
  return days.find((day) => operating_days.includes(weekdayOf(day))) ?? '';
}

export type Departures = ReturnType<typeof intercityDepartures>;

/** The vehicles between cities, and the places booked on them. */
export function intercityDepartures(app: Hono<Asking>, world: { orders: Order[] }) {
  // Copies, so that a change of status does not reach the imported data.
  const schedules = SCHEDULES.map((schedule) => ({ ...schedule }));
  const scheduleIn = (id = '') =>
    schedules.find(({ schedule_id }) => schedule_id === id) ??
    refuse(404, `There is no schedule "${id}".`);

  // The schedules must exist before this line, since each booking takes its date from the next
  // departure of its own.
  const bookings: RebookingEntry[] = BOOKINGS.map(({ groupId, ...booking }) => ({
    ...booking,
    order_id: parcelIn(world, groupId).order.order.order_id,
    fulfillment_group_id: groupId,
    departure_date: nextDeparture(scheduleIn(booking.schedule_id)),
  }));
  // Brings the bookings in line with the status of their schedule, so it must be called after the
  // status has changed. ACTIVE clears the reason, and any other status sets it to `why`.
  const moveBookingsOf = ({ schedule_id, status }: IntercitySchedule, why?: string) => {
    for (const booking of bookings.filter((one) => one.schedule_id === schedule_id)) {
      booking.action_reason = status === 'ACTIVE' ? null : why;
    }
  };
  for (const schedule of schedules) moveBookingsOf(schedule, 'The vehicle is being repaired.');

  /** The departure that is asked for, when it still takes a parcel. */
  function departureIn({ scheduleId, departureDate = '' }: Partial<IntercityBooking>) {
    const schedule = scheduleIn(scheduleId);
    const { schedule_id, cutoff_time, utc_offset_minutes, capacity_parcels } = schedule;
    // The cutoff is local time. It is read as if it were UTC, and then the offset is taken off:
    // 18:00 at 180 minutes is 15:00 UTC.
    const cutoff = Date.parse(`${departureDate}T${cutoff_time}:00Z`) - utc_offset_minutes * 60_000;
    // This comes before the check of the weekday, where an unreadable date would match no day and
    // be reported as a day without a departure.
    if (Number.isNaN(cutoff)) return refuse(400, 'Write the date as YYYY-MM-DD.');
    if (schedule.status !== 'ACTIVE') return refuse(409, 'This schedule does not run now.');
    if (!schedule.operating_days.includes(weekdayOf(departureDate))) {
      return refuse(409, `Nothing departs then. The next departure is ${nextDeparture(schedule)}.`);
    }
    if (cutoff < Date.now()) return refuse(409, 'The cutoff of this departure has passed.');
    const departure = { schedule_id, departure_date: departureDate };
    // Room is counted per schedule and date. With a capacity of 2, the second parcel still gets on
    // and the third is refused.
    const aboard = bookings.filter(
      (one) => one.schedule_id === schedule_id && one.departure_date === departureDate,
    );
    return aboard.length < capacity_parcels ? departure : refuse(409, 'This departure is full.');
  }

  app.get('/operations/logistics/schedules', (c) => c.json(schedules));

  app.post('/operations/logistics/schedules', async (c) => {
    const sent = await bodyOf<NewIntercitySchedule>(c);
    const { originPudoId = '', destinationPudoId = '', operatingDays = [] } = sent;
    const { departureTime = '', cutoffTime = '', utcOffsetMinutes, capacityParcels = 0 } = sent;
    const { transitHoursMin = 0, transitHoursMax = 0 } = sent;
    // A PUDO must exist and also lie in the city that was named with it.
    const isIn = (pudoId: string, cityId?: string) =>
      Object.entries(COLLECTION_POINTS).some(([id, { city }]) => id === pudoId && city === cityId);
    if (!isIn(originPudoId, sent.originCityId)) return refuse(400, 'The origin has no such PUDO.');
    if (!isIn(destinationPudoId, sent.destinationCityId)) {
      return refuse(400, 'The destination has no such PUDO.');
    }
    if (!operatingDays.length) return refuse(400, 'Say on which days it runs.');
    // Times are compared as text, which needs two digits for the hour: '09:30' sorts before
    // '17:00'. A cutoff equal to the departure is allowed.
    if (!departureTime || !cutoffTime || cutoffTime > departureTime) {
      return refuse(400, 'The cutoff must not be after the departure.');
    }
    // Tested against undefined because an offset of 0 is valid.
    if (utcOffsetMinutes === undefined) return refuse(400, 'The UTC offset is missing.');
    if (capacityParcels < 1) return refuse(400, 'A departure needs room for a parcel.');
    if (!transitHoursMin || transitHoursMax < transitHoursMin) {
      return refuse(400, 'Say how long it travels, the shortest time first.');
    }
    // With three schedules in the list the new one becomes trip-104. Nothing here removes a
    // schedule, not even cancelling, so the number keeps rising.
    schedules.push({
      schedule_id: `trip-${101 + schedules.length}`,
      origin_pudo_id: originPudoId,
      destination_pudo_id: destinationPudoId,
      status: 'ACTIVE',
      operating_days: operatingDays,
      departure_time: departureTime,
      cutoff_time: cutoffTime,
      utc_offset_minutes: utcOffsetMinutes,
      capacity_parcels: capacityParcels,
      transit_hours_min: transitHoursMin,
      transit_hours_max: transitHoursMax,
    });
    return c.json({});
  });

  app.post('/operations/logistics/schedules/:id/status', async (c) => {
    const { status, ...sent } = await bodyOf<{ status: ScheduleStatus; reason: string }>(c);
    const reason = demandReason(sent.reason);
    const schedule = scheduleIn(c.req.param('id'));
    if (schedule.status === 'CANCELLED')
      return refuse(409, 'This schedule was cancelled for good.');
    // A missing status is refused before anything is assigned, so the schedule keeps its old one.
    schedule.status = status ?? refuse(400, 'Say what it turns to.');
    // Turning back to ACTIVE clears the reason, and the bookings that were not moved meanwhile
    // keep their place.
    moveBookingsOf(schedule, reason);
    return c.json({});
  });

  app.post('/operations/logistics/legs/:id/book', async (c) => {
    // A leg's id is its parcel's id with a numbered ending, so 'G-leg-2' gives 'G'. An id without
    // that ending is used as it is.
    const groupId = c.req.param('id').replace(/-leg-\d+$/, '');
    const { order } = parcelIn(world, groupId);
    const departure = departureIn(await bodyOf<IntercityBooking>(c));
    bookings.push({
      ...departure,
      booking_id: `booking-${bookings.length + 1}`,
      order_id: order.order.order_id,
      fulfillment_group_id: groupId,
    });
    return c.json({});
  });

  app.post('/operations/logistics/bookings/:id/rebook', async (c) => {
    const sent = await bodyOf<IntercityBooking & { reason: string }>(c);
    demandReason(sent.reason);
    const booking = bookings.find(({ booking_id }) => booking_id === c.req.param('id'));
    // Only a booking that lost its departure may be moved. An unknown booking is caught here too
    // and gets the same refusal.
    if (!booking?.action_reason) return refuse(409, 'This booking has its departure.');
    // `departureIn` runs before the assignment, so if the new departure is refused the booking
    // keeps its old one and its reason.
    Object.assign(booking, departureIn(sent), { action_reason: null });
    return c.json({});
  });

  return {
    bookings,
    scheduleIn,
    /** The bookings whose departure fell away. */
    toMove: () => bookings.filter(({ action_reason }) => action_reason),
  };
}
