import type {
  LegEligibility,
  VehicleEligibility,
  VehicleEligibilityRule,
} from '../../../../operations-app/api/stations/vehicleEligibility';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { LEG_KINDS, VEHICLE_SETTINGS } from '../../data/vehicleEligibility';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

const CLASSES = ['MOTORCYCLE', 'TRICYCLE', 'VAN', 'TRUCK', 'BUS'];

const cityIn = (cityId: string | null | undefined): string | null => {
  if (!cityId) return null;
  return Object.hasOwn(CITIES, cityId) ? cityId : refuse(404, `There is no city "${cityId}".`);
};

/** A city's worker sets that city, a national one also the defaults. */
const mayChange = ({ profile: { admin, modules = [], scope } }: Person, cityId: string | null) =>
  Boolean(admin || modules.includes('DELIVERY_PARTNERS')) &&
  (!scope?.cityId || scope.cityId === cityId);

/** Which vehicles may carry which kind of delivery leg. */
export const vehicleEligibility: Area = (app) => {
  /** The newest first. */
  const settings = VEHICLE_SETTINGS.map(({ daysAgo, ...setting }, index) => ({
    ...setting,
    cityId: setting.cityId as string | null,
    id: `policy-${index + 1}`,
    from: timeAgo(daysAgo * DAY),
    to: null as string | null,
  })).reverse();

  const settingOf = (cityId: string | null, legKind: string, vehicleClass: string) =>
    settings.find(
      (one) =>
        !one.to &&
        one.cityId === cityId &&
        one.legKind === legKind &&
        one.vehicleClass === vehicleClass,
    );

  function legOf(cityId: string | null, leg: (typeof LEG_KINDS)[number]): LegEligibility {
    const classes = CLASSES.map((vehicleClass) => {
      const found =
        settingOf(cityId, leg.legKind, vehicleClass) ?? settingOf(null, leg.legKind, vehicleClass);
      return {
        vehicleClass,
        enabled: found?.enabled ?? null,
        offerDelayMinutes: found?.offerDelayMinutes ?? null,
        scope: found ? (found.cityId ? 'CITY' : 'NATIONAL') : null,
      };
    });
    const isSet = classes.some(({ enabled }) => enabled !== null);
    const enabled = classes.filter((one) => one.enabled).map(({ vehicleClass }) => vehicleClass);
    return { ...leg, allowed: isSet ? enabled : null, classes };
  }

  app.get('/operations/vehicle-eligibility', (c) => {
    const cityId = cityIn(c.req.query('cityId'));
    return c.json<VehicleEligibility>({
      current: LEG_KINDS.map((leg) => legOf(cityId, leg)),
      history: settings
        .filter((one) => !one.cityId || one.cityId === cityId)
        .map((one) => ({
          policy_id: one.id,
          effective_from: one.from,
          effective_to: one.to,
          leg_kind: one.legKind,
          vehicle_class: one.vehicleClass,
          enabled: one.enabled,
          city_id: one.cityId,
          reason: one.reason,
        })),
      mayChange: mayChange(c.var.person, cityId),
    });
  });

  app.put('/operations/vehicle-eligibility', async (c) => {
    const sent = await bodyOf<VehicleEligibilityRule>(c);
    const { legKind = '', vehicleClass = '', enabled = false, offerDelayMinutes = 0 } = sent;
    const cityId = cityIn(sent.cityId);
    if (!mayChange(c.var.person, cityId)) return refuse(403, 'This is not set in your work area.');
    const reason = demandReason(sent.reason);
    const before = settingOf(cityId, legKind, vehicleClass);
    if (before) before.to = timeAgo(0);
    settings.unshift({
      id: `policy-${settings.length + 1}`,
      legKind,
      vehicleClass,
      enabled,
      offerDelayMinutes,
      cityId,
      reason,
      from: timeAgo(0),
      to: null,
    });
    return c.json({});
  });
};
