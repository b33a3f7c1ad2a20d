/*
 * Keeps the alerts about products and categories without weight or size, and the measurements set
 * for products. Alerts move from OPEN to RESOLVED, and may be assigned while they are not
 * resolved. Measurements are kept by target id as a list of versions, newest first, where the one
 * without superseded_at is in force. Setting new values does not resolve an alert; that takes its
 * own call.
 */
import type {
  MeasurementAlert,
  PlatformMeasurement,
  PlatformMeasurementChange,
} from '../../../../operations-app/api/pricing/measurements';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';

/**
 * Builds an alert from common defaults, with fields last so that they win, even with null. The
 * product id follows from the alert id: measure-2 gives product-2.
 */
const product = (
  alert_id: string,
  product_name: string,
  fields: Partial<MeasurementAlert> = {},
): MeasurementAlert => ({
  alert_id,
  status: 'OPEN',
  kind: 'MISSING_MEASUREMENT',
  product_id: `product-${alert_id.replace('measure-', '')}`,
  product_name,
  category_id: 'shoes',
  missing_fields: ['weight'],
  affected_listings: 1,
  affected_orders: 0,
  city_id: 'kampala',
  assigned_to: null,
  ...fields,
});

const ALERTS = [
  product('measure-1', 'Leather sandals', {
    missing_fields: ['weight', 'dimensions'],
    affected_listings: 12,
    affected_orders: 4,
  }),
  product('measure-2', 'School shoes', { assigned_to: 'city-manager', affected_listings: 3 }),
  product('measure-3', 'Screen protector', { city_id: null, missing_fields: ['dimensions'] }),
  product('measure-4', 'Garden furniture', {
    kind: 'CATEGORY_WITHOUT_DEFAULT',
    product_id: null,
    product_name: null,
    category_id: 'garden-furniture',
    affected_listings: 31,
  }),
  product('measure-5', 'Phone charger', { status: 'RESOLVED', city_id: 'jinja' }),
];

const SANDALS: PlatformMeasurement = {
  measurement_id: 'measurement-1',
  scope: 'PRODUCT',
  version: 1,
  superseded_at: null,
  weight_kg: 0.8,
  length_cm: 32,
  width_cm: null,
  height_cm: 11,
  reason: 'Weighed at the Ntinda shop',
  set_by_operator_id: 'city-manager',
};

/**
 * Blank text must become null, because Number('') is 0 and would be stored as a real measurement.
 */
const numberOrNull = (text = ''): number | null => (text.trim() ? Number(text) : null);

/** Products and categories without weight or size. */
export const measurements: Area = (app) => {
  const alerts = ALERTS.map((alert) => ({ ...alert }));
  const platform: Record<string, PlatformMeasurement[]> = { 'product-1': [{ ...SANDALS }] };
  // Returns the stored alert itself, not a copy, so the callers change the list by writing to the
  // result. A resolved alert can be neither assigned nor resolved again.
  const openAlert = (id: string) => {
    const alert = alerts.find(({ alert_id }) => alert_id === id);
    if (!alert) return refuse(404, 'This alert does not exist.');
    if (alert.status === 'RESOLVED') return refuse(409, 'Somebody else has resolved this.');
    return alert;
  };

  app.get('/operations/measurement-alerts', (c) => {
    const { cityId, status = 'OPEN', q = '', field } = c.req.query();
    // Open alerts are shown unless another status or ALL is asked for. Asking for a city leaves
    // out alerts without one, such as measure-3. The search is case-sensitive and looks at the
    // product and category ids, not at the name.
    return c.json(
      alerts.filter(
        (alert) =>
          (status === 'ALL' || alert.status === status) &&
          (!cityId || alert.city_id === cityId) &&
          (!field || alert.missing_fields.includes(field)) &&
          `${alert.product_id} ${alert.category_id}`.includes(q),
      ),
    );
  });

  app.post('/operations/measurement-alerts/:id/assign', (c) => {
    openAlert(c.req.param('id')).assigned_to = c.var.person.id;
    return c.json({});
  });

  app.post('/operations/measurement-alerts/:id/resolve', (c) => {
    openAlert(c.req.param('id')).status = 'RESOLVED';
    return c.json({});
  });

  app.get('/operations/measurements/:id', (c) => {
    const versions = platform[c.req.param('id')] ?? [];
    const now = versions.find(({ superseded_at }) => !superseded_at);
    // Without a version in force there is nothing to resolve, so only the list is sent; for an
    // unknown id it is empty.
    if (!now) return c.json({ platform: versions });
    const { weight_kg, length_cm, width_cm, height_cm } = now;
    // A missing side is filled in with 30, 20 or 10 cm. The sandals lack a width: 32 × 20 × 11 is
    // 7040 cubic cm, which gives 1.408 volumetric kg and 7.04 litres, and their dimensionsSource
    // is CATEGORY because one side was filled in.
    const volume = (length_cm ?? 30) * (width_cm ?? 20) * (height_cm ?? 10);
    return c.json({
      platform: versions,
      resolvedForListingsWithoutOwnValues: {
        weightSource: weight_kg === null ? 'CATEGORY' : 'PRODUCT',
        dimensionsSource: length_cm && width_cm && height_cm ? 'PRODUCT' : 'CATEGORY',
        actualKg: weight_kg,
        volumetricKg: volume / 5000,
        volumeL: volume / 1000,
      },
    });
  });

  // Only a City Manager's own values are in force at once.
  app.put('/operations/platform-measurements', async (c, next) => {
    const change = await bodyOf<PlatformMeasurementChange>(c);
    const { scope = 'PRODUCT', targetId = '', reason = '' } = change;
    // Those of categories are kept with the shipping policy.
    if (scope !== 'PRODUCT') return next();
    demandReason(reason, 5);
    const { id, profile } = c.var.person;
    if (!profile.cityPricing?.canApprove) return c.json({ status: 'PENDING_APPROVAL' });
    const earlier = platform[targetId] ?? [];
    // Only the version in force gets a new end time; older ones keep theirs, so the history stays
    // true.
    const replaced = earlier.map((one) => ({
      ...one,
      superseded_at: one.superseded_at ?? timeAgo(0),
    }));
    // No version is ever dropped, so the count gives the next number: the first change to
    // product-1 becomes version 2 with the id product-1-2. Fields left blank are stored as null
    // and are not taken over from the earlier version.
    const value: PlatformMeasurement = {
      measurement_id: `${targetId}-${earlier.length + 1}`,
      scope,
      version: earlier.length + 1,
      superseded_at: null,
      weight_kg: numberOrNull(change.weightKg),
      length_cm: numberOrNull(change.lengthCm),
      width_cm: numberOrNull(change.widthCm),
      height_cm: numberOrNull(change.heightCm),
      reason,
      set_by_operator_id: id,
    };
    platform[targetId] = [value, ...replaced];
    return c.json({ status: 'ACTIVE' });
  });
};
