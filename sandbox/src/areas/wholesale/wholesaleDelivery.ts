/*
 * Keeps the wholesale vehicles and the dispatch settings in memory, and serves a fixed list of
 * configuration items. Vehicles are derived once from the delivery partners; permission changes
 * are guarded by a version number that the caller must send back. Dispatch changes are checked
 * against bounds, written into one shared settings object and recorded in a history with the
 * newest entry first.
 */
import type {
  DispatchSetting,
  DispatchSettings,
  WholesaleVehicle,
} from '../../../../operations-app/api/wholesale/wholesaleDelivery';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../../data/marketplace';
import { PLATES } from '../../data/wardRoutes';
import { CONFIGURATION, DISPATCH_BOUNDS, DISPATCH_DEFAULTS } from '../../data/wholesale';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';

/**
 * The limits are copied into each vehicle by its type. Null means that no volume limit is given,
 * so readers must not treat it as 0.
 */
const CARRIES = {
  MOTORCYCLE: { max_weight_kg: 40, max_volume_l: 120 },
  TRICYCLE: { max_weight_kg: 400, max_volume_l: 1200 },
  VAN: { max_weight_kg: 900, max_volume_l: null },
};

/** Which vehicles carry wholesale goods, how riders are offered deliveries, and what is set up. */
export const wholesaleDelivery: Area = (app) => {
  // The city sits beside the record for the area filter and is not sent out. Every type but
  // MOTORCYCLE starts out authorized for wholesale.
  const vehicles = (Object.keys(DELIVERY_PARTNERS) as DeliveryPartnerId[]).map((id) => {
    const { name, vehicle, city } = DELIVERY_PARTNERS[id];
    const record: WholesaleVehicle = {
      vehicle_id: id.replace('rider', 'vehicle'),
      registration: PLATES[id],
      type: vehicle,
      make_model: vehicle === 'VAN' ? 'Toyota HiAce' : null,
      rider: { name },
      ...CARRIES[vehicle],
      b2b_authorized: vehicle !== 'MOTORCYCLE',
      version: 1,
    };
    return { record, cityId: city };
  });
  app.get('/operations/vehicles/b2b', (c) => {
    // The query value is text, so the boolean is turned into 'true' or 'false' to compare. Without
    // it all vehicles in the area are listed.
    const { authorized } = c.req.query();
    return c.json({
      vehicles: vehicles
        .filter(inAreaOf(c.var.person))
        .map(({ record }) => record)
        .filter((one) => !authorized || String(one.b2b_authorized) === authorized),
    });
  });
  app.put('/operations/vehicles/:id/b2b', async (c) => {
    moduleHoldersOnly(c.var.person, 'DELIVERY_PARTNERS');
    const { record } =
      vehicles.find((one) => one.record.vehicle_id === c.req.param('id')) ??
      refuse(404, 'This vehicle does not exist.');
    const sent = await bodyOf<{ authorized: boolean; reason: string; expected_version: number }>(c);
    demandReason(sent.reason);
    if (sent.expected_version !== record.version) {
      return refuse(409, 'This vehicle changed. Look at it again.');
    }
    // Only a real true authorizes; the text 'true' or a missing value withdraws the permission.
    record.b2b_authorized = sent.authorized === true;
    // Raising the version makes copies read earlier fail the check above: after a change from 1 to
    // 2, a request that still expects 1 gets a 409.
    record.version += 1;
    return c.json(record);
  });

  // A copy, because changes are written into this object and the defaults must stay as they are
  // for comparison.
  const settings = { ...DISPATCH_DEFAULTS, offerWaveSize: 8 };
  // Each entry spreads the settings into a new object, so later changes do not rewrite the past.
  const history: DispatchSettings['history'] = [
    { ...settings, effectiveFrom: timeAgo(30 * DAY), reason: 'Too many offers ran out' },
  ];
  app.get('/operations/dispatch/settings', (c) =>
    c.json<DispatchSettings>({
      settings,
      defaults: DISPATCH_DEFAULTS,
      bounds: DISPATCH_BOUNDS,
      history,
    }),
  );
  app.put('/operations/dispatch/settings', async (c) => {
    moduleHoldersOnly(c.var.person, 'DISPATCH');
    const { reason, ...changes } = await bodyOf<Record<DispatchSetting | 'reason', string>>(c);
    // An empty field means no change and is dropped. The text '0' is not empty, so it stays and is
    // checked against the bounds.
    const typed = Object.entries(changes).filter(([, text]) => text) as [DispatchSetting, string][];
    // Every value is checked before the first is written, so one out of range leaves the others
    // unapplied too. The bounds themselves are allowed.
    for (const [name, text] of typed) {
      const [lowest, highest] = DISPATCH_BOUNDS[name];
      if (Number(text) < lowest || Number(text) > highest) {
        return refuse(400, `${name} must lie between ${lowest} and ${highest}.`);
      }
    }
    for (const [name, text] of typed) settings[name] = Number(text);
    history.unshift({ ...settings, effectiveFrom: timeAgo(0), reason: demandReason(reason) });
    return c.json({});
  });

  app.get('/operations/configuration-health', (c) =>
    c.json({
      policy: 'What is missing stops work; a default may be right as it is.',
      items: CONFIGURATION,
    }),
  );
};
