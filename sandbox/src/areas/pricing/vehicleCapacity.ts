/*
 * Answers what each vehicle class may carry in a city, tests a load against those limits and takes
 * in new ones. The routes share one list of versions per city, kept newest first, so the first
 * entry found for a class is the one in force. Where a city has no entry, the platform's default
 * stands in. New limits go through save, which hands the change to cityChanges and adds a version
 * when apply is called.
 */
import type {
  CapacityHistoryEntry,
  CapacityLimit,
  NewVehicleCapacity,
  VehicleFit,
} from '../../../../operations-app/api/pricing/vehicleCapacity';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

/** The platform's own limits; a class without one may carry what its registration says. */
const DEFAULTS: Record<string, { kg: number; litres: number } | null> = {
  MOTORCYCLE: { kg: 100, litres: 120 },
  TRICYCLE: { kg: 400, litres: 1500 },
  VAN: { kg: 1000, litres: 6000 },
  TRUCK: null,
  BUS: null,
};

/**
 * Must stay newest first, since lookups take the first entry of a class. The area works on a copy
 * of this list, so saved versions don't end up here.
 */
const KAMPALA: CapacityHistoryEntry[] = [
  {
    vehicleClass: 'TRICYCLE',
    version: 2,
    maxActualKg: '350.00',
    maxVolumeL: '1400.00',
    active: true,
    setBy: 'Amina Nakato',
    reason: 'The new boxes are smaller',
  },
  {
    vehicleClass: 'TRICYCLE',
    version: 1,
    maxActualKg: '300.00',
    maxVolumeL: null,
    active: false,
    setBy: 'Amina Nakato',
    reason: null,
  },
];

/**
 * Blank means no limit and is kept as null. Zero, negative numbers and text that is no number are
 * refused.
 */
const limitIn = (text = ''): string | null => {
  if (!text.trim()) return null;
  return Number(text) > 0 ? text : refuse(400, `"${text}" is no limit.`);
};

/** How much each vehicle class may carry in a city. */
export const vehicleCapacity: Area = (app, { cityChanges, people }) => {
  /** The newest first. */
  const history: Record<string, CapacityHistoryEntry[]> = { kampala: [...KAMPALA] };
  const historyOf = (cityId = '') => {
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    history[cityId] ??= [];
    return history[cityId];
  };

  const limitsIn = (cityId?: string): CapacityLimit[] =>
    Object.entries(DEFAULTS).map(([vehicleClass, platform]) => {
      // An own entry replaces the platform's limits as a whole: a null in it means no limit, not
      // the default. In Kampala a TRICYCLE starts with 350.00 kg and version 2, a MOTORCYCLE with
      // the default 100 kg and no version.
      const own = historyOf(cityId).find((one) => one.vehicleClass === vehicleClass);
      return {
        vehicleClass,
        active: own?.active ?? true,
        maxWeightKg: own ? own.maxActualKg : (platform?.kg ?? null),
        maxVolumeL: own ? own.maxVolumeL : (platform?.litres ?? null),
        isDefault: !own && platform !== null,
        version: own?.version ?? null,
      };
    });

  app.get('/operations/vehicle-capacity', (c) => {
    const cityId = c.req.query('cityId');
    return c.json({ current: limitsIn(cityId), history: historyOf(cityId) });
  });

  app.get('/operations/vehicle-capacity/preview', (c) => {
    const { cityId, actualKg, volumeL } = c.req.query();
    return c.json(
      limitsIn(cityId).map(({ vehicleClass, active, maxWeightKg, maxVolumeL }): VehicleFit => {
        if (!active) return { vehicleClass, fits: false, note: 'off in this city' };
        if (maxWeightKg === null && maxVolumeL === null) {
          return { vehicleClass, fits: null, note: 'registration decides' };
        }
        // A null limit counts as infinite, and a load equal to the limit still fits. A TRICYCLE in
        // Kampala asked to take 360 kg and 1500 litres breaks both limits, but the note says 'too
        // heavy'.
        const tooHeavy = Number(actualKg) > Number(maxWeightKg ?? Number.POSITIVE_INFINITY);
        const tooLarge = Number(volumeL) > Number(maxVolumeL ?? Number.POSITIVE_INFINITY);
        const note = tooHeavy ? 'too heavy' : tooLarge ? 'too large' : 'within both limits';
        return { vehicleClass, fits: !tooHeavy && !tooLarge, note };
      }),
    );
  });

  function save(person: Person, sent: Partial<NewVehicleCapacity>) {
    const { cityId = '', vehicleClass = '', active = true, reason = '' } = sent;
    const versions = historyOf(cityId);
    demandReason(reason, 5);
    // Checked before anything is handed over, so a bad limit leaves no change behind.
    const limits = { maxActualKg: limitIn(sent.maxActualKg), maxVolumeL: limitIn(sent.maxVolumeL) };
    // A function rather than a value, so the version in force is looked up when it is called, not
    // when the change was prepared.
    const before = () => versions.find((one) => one.vehicleClass === vehicleClass);
    return cityChanges.save(person, {
      module: 'VEHICLE_CAPACITY',
      action: 'SET_CAPACITY',
      cityId,
      payload: sent,
      now: before,
      apply: () =>
        versions.unshift({
          vehicleClass,
          version: (before()?.version ?? 0) + 1,
          ...limits,
          active,
          setBy: person.name,
          reason,
        }),
    });
  }

  app.put('/operations/vehicle-capacity', async (c) =>
    c.json(save(c.var.person, await bodyOf<NewVehicleCapacity>(c))),
  );

  // Has gone back to the officer who prepared it.
  const { request_id = '' } = save(people['pricing-officer'], {
    cityId: 'kampala',
    vehicleClass: 'MOTORCYCLE',
    maxActualKg: '150',
    maxVolumeL: '120',
    active: true,
    reason: 'Riders ask for heavier loads',
  });
  cityChanges.review(people['city-manager'], request_id, 'RETURN', 'Is that safe on wet roads?');
};
