/*
 * Lists the price bands of a city and saves new versions of them. A version sent by either path
 * goes through save, which checks the city, the reason and the bands and then hands it to
 * cityChanges with functions to read and set the price. Under city-pricing the city comes from the
 * person, not from the request. Setting up the area also saves one change for Kampala, so people,
 * cityChanges and deliveryPrices must be ready by then.
 */
import type {
  BandScheduleRecord,
  NewBandVersion,
} from '../../../../operations-app/api/pricing/deliveryBands';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { pricedCityOf } from './pricedCityOf';

/** The largest vehicle limit, which weight bands must reach. */
const LARGEST_KG = 1000;

/**
 * Bands must follow each other without gaps or overlaps, in the order sent. A fee of '0' is
 * accepted, since only an empty or missing one counts as none.
 */
function checkBands({ schedule, bands }: NewBandVersion) {
  for (const [index, { min, fee }] of bands.entries()) {
    if (!fee) refuse(400, `Band ${index + 1} needs a fee.`);
    // A band without a max is open-ended, so nothing may follow it: its empty end becomes NaN,
    // which equals no number. Comparing as numbers lets '10' and '10.0' meet.
    const starts = index ? (bands[index - 1]?.max ?? '') : '0';
    if (Number(min) !== Number(starts || Number.NaN)) {
      refuse(
        400,
        index
          ? `Band ${index + 1} must start where the one before ends.`
          : 'The first band starts at 0.',
      );
    }
  }
  const last = bands.at(-1)?.max;
  // An open-ended last band reaches any weight and passes. A last max of '900' is refused, '1000'
  // is enough.
  if (schedule.endsWith('_WEIGHT') && last && Number(last) < LARGEST_KG) {
    refuse(400, `Weight bands must reach ${LARGEST_KG} kg.`);
  }
}

/** What weight and value add to a delivery's price. */
export const deliveryBands: Area = (app, { cityChanges, deliveryPrices: prices, people }) => {
  const bandsIn = (cityId: string, history: boolean): BandScheduleRecord[] => {
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    // Without history only versions that have no end are kept; a schedule stays listed even if
    // that leaves it no versions.
    return prices.bandSchedules(cityId).map((record) => ({
      ...record,
      versions: record.versions.filter(({ effectiveTo }) => history || !effectiveTo),
    }));
  };

  function save(person: Person, sent: Partial<NewBandVersion>) {
    const { cityId = '', schedule = '', vehicleType, reason = '', bands = [] } = sent;
    if (!Object.hasOwn(CITIES, cityId)) refuse(404, `There is no city "${cityId}".`);
    demandReason(reason, 5);
    const version: NewBandVersion = { cityId, schedule, vehicleType, reason, bands };
    checkBands(version);
    return cityChanges.save(person, {
      module: schedule.startsWith('HANDLING') ? 'PUDO_HANDLING_FEES' : 'PRICE_BANDS',
      action: 'SET_BANDS',
      cityId,
      payload: version,
      // Passed as a function so that the bands are read when cityChanges asks, not fixed at the
      // time of saving.
      now: () => prices.bandsOf(cityId, schedule, vehicleType),
      apply: () => prices.setBands(version),
    });
  }

  app.get('/operations/delivery-bands', (c) =>
    c.json(bandsIn(c.req.query('cityId') ?? '', c.req.query('history') === 'true')),
  );
  app.put('/operations/delivery-bands', async (c) =>
    c.json(save(c.var.person, await bodyOf<NewBandVersion>(c))),
  );
  app.get('/operations/city-pricing/delivery-bands', (c) =>
    c.json(bandsIn(pricedCityOf(c.var.person).cityId, c.req.query('history') === 'true')),
  );
  app.put('/operations/city-pricing/delivery-bands', async (c) => {
    const { cityId } = pricedCityOf(c.var.person, 'to change');
    // The cityId stands after the spread so that it replaces whatever city the body names.
    return c.json(save(c.var.person, { ...(await bodyOf<NewBandVersion>(c)), cityId }));
  });

  // Long on purpose: whoever approves it must be able to read all of it.
  save(people['pricing-officer'], {
    cityId: 'kampala',
    schedule: 'TRIP_ACTUAL_WEIGHT',
    reason: 'Finer steps for heavy loads',
    bands: Array.from({ length: 11 }, (_, index) => ({
      min: String(index * 10),
      max: index < 10 ? String(index * 10 + 10) : null,
      fee: String(index * 1500),
      active: true,
    })),
  });
};
