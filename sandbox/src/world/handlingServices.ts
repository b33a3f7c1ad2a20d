/*
 * Holds in memory what a city charges for handling certain goods, as versions that are ended but
 * never removed. A new price goes through `set`, which closes every version of that code in the
 * city and puts a fresh one in front, so the old fees stay readable. The city is kept on each held
 * record but taken off before records are handed out.
 */
import type {
  HandlingService,
  NewHandlingService,
} from '../../../operations-app/api/pricing/handlingServices';
import { timeAgo } from '../ago';
import type { CityId } from '../data/places';

type Service = HandlingService & { cityId: string };

/**
 * `fields` is spread last, so a seed states only where it differs from these defaults.
 */
const service = (cityId: CityId, fields: Partial<Service>): Service => ({
  cityId,
  service_id: '',
  code: 'ASSISTED_LOADING',
  label: 'Assisted loading',
  version: 1,
  effective_to: null,
  enabled: true,
  fee: null,
  trigger_flags: ['HEAVY_EQUIPMENT', 'OVERSIZED'],
  vehicle_type: null,
  reason: 'First prices',
  ...fields,
});

const SERVICES = [
  service('kampala', { version: 2, fee: '5000.00', reason: 'Two people lift it' }),
  service('kampala', { fee: '3000.00', effective_to: '2026-01-10T07:00:00.000Z' }),
  service('kampala', {
    code: 'COOL_BOX',
    label: 'Cool box',
    trigger_flags: ['TEMPERATURE_SENSITIVE'],
    vehicle_type: 'MOTORCYCLE',
    reason: 'The price is still being agreed',
  }),
  service('kampala', {
    code: 'UPRIGHT_FRAME',
    label: 'Frame for upright goods',
    enabled: false,
    fee: '2500.00',
    trigger_flags: ['UPRIGHT'],
    vehicle_type: 'VAN',
    reason: 'No frames left',
  }),
  service('jinja', { fee: '4000.00' }),
];

/** What trips with certain goods are charged for, in every version that there was. */
export class HandlingServices {
  /**
   * These are copies, so an end date written by `end` stays in this instance and out of
   * `SERVICES`.
   */
  #all = SERVICES.map((one, index) => ({ ...one, service_id: `service-${index + 1}` }));

  in(city: string): HandlingService[] {
    return this.#all.filter(({ cityId }) => cityId === city).map(({ cityId: _, ...one }) => one);
  }

  inForce(city: string): HandlingService[] {
    return this.in(city).filter(({ effective_to }) => !effective_to);
  }

  cityOf(id: string): string | undefined {
    return this.#all.find(({ service_id }) => service_id === id)?.cityId;
  }

  /**
   * A version that has already ended keeps its first end date, and an unknown id changes nothing.
   */
  end(id: string) {
    for (const one of this.#all) if (one.service_id === id) one.effective_to ??= timeAgo(0);
  }

  /**
   * The version number counts all earlier ones, ended or not: Kampala starts with two of
   * ASSISTED_LOADING, so the next is version 3. A fee of '5500' is kept as '5500.00'.
   */
  set({ cityId, code, label, triggerFlags, vehicleType, fee, ...rest }: NewHandlingService) {
    const earlier = this.in(cityId).filter((one) => one.code === code);
    for (const { service_id } of earlier) this.end(service_id);
    const version = {
      code,
      label,
      version: earlier.length + 1,
      effective_to: null,
      enabled: rest.enabled,
      fee: fee ? Number(fee).toFixed(2) : null,
      trigger_flags: triggerFlags,
      vehicle_type: vehicleType,
      reason: rest.reason,
    };
    // With five records held, the new id is `service-6`; it stays unique because nothing is ever
    // taken out of the list.
    this.#all.unshift({ ...version, cityId, service_id: `service-${this.#all.length + 1}` });
  }
}
