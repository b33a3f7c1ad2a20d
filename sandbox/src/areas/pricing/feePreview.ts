/*
 * Works out the fee of a trip from merchant to customer inside one city and shows its parts;
 * nothing is stored. The handler looks up the rate for the vehicle, then adds base fee, distance,
 * weight, handling and night charge, and rounds only the final total. Rates and bands come from
 * the shared deliveryPrices, handling charges from the shared handlingServices, so a preview
 * follows the prices in force at that moment.
 */
import type { Band } from '../../../../operations-app/api/pricing/deliveryBands';
import type { FeePreview } from '../../../../operations-app/api/pricing/feePreview';
import type { Area } from '../../area';
import type { RateRecord } from '../../data/deliveryPrices';
import { CITIES } from '../../data/places';
import { refuse } from '../../refusal';

const LEG = 'MERCHANT_TO_CUSTOMER';
/**
 * Used when the rate itself names no included distance.
 */
const INCLUDED_KM = 1;

const money = (amount: number) => amount.toFixed(2);
const minuteOf = (time: string): number => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
};

/**
 * Returns a function from minute of day to charge. The start counts as night, the end does not. A
 * window whose start is later than its end crosses midnight: with 1200 to 360, minutes 1350 and
 * 300 are night and 360 is not. A rate without night hours costs nothing extra.
 */
function nightFee({ night_start_minute: from, night_end_minute: to, night_charge }: RateRecord) {
  return (minute: number): number => {
    if (typeof from !== 'number' || typeof to !== 'number') return 0;
    const atNight = from <= to ? minute >= from && minute < to : minute >= from || minute < to;
    return atNight ? Number(night_charge) : 0;
  };
}

/**
 * Takes the first active band whose max reaches the value, so the bands must be in rising order. A
 * value equal to max belongs to the lower band: 10 falls in 0 to 10. No match adds 0.
 */
const feeIn = (bands: Band[] | undefined, value: number): number =>
  Number(
    bands?.find(({ active, max }) => active && (max === null || value <= Number(max)))?.fee ?? 0,
  );

/** How the fee of a trip inside a city is made up. */
export const feePreview: Area = (app, { deliveryPrices: prices, handlingServices }) => {
  // Bands for this vehicle win over those of the city for any vehicle.
  const weightFee = (cityId: string, vehicle: string, schedule: string, kg: string) =>
    feeIn(
      prices.bandsOf(cityId, schedule, vehicle) ?? prices.bandsOf(cityId, schedule),
      Number(kg),
    );

  app.get('/operations/delivery-fee-preview', (c) => {
    const { cityId = '', vehicle = '', roadKm = '', flags = '', localTime } = c.req.query();
    const { actualKg = '', volumetricKg = '' } = c.req.query();
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    const rate = prices.rateFor(cityId, LEG, vehicle);
    if (!rate) {
      return c.json<FeePreview>({ missing: [{ legKind: LEG, vehicleType: vehicle }] });
    }
    // One shared flag is enough for a service to apply to the trip.
    const carried = flags.split(',').map((flag) => flag.trim());
    const services = handlingServices
      .inForce(cityId)
      .filter(
        ({ enabled, vehicle_type, trigger_flags }) =>
          enabled &&
          (!vehicle_type || vehicle_type === vehicle) &&
          trigger_flags.some((flag) => carried.includes(flag)),
      );
    // A service without a price stops the preview, as leaving it out would show a total that is
    // too low.
    const unpriced = services.find(({ fee }) => !fee);
    if (unpriced) return refuse(409, `"${unpriced.label}" has no price yet.`);

    const includedKm = Number(rate.included_km ?? INCLUDED_KM);
    // With 5 km of road and 1 included, 4 are charged; at 7.5 for each 0.01 km that is 400 steps
    // and 3000. A trip shorter than the included distance is charged 0, not a negative amount.
    const chargeableKm = Math.max(0, Number(roadKm) - includedKm);
    const steps = rate.distance_pricing === 'PER_0.01_KM' ? chargeableKm * 100 : chargeableKm;
    const distance = Number(rate.distance_rate) * steps;
    // The dearer of the two weights counts, not their sum. If only one is given, the other is
    // looked up as 0 kg. With neither, the fallback schedule is read at a value of 1.
    const weight =
      actualKg || volumetricKg
        ? Math.max(
            weightFee(cityId, vehicle, 'TRIP_ACTUAL_WEIGHT', actualKg),
            weightFee(cityId, vehicle, 'TRIP_VOLUMETRIC_WEIGHT', volumetricKg),
          )
        : weightFee(cityId, vehicle, 'FALLBACK_WEIGHT', '1');
    const handling = services.reduce((sum, { fee }) => sum + Number(fee), 0);
    const night = nightFee(rate)(minuteOf(localTime ?? new Date().toTimeString()));
    // For example 2200 base, 3000 distance and 1200 at night make 6400. The total sent as
    // totalDeliveryFee is rounded to the nearest 100, with halves going up: 6250 becomes 6300.
    const total = Number(rate.base_fee) + distance + weight + handling + night;
    return c.json<FeePreview>({
      missing: [],
      breakdown: {
        vehicleBaseFee: rate.base_fee ?? '0.00',
        includedKm,
        actualRoadKm: Number(roadKm),
        chargeableKm: Number(chargeableKm.toFixed(2)),
        distancePricing: rate.distance_pricing ?? 'NONE',
        distanceCharge: money(distance),
        weightSurcharge: money(weight),
        specialHandling: money(handling),
        handlingServices: services.map(({ label, fee }) => ({ label, fee: fee ?? '' })),
        nightSurcharge: money(night),
        totalBeforeRounding: money(total),
        totalDeliveryFee: String(Math.round(total / 100) * 100),
      },
    });
  });
};
