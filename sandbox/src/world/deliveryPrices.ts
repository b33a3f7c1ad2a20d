import type {
  Band,
  BandScheduleRecord,
  NewBandVersion,
} from '../../../operations-app/api/pricing/deliveryBands';
import { timeAgo } from '../ago';
import { BAND_SCHEDULES, RATES, type RateRecord } from '../data/deliveryPrices';
import { COUNTRY } from '../data/places';

const PRICES = ['scope', 'channel', 'city_id', 'country_id', 'leg_kind', 'route_kind'] as const;

/** Both price the same deliveries, so that the newer one replaces the other. */
const priceTheSame = (one: RateRecord, other: RateRecord): boolean =>
  [...PRICES, 'vehicle_type' as const, 'destination_city_id' as const].every(
    (field) => (one[field] ?? null) === (other[field] ?? null),
  );

/** What deliveries cost: the rates in force, and the fee bands with their earlier versions. */
export class DeliveryPrices {
  rates: RateRecord[] = RATES.map((rate, index) => ({
    ...rate,
    delivery_rate_id: `rate-${index + 1}`,
  }));
  #lastRate = RATES.length;
  #bands: Record<string, BandScheduleRecord[]> = structuredClone(BAND_SCHEDULES);

  /** The rate by which a city's delivery is priced: its own, else the country's. */
  rateFor(cityId: string, legKind: string, vehicleType: string | null = null, channel = 'B2C') {
    const fitting = this.rates.filter(
      (rate) =>
        rate.leg_kind === legKind &&
        (rate.vehicle_type ?? null) === vehicleType &&
        rate.channel === channel,
    );
    return (
      fitting.find(({ city_id }) => city_id === cityId) ??
      fitting.find(({ country_id }) => country_id === COUNTRY.id)
    );
  }

  /** The rate that another one would replace. */
  rateBefore(rate: RateRecord): RateRecord | undefined {
    return this.rates.find((one) => priceTheSame(one, rate));
  }

  setRate(rate: RateRecord) {
    const others = this.rates.filter((one) => !priceTheSame(one, rate));
    this.#lastRate += 1;
    this.rates = [{ ...rate, delivery_rate_id: `rate-${this.#lastRate}` }, ...others];
  }

  endRate(id: string) {
    this.rates = this.rates.filter(({ delivery_rate_id }) => delivery_rate_id !== id);
  }

  bandSchedules(cityId: string): BandScheduleRecord[] {
    return this.#bands[cityId] ?? [];
  }

  /** The bands in force of one schedule: the vehicle's own only, or those of every vehicle. */
  bandsOf(cityId: string, schedule: string, vehicleType?: string | null): Band[] | undefined {
    return this.#record(cityId, schedule, vehicleType)?.versions.find((one) => !one.effectiveTo)
      ?.bands;
  }

  setBands({ cityId, schedule, vehicleType, reason, bands }: NewBandVersion) {
    let record = this.#record(cityId, schedule, vehicleType);
    if (!record) {
      record = { schedule, vehicleType: vehicleType ?? null, versions: [] };
      this.#bands[cityId] = [...this.bandSchedules(cityId), record];
    }
    for (const version of record.versions) version.effectiveTo ??= timeAgo(0);
    record.versions.unshift({
      version: record.versions.length + 1,
      effectiveTo: null,
      reason,
      bands: bands.map((band) => ({ active: true, ...band })),
    });
  }

  #record(cityId: string, schedule: string, vehicleType?: string | null) {
    return this.bandSchedules(cityId).find(
      (one) => one.schedule === schedule && (one.vehicleType ?? null) === (vehicleType || null),
    );
  }
}
