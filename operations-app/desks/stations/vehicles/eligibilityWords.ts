import type {
  ClassEligibility,
  EligibilityChange,
  LegEligibility,
} from '../../../api/stations/vehicleEligibility';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { codeLabels, isMissing, joined, serviceMinute } from '../../../desk-kit/words';

export const ELIGIBILITY_LEG_LABELS = {
  MERCHANT_TO_PUDO: 'Merchant to PUDO',
  PUDO_TRANSFER_TO_PUDO: 'PUDO to PUDO (in a city)',
  MERCHANT_TO_CUSTOMER: 'Merchant to customer',
  MERCHANT_TO_PUDO_TRANSFER: 'Merchant to intercity PUDO',
  LINEHAUL: 'Between cities',
  PUDO_TO_CUSTOMER: 'PUDO to customer',
};

export const legLabel = codeLabels(ELIGIBILITY_LEG_LABELS, String);

/** What may carry such a leg, as a whole. */
export function legLine({ allowed, required }: Pick<LegEligibility, 'allowed' | 'required'>) {
  if (!allowed) return 'No restriction set: the delivery rules for this leg apply.';
  if (allowed.length) return `Enabled: ${allowed.map((code) => vehicleLabel(code)).join(', ')}`;
  return required ? 'No vehicle enabled: this delivery is not offered.' : 'No vehicle enabled.';
}

const stateOf = ({ enabled, offerDelayMinutes }: ClassEligibility): string => {
  if (isMissing(enabled)) return 'not set';
  if (!enabled) return 'off';
  return offerDelayMinutes ? `on, waits ${offerDelayMinutes} min` : 'on';
};

/** @param cityId Empty for the national defaults, which needn't be told as such. */
export const classLine = (one: ClassEligibility, cityId: string): string =>
  `${vehicleLabel(one.vehicleClass)}: ${stateOf(one)}${
    cityId && one.scope === 'NATIONAL' ? ' (national)' : ''
  }`;

export const changeLine = (change: EligibilityChange): string =>
  joined(
    serviceMinute(change.effective_from),
    legLabel(change.leg_kind),
    `${vehicleLabel(change.vehicle_class)} ${change.enabled ? 'on' : 'off'}${
      change.city_id ? '' : ' (national)'
    }`,
    change.effective_to && 'ended',
    change.reason,
  );
