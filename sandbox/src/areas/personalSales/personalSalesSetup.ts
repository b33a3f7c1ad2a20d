/*
 * Answers the requests under one address for how sales between customers are set up: channel
 * settings, categories, handling fees, cities, and delivery prices. What can change here
 * (settings, categories, decisions about cities, fee rules and events) lives inside the setup
 * call, so a new setup starts from the same values. Rates, cities and routes come from the shared
 * world and are only read. Each handler that changes something checks first, writes next and
 * leaves a note last, so a refused request alters nothing. City readiness is worked out from rates
 * and stations on each request, not stored.
 */
import type {
  C2cCityRates,
  C2cDeliveryPreview,
} from '../../../../operations-app/api/personalSales/c2cDeliveryRates';
import type {
  C2cHandlingEvents,
  C2cHandlingFeeForm,
  C2cHandlingFeeRule,
  C2cIntercityPreview,
  C2cRoute,
  C2cSettingsChange,
} from '../../../../operations-app/api/personalSales/personalSalesSetup';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { COLLECTION_POINTS, type CollectionPointId } from '../../data/collectionPoints';
import { WARD_CENTRES } from '../../data/mapPlaces';
import { PUDO_WARDS } from '../../data/partnerWards';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { roadMetres } from '../../world/fleet';

const ROOT = '/operations/c2c';
/**
 * The kinds a fee rule may name. Saving a rule with another kind is refused, and the same list
 * goes out with the rules.
 */
const EVENT_KINDS = ['INBOUND_SCAN', 'STORAGE_DAY', 'HANDOVER', 'RETURN_INTAKE'];
/**
 * Only the starting value of the mark; a category change can set or clear it later.
 */
const HIGH_RISK = ['smartphones'];

/** What the channel is set to, by the names under which a change brings it. */
const SETTINGS: Readonly<Partial<Record<keyof C2cSettingsChange, string>>> = {
  confirmationIntervalDays: 'confirmation_interval_days',
  photoMin: 'photo_min',
  photoMax: 'photo_max',
  allowedConditions: 'allowed_conditions',
  buyerCollectionDays: 'buyer_collection_days',
  collectionReminderDaysBefore: 'collection_reminder_days_before',
};

/** How sales between customers are set up. */
export const personalSalesSetup: Area = (app, world) => {
  const { deliveryPrices, places, categories, intercityRoutes } = world;
  const { note, audit } = world.personalSales;

  // Stands before the routes because handlers run in the order they are registered: a route added
  // above it would answer without the module check.
  app.use(`${ROOT}/*`, async (c, next) => {
    moduleHoldersOnly(c.var.person, 'C2C');
    await next();
  });

  // Keys are the stored names, which the answer shows as they are. The return and settlement hours
  // and the terms version have no entry in SETTINGS, so a settings change cannot reach them.
  const settings: Record<string, unknown> & { version: number } = {
    version: 4,
    confirmation_interval_days: 14,
    photo_min: 2,
    photo_max: 8,
    allowed_conditions: ['NEW', 'USED', 'REFURBISHED'],
    buyer_collection_days: 7,
    collection_reminder_days_before: [3, 1],
    return_window_hours: 24,
    return_handover_hours: 48,
    settlement_delay_hours: 24,
    terms_version: null,
  };
  // Takes only direct children of the two parents; a parent itself or a deeper level is not
  // listed. The entries are changed in place later, so the map stays the one source for the
  // settings answer.
  const sold = new Map(
    categories.rows
      .filter(({ parentId }) => parentId === 'phones' || parentId === 'clothing')
      .map(({ id, name }) => [
        id,
        {
          category_id: id,
          name,
          allowed: true,
          high_risk: HIGH_RISK.includes(id),
          explicitly_closed: false,
        },
      ]),
  );

  // Fixes the price list to C2C, so that no caller below can read the rate of another channel by
  // mistake.
  const rateOf = (cityId: string, leg: string, vehicle?: string) =>
    deliveryPrices.rateFor(cityId, leg, vehicle, 'C2C');
  const transportIn = (cityId: string) => rateOf(cityId, 'PUDO_TO_PUDO', 'MOTORCYCLE');
  // Both rates are needed: with a transport rate but no commission the city still counts as having
  // none.
  const hasRates = (cityId: string) =>
    !!transportIn(cityId) && !!rateOf(cityId, 'DELIVERY_COMMISSION');

  // A point that carries a status key is left out whatever the status says; only the absence of
  // the key counts as working.
  const stationsIn = (cityId: string) =>
    Object.entries(COLLECTION_POINTS).filter(
      ([, point]) => point.city === cityId && point.type === 'PUDO_STATION' && !('status' in point),
    );
  /** What Operations decided; the others open by themselves. */
  const decided = new Map<string, boolean>([['jinja', false]]);
  // A parcel goes from one station to another, so one station is not enough: with 1 the city stays
  // closed, with 2 and both rates it is ready.
  const isReady = (cityId: string) => hasRates(cityId) && stationsIn(cityId).length > 1;

  app.get(`${ROOT}/settings`, (c) =>
    c.json({
      settings,
      setup_warnings: settings.terms_version ? [] : ['The terms for sellers are not approved yet.'],
      categories: [...sold.values()],
      cities: places.cities.map(({ city_id, name }) => {
        // A missing decision and a decision of false differ: the first follows readiness, the
        // second keeps the city shut even when it is ready. Hence the test against undefined and
        // not for a falsy value.
        const decision = decided.get(city_id);
        return {
          city_id,
          name,
          enabled: decision ?? isReady(city_id),
          mode: decision === undefined ? 'AUTOMATIC' : decision ? 'ENABLED' : 'SUSPENDED',
        };
      }),
    }),
  );

  app.put(`${ROOT}/settings`, async (c) => {
    const sent = await bodyOf<C2cSettingsChange>(c);
    // An empty field has to be caught here, because Number('') is 0 and would be stored as a real
    // setting.
    for (const [name, value] of Object.entries(sent)) {
      if (value === '') return refuse(400, `${name} must be a number.`);
    }
    // A limit that was not sent is taken from the stored settings. With 2 and 8 stored, sending
    // only photoMin 9 is refused, while 8 passes because equal limits are allowed.
    if (Number(sent.photoMin ?? settings.photo_min) > Number(sent.photoMax ?? settings.photo_max)) {
      return refuse(400, 'There cannot be more photos at least than at most.');
    }
    // Goes through the known names and not through what was sent, so an unknown name is ignored.
    // Form fields arrive as text and become numbers; lists are stored as they come, and a name
    // left out keeps its value.
    for (const [name, field] of Object.entries(SETTINGS)) {
      const value = sent[name as keyof C2cSettingsChange];
      if (value !== undefined) settings[field] = typeof value === 'string' ? Number(value) : value;
    }
    // Counts accepted requests, even one that changed no value. The first one turns 4 into 5 and
    // is noted as version-5, so the step must come before the note.
    settings.version += 1;
    note(c.var.person, 'SETTINGS_CHANGED', 'SETTINGS', `version-${settings.version}`);
    return c.json({});
  });

  app.put(`${ROOT}/category-rules/:id`, async (c) => {
    const { allowed, highRisk } = await bodyOf<{ allowed: boolean; highRisk: boolean }>(c);
    const id = c.req.param('id');
    const category = sold.get(id) ?? refuse(404, 'This category does not exist.');
    // The two flags are kept opposite: closing a category also marks it as closed by hand, and
    // allowing it clears that mark. A field that was not sent leaves its side untouched.
    if (allowed !== undefined) Object.assign(category, { allowed, explicitly_closed: !allowed });
    if (highRisk !== undefined) category.high_risk = highRisk;
    note(c.var.person, 'CATEGORY_CHANGED', 'CATEGORY', id);
    return c.json({});
  });

  // Amounts are text, as in the forms, and need Number() before they are compared. Rules are never
  // removed, which the numbering of new ones relies on.
  const rules: C2cHandlingFeeRule[] = [
    {
      rule_id: 'handling-rule-1',
      amount: '500',
      basis: 'PER_PARCEL',
      event_kinds: [],
      payer: 'SELLER',
      city_id: 'kampala',
      effective_from: timeAgo(40 * DAY),
      waiver_eligible: true,
      enabled: true,
    },
    {
      rule_id: 'handling-rule-2',
      amount: '200',
      basis: 'PER_EVENT',
      event_kinds: ['STORAGE_DAY', 'HANDOVER'],
      payer: 'VEMORA',
      city_id: 'kampala',
      station_id: 'pudo-101',
      effective_from: timeAgo(10 * DAY),
      effective_to: timeAgo(-60 * DAY),
      waiver_eligible: false,
      enabled: false,
    },
  ];
  // Only the position in the list is used. The answer by station derives its station from the same
  // position, so reordering these events would move them to other stations.
  const events: C2cHandlingEvents['events'] = ['pudo-101', 'pudo-102', 'pudo-103'].map(
    (_, place) => ({
      event_id: `handling-event-${place + 1}`,
      event_kind: 'INBOUND_SCAN',
      charge_state: place === 2 ? 'WAIVED' : 'ASSESSED',
      fee_amount: '500',
      occurred_at: timeAgo((place + 1) * DAY),
    }),
  );

  app.get(`${ROOT}/handling-fees`, (c) => c.json({ rules, event_kinds: EVENT_KINDS }));

  app.post(`${ROOT}/handling-fees`, async (c) => {
    const sent = await bodyOf<C2cHandlingFeeForm & { note: string }>(c);
    const { ruleId, amount = '', eventKinds = [] } = sent;
    // The text '0' is not empty and passes, so a free rule can be saved.
    if (!amount) return refuse(400, 'Enter an amount.');
    const unknown = eventKinds.find((kind) => !EVENT_KINDS.includes(kind));
    if (unknown) return refuse(400, `There is no handling event "${unknown}".`);
    if (sent.basis === 'PER_EVENT' && !eventKinds.length) return refuse(400, 'Name the events.');
    // Without a ruleId this finds nothing and the request creates a rule. An id that is sent but
    // unknown is refused rather than used for a new rule.
    const before = rules.find(({ rule_id }) => rule_id === ruleId);
    if (ruleId && !before) return refuse(404, 'This rule does not exist.');
    // Built whole from the form: on an edit, a field left out falls back to its default here and
    // not to the old value. A saved rule is also always off, so changing one that is on means
    // turning it on again by the separate request, with its check for a reason. With two rules
    // present, a new one becomes handling-rule-3.
    const rule: C2cHandlingFeeRule = {
      rule_id: ruleId ?? `handling-rule-${rules.length + 1}`,
      amount,
      basis: sent.basis ?? 'PER_PARCEL',
      event_kinds: eventKinds,
      payer: sent.payer ?? 'SELLER',
      city_id: sent.cityId || null,
      station_id: sent.stationId || null,
      effective_from: sent.effectiveFrom || timeAgo(0),
      effective_to: sent.effectiveTo || null,
      waiver_eligible: sent.waiverEligible ?? false,
      enabled: false,
    };
    // Overwrites the existing object, so the rule keeps its id and its place in the list.
    if (before) Object.assign(before, rule);
    else rules.push(rule);
    note(c.var.person, 'HANDLING_RULE_SAVED', 'HANDLING_RULE', rule.rule_id, sent.note);
    return c.json({});
  });

  app.post(`${ROOT}/handling-fees/:id/enabled`, async (c) => {
    const { enabled = false, reason = '' } = await bodyOf<{ enabled: boolean; reason: string }>(c);
    const id = c.req.param('id');
    const rule =
      rules.find(({ rule_id }) => rule_id === id) ?? refuse(404, 'This rule does not exist.');
    // Only turning on a fee above 0 calls for a reason. Turning a rule off, or turning on one with
    // amount 0, goes through without; spaces alone do not count as a reason.
    if (enabled && Number(rule.amount) > 0 && !reason.trim()) {
      return refuse(400, 'A fee above 0 needs a reason.');
    }
    rule.enabled = enabled;
    note(c.var.person, `HANDLING_RULE_${enabled ? 'ON' : 'OFF'}`, 'HANDLING_RULE', id, reason);
    return c.json({});
  });

  // Derived from the events on each request, so a waiver shows at once: the station's fees go from
  // 500 to 0, while the event itself keeps its amount.
  app.get(`${ROOT}/handling-events`, (c) =>
    c.json<C2cHandlingEvents>({
      by_station: events.map((event, place) => ({
        city_id: 'kampala',
        station_id: `pudo-10${place + 1}`,
        event_kind: event.event_kind,
        events: 1,
        charge_state: event.charge_state,
        fees: event.charge_state === 'WAIVED' ? '0' : event.fee_amount,
      })),
      events,
    }),
  );

  app.post(`${ROOT}/handling-events/:id/waive`, async (c) => {
    const { reason = '' } = await bodyOf<{ reason: string }>(c);
    const id = c.req.param('id');
    const event = events.find(({ event_id }) => event_id === id);
    // An unknown event and one already waived end in the same refusal, so a fee cannot be waived
    // twice.
    if (event?.charge_state !== 'ASSESSED') return refuse(409, 'This fee cannot be waived.');
    if (!reason.trim()) return refuse(400, 'Say why the fee is waived.');
    event.charge_state = 'WAIVED';
    note(c.var.person, 'HANDLING_FEE_WAIVED', 'HANDLING_EVENT', id, reason);
    return c.json({});
  });

  app.get(`${ROOT}/cities/:id`, (c) => {
    const { city_id: id } = places.city(c.req.param('id'));
    const stations = stationsIn(id);
    // Wards are matched by name: the name listed for each station must be spelled as in the city's
    // wards, or the ward appears as one without a station.
    const served = stations.map(([station]) => PUDO_WARDS[station as CollectionPointId]);
    // Covers the rates alone. Too few stations are reported apart, as a blocker, so a city can
    // have its rates ready and still be closed.
    const ready = hasRates(id);
    return c.json({
      availability: {
        blockers: stations.length > 1 ? [] : ['Two active PUDO stations are needed.'],
      },
      coverage: {
        operational_stations: stations.length,
        wards_without_station: places
          .wardsIn(id)
          .map(({ name }) => name)
          .filter((name) => !served.includes(name)),
      },
      setup_warnings: [],
      delivery_rates: { ready, message: ready ? '' : 'C2C delivery rates are not set here.' },
    });
  });

  app.put(`${ROOT}/cities/:id`, async (c) => {
    const { enabled = false, note: text } = await bodyOf<{ enabled: boolean; note: string }>(c);
    const { city_id: id, name } = places.city(c.req.param('id'));
    // Opening is refused until rates and stations are there; suspending is possible at any time
    // but needs a text. A request without the enabled field counts as suspending.
    if (enabled && !isReady(id)) return refuse(409, `${name} is not ready for personal sales.`);
    if (!enabled && !text?.trim()) return refuse(400, 'Say why the city is suspended.');
    // Opening removes the decision instead of storing true, so the city is automatic again and
    // would close by itself if it lost its rates or stations.
    if (enabled) decided.delete(id);
    else decided.set(id, false);
    note(c.var.person, enabled ? 'CITY_OPENED' : 'CITY_SUSPENDED', 'CITY', id, text);
    return c.json({});
  });

  app.get(`${ROOT}/cities/:id/delivery-rates`, (c) => {
    const { city_id: id, name } = places.city(c.req.param('id'));
    const transport = transportIn(id);
    const commission = rateOf(id, 'DELIVERY_COMMISSION');
    // Used twice, as the start of the present rate and as the end of the earlier one, so that the
    // two periods meet without a gap.
    const since = { effective_from: timeAgo(30 * DAY) };
    return c.json<C2cCityRates>({
      coverage: {
        ready: hasRates(id),
        city_name: name,
        message: hasRates(id) ? null : `C2C delivery rates are not set in ${name}.`,
        transport_rate: transport && {
          scope: transport.scope,
          base_fee: transport.base_fee ?? '0',
          distance_rate: transport.distance_rate ?? '0',
        },
        commission_rate: commission && {
          scope: commission.scope,
          percentage: commission.value_percentage ?? '0',
        },
      },
      history: [transport, commission].flatMap((rate) =>
        rate
          ? [
              { ...rate, ...since, percentage: rate.value_percentage, in_force: true },
              {
                ...rate,
                delivery_rate_id: `${rate.delivery_rate_id}-before`,
                percentage: '10.00',
                base_fee: '2000.00',
                in_force: false,
                effective_from: timeAgo(200 * DAY),
                effective_to: since.effective_from,
              },
            ]
          : [],
      ),
    });
  });

  const stationWith = (id: string | undefined) => {
    // Searches the listed keys, so a missing id and an unknown one both end in the refusal. A ward
    // without a known centre is placed at latitude 0, longitude 0.
    const point = Object.entries(COLLECTION_POINTS).find(([key]) => key === id);
    if (!point) return refuse(404, `There is no PUDO "${id}".`);
    const ward = PUDO_WARDS[point[0] as CollectionPointId];
    return { city: point[1].city, at: WARD_CENTRES[ward] ?? { lat: 0, lng: 0 } };
  };
  const endsOf = ({ originStationId, destinationStationId }: Partial<C2cRoute>) => ({
    origin: stationWith(originStationId),
    destination: stationWith(destinationStationId),
  });

  app.post(`${ROOT}/delivery-rates/preview`, async (c) => {
    const { origin, destination } = endsOf(await bodyOf<C2cRoute>(c));
    // A local price uses the rate of one city, so both ends must share it; a pair in two cities
    // belongs to the intercity preview, which refuses the opposite case.
    if (origin.city !== destination.city) {
      return refuse(409, 'These PUDOs stand in two cities. Check the intercity route.');
    }
    const rate = transportIn(origin.city);
    if (!rate) return refuse(409, 'C2C delivery rates are not set here.');
    const metres = roadMetres(origin.at, destination.at);
    // The distance rate is applied per 10 metres. With a base fee of 2000, a rate of 5 and 3000
    // metres, the fee is 2000 + 300 × 5 = 3500, rounded to a whole amount.
    const fee = String(
      Math.round(Number(rate.base_fee) + (metres / 10) * Number(rate.distance_rate)),
    );
    return c.json<C2cDeliveryPreview>({
      delivery_fee: fee,
      distance_meters: metres,
      payer: { BUYER: fee, SELLER: '0' },
    });
  });

  app.post(`${ROOT}/delivery-rates/intercity-preview`, async (c) => {
    const { origin, destination } = endsOf(await bodyOf<C2cRoute>(c));
    if (origin.city === destination.city) {
      return refuse(409, 'These PUDOs stand in one city. Check the local price.');
    }
    // Routes have a direction, so an active route one way says nothing about the way back. A
    // missing route and an inactive one give the same answer. The figures are fixed, and the total
    // has to stay the sum of the legs: 3500 + 8500 + 3500 = 15500.
    const direction = (from: string, to: string): C2cIntercityPreview['forward'] => {
      const route = intercityRoutes.find((one) => one.origin === from && one.destination === to);
      if (route?.status !== 'ACTIVE') {
        return { ready: false, reason: `No active route from ${from} to ${to}.` };
      }
      return {
        ready: true,
        estimated_transport_total: '15500',
        next_departure: { planned_departure_at: timeAgo(-DAY) },
        legs: [
          { sequence: 1, kind: 'FIRST_MILE', vehicle: 'MOTORCYCLE', transport_estimate: '3500' },
          { sequence: 2, kind: 'LINEHAUL', vehicle: 'BUS', transport_estimate: '8500' },
          { sequence: 3, kind: 'LAST_MILE', vehicle: 'MOTORCYCLE', transport_estimate: '3500' },
        ],
      };
    };
    const forward = direction(origin.city, destination.city);
    const reverse = direction(destination.city, origin.city);
    // The configuration is ready only when both directions are. The fee status looks at every rule
    // that is on, whatever its city or dates, so the first rule with its 500 is enough to make it
    // positive.
    return c.json<C2cIntercityPreview>({
      note: 'An estimate of the transport only. Nothing is booked by it.',
      configuration_ready: forward.ready && reverse.ready,
      handling_fee_status: rules.some(({ enabled, amount }) => enabled && Number(amount) > 0)
        ? 'POSITIVE_FEE_COLLECTION_UNRESOLVED'
        : 'NO_CURRENT_POSITIVE_RULE',
      forward,
      reverse,
    });
  });

  app.get(`${ROOT}/audit`, (c) => c.json(audit));
};
