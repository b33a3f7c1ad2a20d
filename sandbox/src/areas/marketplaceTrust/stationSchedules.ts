/*
 * Keeps opening hours, dated changes, delay notices, the delivery attempt policy and inspection
 * rules in memory, and lets staff read and change them. Schedules are built once from the stations
 * of the world when the area is set up; later edits touch these schedules, not the points. Each
 * schedule route goes through scheduleOf, which needs both the kind in the path and the id to fit.
 * Dates and times stay strings in a fixed width, so they can be compared as text. Coverage is
 * worked out from the city data on each request.
 */
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { CITIES, NOT_OPEN } from '../../data/places';
import { writesNeed } from '../../moduleHoldersOnly';
import { oneOf } from '../../oneOf';
import { refuse } from '../../refusal';

interface Hours {
  day_of_week: number;
  opens_at: string;
  closes_at?: string;
}

interface ScheduleChange {
  exception_id: string;
  kind: string;
  date_from: string;
  date_to: string;
  opens_at: string | null;
  closes_at: string | null;
  reason: string;
}

/**
 * Year first and fixed width make text order the same as date order, which the check of dateTo
 * against dateFrom relies on.
 */
const DAY = /^\d{4}-\d{2}-\d{2}$/;
/**
 * Accepts 00:00 to 23:59 with two digits for the hour. "8:00" fails, and must, since as text it
 * would sort after "19:00".
 */
const TIME = /^([01]\d|2[0-3]):[0-5]\d$/;
const SERVICES = ['CUSTOMER', 'LOGISTICS'];
const CHANGES = ['HOLIDAY', 'TEMPORARY_CLOSURE', 'SPECIAL_HOURS'];
const SCOPES = ['ROUTE', 'PUDO', 'CITY_LAST_MILE'];
const ROOT = '/operations/station-schedules';

/**
 * One array shared by both services of every schedule. Replace a schedule's list rather than
 * change it in place, or the hours of all the others change too.
 */
const WORKING_DAYS: Hours[] = [1, 2, 3, 4, 5, 6].map((day_of_week) => ({
  day_of_week,
  opens_at: '08:00',
  closes_at: '19:00',
}));

/**
 * Opening must come before closing on the same day: 08:00 to 19:00 passes, while 19:00 to 02:00
 * and 08:00 to 08:00 fail. A missing closes_at becomes '' and fails TIME, although the type allows
 * leaving it out.
 */
const isRight = ({ day_of_week: day, opens_at, closes_at = '' }: Hours) =>
  day >= 0 && day <= 6 && TIME.test(opens_at) && TIME.test(closes_at) && opens_at < closes_at;

/** As staff type them. */
const inWords = (hours: Hours[] = []) =>
  hours
    .map(({ day_of_week, opens_at, closes_at }) => `${day_of_week} ${opens_at}-${closes_at}`)
    .join('; ');

/** When PUDOs are open, what slows deliveries down, and what holds for every parcel. */
export const stationSchedules: Area = (app, { stations }) => {
  // Removed points are left out once, at set-up. A point removed later keeps its schedule here.
  const schedules = stations.points
    .filter(({ status }) => status !== 'REMOVED')
    .map((point) => ({
      id: point.id,
      name: point.operator,
      kind: point.type,
      timezone: 'Africa/Kampala',
      hours: { CUSTOMER: WORKING_DAYS, LOGISTICS: WORKING_DAYS } as Record<string, Hours[]>,
      changes: [] as ScheduleChange[],
    }));
  const delays = [
    {
      delay_notice_id: 'delay-1',
      scope: 'ROUTE',
      originCityId: 'kampala',
      destinationCityId: 'gulu',
      delayMinutes: 90,
      reason: 'Bridge closed at Karuma',
    } as Record<string, unknown>,
  ];
  // Last number given out, starting at 1 because delay-1 exists. Schedule changes and delay
  // notices share it: a change made first is schedule-change-2, and a notice after it is delay-3.
  // It never goes down, so deleting an entry doesn't free its id.
  let written = 1;
  let attempts: Record<string, unknown> = {
    max_attempts: 2,
    retry_reasons: ['CUSTOMER_UNREACHABLE', 'WRONG_ADDRESS'],
  };
  // category_id may be null because a policy sent without a category is kept under null.
  const inspections = [{ category_id: 'phones' as string | null, allowed: true }];
  writesNeed(app, 'RISK', [
    ROOT,
    '/operations/network-delays',
    '/operations/delivery-attempt-policy',
    '/operations/inspection-policies',
  ]);

  // "pudos" looks for a PUDO and any other kind for a PUDO_STATION, so an existing id under the
  // wrong kind still gets a 404.
  const scheduleOf = (kind: string, id: string) =>
    schedules.find(
      (one) => one.id === id && one.kind === (kind === 'pudos' ? 'PUDO' : 'PUDO_STATION'),
    ) ??
    refuse(
      404,
      kind === 'pudos' ? 'This PUDO does not exist.' : 'This PUDO station does not exist.',
    );

  // Hours go out as text, such as "1 08:00-19:00; 2 08:00-19:00", while the PUT routes answer with
  // the lists themselves.
  app.get(ROOT, (c) =>
    c.json({
      schedules: schedules.map(({ hours, ...schedule }) => ({
        ...schedule,
        customer_hours: inWords(hours.CUSTOMER),
        logistics_hours: inWords(hours.LOGISTICS),
      })),
    }),
  );

  app.put(`${ROOT}/:kind/:id/hours`, async (c) => {
    const schedule = scheduleOf(c.req.param('kind'), c.req.param('id'));
    const { service, entries = [] } = await bodyOf<{ service: string; entries: Hours[] }>(c);
    // An empty list passes, since every() holds for no entries, and so clears the hours of that
    // service.
    if (!entries.every(isRight)) return refuse(400, 'Check the days and times.');
    // Builds a new object with a new list, so the other service keeps its hours and the shared
    // WORKING_DAYS stays as it is.
    schedule.hours = { ...schedule.hours, [oneOf(SERVICES, service)]: entries };
    return c.json(schedule);
  });

  app.put(`${ROOT}/:kind/:id/timezone`, async (c) => {
    const schedule = scheduleOf(c.req.param('kind'), c.req.param('id'));
    const { timezone = '' } = await bodyOf<{ timezone: string }>(c);
    // Names must match the runtime's list exactly, capitals included. A missing one has become ''
    // and is refused.
    if (!Intl.supportedValuesOf('timeZone').includes(timezone)) {
      return refuse(400, 'This time zone is not known.');
    }
    schedule.timezone = timezone;
    return c.json(schedule);
  });

  app.post(`${ROOT}/:kind/:id/exceptions`, async (c) => {
    const schedule = scheduleOf(c.req.param('kind'), c.req.param('id'));
    const sent = await bodyOf<Record<string, string>>(c);
    const { kind, dateFrom = '', dateTo = '', opensAt = null, closesAt = null } = sent;
    // A change for a single day is fine: the two dates may be equal.
    if (!DAY.test(dateFrom) || !DAY.test(dateTo) || dateTo < dateFrom) {
      return refuse(400, 'Check the days.');
    }
    written += 1;
    const change: ScheduleChange = {
      exception_id: `schedule-change-${written}`,
      kind: oneOf(CHANGES, kind),
      date_from: dateFrom,
      date_to: dateTo,
      opens_at: opensAt,
      closes_at: closesAt,
      reason: sent.reason ?? '',
    };
    schedule.changes.push(change);
    return c.json(change);
  });

  // changes is the schedule's own array, so the splice takes the entry out of the schedule itself.
  app.delete(`${ROOT}/:kind/:id/exceptions/:change`, (c) => {
    const { changes } = scheduleOf(c.req.param('kind'), c.req.param('id'));
    const place = changes.findIndex(({ exception_id }) => exception_id === c.req.param('change'));
    if (place < 0) return refuse(404, 'This schedule change does not exist.');
    changes.splice(place, 1);
    return c.json({});
  });

  app.get('/operations/network-delays', (c) => c.json({ delays }));

  app.post('/operations/network-delays', async (c) => {
    const sent = await bodyOf<Record<string, unknown>>(c);
    oneOf(SCOPES, String(sent.scope));
    // Number() lets "90" through as well as 90, and turns a missing value into NaN, which is
    // refused like 0.
    if (!Number(sent.delayMinutes)) return refuse(400, 'Say how many minutes.');
    written += 1;
    // The sent fields are kept under their own names, such as originCityId, which matches the
    // first notice in the list.
    const notice = { delay_notice_id: `delay-${written}`, ...sent };
    delays.unshift(notice);
    return c.json(notice);
  });

  app.delete('/operations/network-delays/:id', (c) => {
    const place = delays.findIndex((one) => one.delay_notice_id === c.req.param('id'));
    if (place < 0) return refuse(404, 'This delay has ended.');
    delays.splice(place, 1);
    return c.json({});
  });

  const coverage = () =>
    Object.entries(CITIES)
      .filter(([id]) => !NOT_OPEN.some((closed) => closed === id))
      .map(([city_id, { name, wards }]) => ({ city_id, name, wards: wards.length }));

  app.get('/operations/delivery-coverage', (c) => c.json({ cities: coverage() }));

  // Standard delivery covers the merchant's own city, while PUDOs reach each open city. Looking
  // the id up in a Map keeps inherited property names from counting as merchants.
  app.get('/operations/merchants/:id/delivery-coverage', (c) => {
    const merchant =
      new Map(Object.entries(MERCHANTS)).get(c.req.param('id')) ??
      refuse(404, 'This merchant does not exist.');
    return c.json({
      merchant: merchant.name,
      standard_delivery: [merchant.city],
      through_pudos: coverage().map(({ city_id }) => city_id),
    });
  });

  app.get('/operations/delivery-attempt-policy', (c) => c.json(attempts));
  app.put('/operations/delivery-attempt-policy', async (c) => {
    const sent = await bodyOf<{ maxAttempts: number; retryReasons: string[] }>(c);
    const { maxAttempts = 0, retryReasons = [] } = sent;
    // Both ends are allowed. A missing number has become 0 and is refused, while missing retry
    // reasons are stored as an empty list.
    if (maxAttempts < 1 || maxAttempts > 5) return refuse(400, 'Allow 1 to 5 attempts.');
    attempts = { max_attempts: maxAttempts, retry_reasons: retryReasons };
    return c.json(attempts);
  });

  app.get('/operations/inspection-policies', (c) => c.json({ policies: inspections }));
  app.put('/operations/inspection-policies', async (c) => {
    const sent = await bodyOf<{ categoryId: string; allowed: boolean }>(c);
    const { categoryId = null, allowed = false } = sent;
    // Changes the entry of a known category, or adds one. Leaving out "allowed" means false.
    const known = inspections.find(({ category_id }) => category_id === categoryId);
    if (known) known.allowed = allowed;
    else inspections.push({ category_id: categoryId, allowed });
    return c.json({});
  });
};
