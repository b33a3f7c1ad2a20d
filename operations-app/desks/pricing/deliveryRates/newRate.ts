import type { DeliveryRate, NewDeliveryRate } from '../../../api/pricing/deliveryRates';
import { amountText, clockTime } from '../../../desk-kit/form/kinds';
import { textToSend } from '../../../desk-kit/typedValues';
import { COMMISSION_LEG_KINDS, includedByDefault, legOf, NIGHT_FEE_LEG_KINDS } from './rateLegs';

/** What the form of a new rate begins with. */
export const FIRST_RATE = {
  channel: 'B2C',
  scope: 'CITY',
  routeKind: 'INTRA_CITY',
  legKind: 'MERCHANT_TO_CUSTOMER',
  vehicleType: 'MOTORCYCLE',
  cityId: '',
  countryId: '',
  destinationCityId: '',
  baseFee: '',
  distanceRate: '',
  percentage: '',
  nightCharge: '',
  nightStart: '',
  nightEnd: '',
  includedKm: '',
};
export type RateForm = typeof FIRST_RATE;

export const RATE_KINDS = {
  baseFee: amountText,
  distanceRate: amountText,
  percentage: amountText,
  nightCharge: amountText,
  nightStart: clockTime,
  nightEnd: clockTime,
  includedKm: amountText,
};

/** The chosen channel, else the first that the leg has. */
export function effectiveChannel({ legKind, channel }: RateForm): string {
  const { channels } = legOf(legKind);
  return channels.some(({ value }) => value === channel) ? channel : (channels[0]?.value ?? 'B2C');
}

/** Only a linehaul rate of a city may be for one destination. */
export const hasDestination = ({ legKind, scope }: RateForm): boolean =>
  legKind === 'LINEHAUL' && scope === 'CITY';

interface ValueField {
  name: keyof typeof RATE_KINDS;
  label: string;
  placeholder?: string;
}

/** The figures that a rate of the chosen leg has. */
export function valueFields(form: RateForm): ValueField[] {
  const { legKind, vehicleType, routeKind } = form;
  if (COMMISSION_LEG_KINDS.includes(legKind)) {
    const startsAt = legKind === 'DELIVERY_COMMISSION' ? 15 : 20;
    return [{ name: 'percentage', label: `Percentage (starts at ${startsAt})` }];
  }
  const linehaul = legKind === 'LINEHAUL';
  const included = includedByDefault(legKind, routeKind);
  const fees: ValueField[] = [
    {
      name: 'baseFee',
      label:
        linehaul && effectiveChannel(form) === 'C2C'
          ? 'C2C base fee (UGX, enter 0 explicitly if none)'
          : 'Base fee per vehicle trip (UGX, starts at 0)',
    },
    {
      name: 'distanceRate',
      label: linehaul
        ? 'Rate per km (distance rounded to 1 km)'
        : vehicleType === 'MOTORCYCLE'
          ? 'Rate per 0.01 km unit'
          : 'Rate per km (distance rounded to 0.01 km)',
    },
    {
      name: 'includedKm',
      label: `Distance included in the base fee (km; blank = ${included} km, 0 = none)`,
    },
  ];
  if (!NIGHT_FEE_LEG_KINDS.includes(legKind)) return fees;
  return [
    ...fees,
    { name: 'nightCharge', label: 'Night fee (UGX, starts at 1,000)' },
    {
      name: 'nightStart',
      label: 'Night starts (HH:MM, starts at 19:30)',
      placeholder: '19:30',
    },
    { name: 'nightEnd', label: 'Night ends (HH:MM, starts at 06:30)', placeholder: '06:30' },
  ];
}

/** What a distance rate is for, as its field says: 8 per 0.01 km would be next to nothing per km. */
export const distanceUnit = (form: RateForm): string | undefined =>
  valueFields(form).find(({ name }) => name === 'distanceRate')?.label;

/** The rate as it is sent: only what its leg has. */
export function rateToSend(form: RateForm): NewDeliveryRate {
  const { scope, legKind, vehicleType } = form;
  const ofCity = scope === 'CITY';
  const { hasRoutes, vehicles } = legOf(legKind);
  const channel = effectiveChannel(form);
  const rate: NewDeliveryRate = {
    scope,
    channel: channel === 'B2C' ? undefined : channel,
    ...(ofCity ? { cityId: form.cityId.trim() } : { countryId: form.countryId.trim() }),
    destinationCityId: hasDestination(form) ? textToSend(form.destinationCityId) : undefined,
    routeKind: hasRoutes ? form.routeKind : undefined,
    legKind,
    vehicleType: vehicles.length ? vehicleType : null,
  };
  if (COMMISSION_LEG_KINDS.includes(legKind)) {
    return { ...rate, percentage: form.percentage.trim() };
  }
  const nightStart = form.nightStart.trim();
  const nightEnd = form.nightEnd.trim();
  return {
    ...rate,
    baseFee: textToSend(form.baseFee),
    distanceRate: form.distanceRate.trim(),
    includedKm: textToSend(form.includedKm),
    ...(NIGHT_FEE_LEG_KINDS.includes(legKind) && {
      nightCharge: textToSend(form.nightCharge),
      // A night has two ends: the service says what is wrong with one.
      ...((nightStart || nightEnd) && { nightStart, nightEnd }),
    }),
  };
}

/** Of the rates in force, what a new one takes the place of. */
export const replacedRates = (rates: readonly DeliveryRate[], rate: NewDeliveryRate) =>
  rates.filter(
    (one) =>
      one.scope === rate.scope &&
      one.channel === (rate.channel ?? 'B2C') &&
      one.leg_kind === rate.legKind &&
      (one.vehicle_type ?? null) === rate.vehicleType &&
      (one.city_id ?? undefined) === rate.cityId &&
      (one.country_id ?? undefined) === rate.countryId &&
      (rate.routeKind === undefined || one.route_kind === rate.routeKind),
  );
