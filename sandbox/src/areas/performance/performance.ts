/*
 * Serves the dashboard counts, the scorecard and the briefing from fixed data, with dates worked
 * out from the current time. A guard in front of the routes admits only holders of the
 * COMMAND_CENTER module. Counts come from one city or from the sum of all cities, depending on the
 * caller's scope or on the area asked for.
 */
import type {
  AreaExceptionCounts,
  DashboardSummary,
} from '../../../../operations-app/api/performance/dashboard';
import type { Scorecard } from '../../../../operations-app/api/performance/scorecard';
import { DAY_MS } from '../../ago';
import type { Area } from '../../area';
import { BRIEFING, CITY_EXCEPTIONS, PIPELINE, SCORECARD } from '../../data/performance';
import { CITIES, type CityId, COUNTRY } from '../../data/places';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

type Metrics = AreaExceptionCounts['metrics'];

/**
 * `metric` picks the count for a card and is stripped from the answer. The other fields go out as
 * they are.
 */
const EXCEPTION_CARDS: { key: string; metric: keyof Metrics; label: string; unit: string }[] = [
  { key: 'disputed', metric: 'disputedOrderCount', label: 'Disputed', unit: 'orders' },
  { key: 'held', metric: 'heldForInvestigationCount', label: 'Held', unit: 'orders' },
  { key: 'open_refunds', metric: 'openRefundRequestCount', label: 'Refunds', unit: 'requests' },
  { key: 'open_support', metric: 'openSupportEscalationCount', label: 'Support', unit: 'cases' },
];

const isCity = (id: string | undefined): id is CityId => id !== undefined && id in CITIES;

/** The counts of one city, or of all together. */
function exceptionsOf(cityId?: string): Metrics {
  // Every id that is not a city falls through to the sum, including the country's. Callers that
  // take an id from outside must refuse unknown ones themselves.
  if (isCity(cityId)) return CITY_EXCEPTIONS[cityId];
  const sum = (metric: keyof Metrics) =>
    Object.values(CITY_EXCEPTIONS).reduce((total, city) => total + city[metric], 0);
  return {
    disputedOrderCount: sum('disputedOrderCount'),
    heldForInvestigationCount: sum('heldForInvestigationCount'),
    openRefundRequestCount: sum('openRefundRequestCount'),
    openSupportEscalationCount: sum('openSupportEscalationCount'),
  };
}

/**
 * The date is cut from an ISO string and so is a UTC day.
 */
const dateBefore = (days: number) =>
  new Date(Date.now() - days * DAY_MS).toISOString().slice(0, 10);

/**
 * Week 0 runs from 7 days ago to yesterday and week 1 from 14 to 8 days ago, so the weeks neither
 * overlap nor include today.
 */
const scorecardWeek = (week: number) => ({
  from: dateBefore(week * 7 + 7),
  to: dateBefore(week * 7 + 1),
  metrics: SCORECARD.map(({ metric, values }) => {
    const value = values[week] ?? null;
    // Works the count back from the rate: a denominator of 200 and a value of 0.85 give 170.
    // Without a denominator or a value the numerator is null.
    const counted = metric.denominator && value !== null && Math.round(metric.denominator * value);
    return { ...metric, value, available: value !== null, numerator: counted || null };
  }),
});

/** How operations are doing: counts, what needs attention, and the weekly figures. */
export const performance: Area = (app) => {
  // Hono runs handlers in the order they were registered, so these guards have to stand before the
  // routes they protect.
  for (const part of ['dashboard/*', 'ops-metrics/*', 'briefing']) {
    app.use(`/operations/${part}`, async (c, next) => {
      moduleHoldersOnly(c.var.person, 'COMMAND_CENTER');
      await next();
    });
  }

  app.get('/operations/dashboard/summary', (c) => {
    const { scope } = c.var.person.profile;
    // A person without a city in their scope gets the totals of all cities.
    const counts = exceptionsOf(scope?.cityId);
    return c.json({
      scope: scope?.cityName ?? scope?.countryName ?? 'all countries',
      generated_at: new Date().toISOString(),
      exceptions: EXCEPTION_CARDS.map(({ metric, ...card }) => ({
        ...card,
        value: counts[metric],
        definition: 'Open now.',
      })),
      pipeline: PIPELINE,
    } satisfies DashboardSummary);
  });

  // The level in the answer follows from the id, and `:level` is not read. No id means the global
  // view, and an id that is neither a city nor the country gives 404.
  app.get('/operations/dashboard/hierarchical/:level/:id?', (c) => {
    const id = c.req.param('id');
    const answer = (level: AreaExceptionCounts['level'], name: string, childCount: number) =>
      c.json({ level, name, childCount, metrics: exceptionsOf(id) } satisfies AreaExceptionCounts);
    if (isCity(id)) return answer('CITY', CITIES[id].name, 0);
    if (id === COUNTRY.id) return answer('COUNTRY', COUNTRY.name, Object.keys(CITIES).length);
    return id ? refuse(404, 'There is no such area.') : answer('GLOBAL', 'Vemora', 1);
  });

  // Weeks come newest first, starting at week 0, and there are four unless the query says
  // otherwise.
  app.get('/operations/ops-metrics/scorecard', (c) =>
    c.json({
      scope: c.var.person.profile.scope?.cityName ?? 'All cities',
      note: 'Computed from stored records. Figures of the newest week may still change.',
      weeks: Array.from({ length: Number(c.req.query('weeks') ?? 4) }, (_, week) =>
        scorecardWeek(week),
      ),
    } satisfies Scorecard),
  );

  app.get('/operations/briefing', (c) =>
    c.json({ ...BRIEFING, generatedAt: new Date().toISOString() }),
  );
};
