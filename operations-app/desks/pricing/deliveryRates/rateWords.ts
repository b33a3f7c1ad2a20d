import type {
  DeliveryOpsRole,
  DeliveryRate,
  RateCoverageCity,
} from '../../../api/pricing/deliveryRates';
import type { AssignedCity } from '../../../api/workforceProfile';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { clockWords, joined, orDash } from '../../../desk-kit/words';
import { COMMISSION_LEG_KINDS, includedByDefault } from './rateLegs';

export const NATIONAL_MANAGER = 'NATIONAL_DELIVERY_OPERATIONS_MANAGER';

type Priced = Pick<DeliveryRate, 'city_id' | 'country_id' | 'leg_kind' | 'vehicle_type'>;

/** What a rate prices. */
export const rateName = ({ city_id, country_id, leg_kind, vehicle_type }: Priced): string =>
  joined(city_id || country_id, leg_kind, vehicle_type && vehicleLabel(vehicle_type, String));

/** The same, and how much it is. */
export const rateWords = (rate: DeliveryRate): string =>
  joined(
    rateName(rate),
    ...(COMMISSION_LEG_KINDS.includes(rate.leg_kind)
      ? [`${orDash(Number(rate.value_percentage))}%`]
      : [`base ${orDash(rate.base_fee)}`, distanceWords(rate), nightWords(rate)]),
  );

function distanceWords(rate: DeliveryRate) {
  if (rate.distance_pricing === 'NONE') return '';
  const km = Number(rate.included_km ?? includedByDefault(rate.leg_kind, rate.route_kind));
  return `includes ${orDash(km)} km · distance ${orDash(rate.distance_rate)} (${orDash(rate.distance_pricing)})`;
}

function nightWords({
  night_charge,
  night_start_minute: from,
  night_end_minute: to,
}: DeliveryRate) {
  if (!(Number(night_charge) > 0)) return '';
  const known = typeof from === 'number' && typeof to === 'number';
  return `night ${orDash(night_charge)}${known ? ` (${clockWords(from)} to ${clockWords(to)})` : ''}`;
}

/** The legs that a city can't price. */
export const missingWords = ({ cityName, missing }: RateCoverageCity): string =>
  `${cityName}: ${missing
    .map(({ legKind, vehicleType }) =>
      vehicleType ? `${legKind}/${vehicleLabel(vehicleType, String)}` : legKind,
    )
    .join(', ')}`;

export const cityRoleWords = ({ cityName, canApprove }: AssignedCity): string =>
  `${cityName} city pricing · ${
    canApprove ? 'City Manager authority' : 'Authorised preparer; changes wait for approval'
  }`;

export const rolesWords = (roles: readonly DeliveryOpsRole[]): string =>
  roles.length === 0
    ? 'You can view rates. Only a National or City Delivery Operations Manager can change them.'
    : `Your role: ${roles
        .map(({ role, countryId, cityId }) =>
          role === NATIONAL_MANAGER
            ? `National manager (${orDash(countryId)})`
            : `City manager (${orDash(cityId)})`,
        )
        .join(', ')}`;
