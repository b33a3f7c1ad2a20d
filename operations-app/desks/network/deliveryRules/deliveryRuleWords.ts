import type {
  DeliveryOverview,
  DeliveryScheduleRule,
  DeliveryServiceRule,
} from '../../../api/network/deliveryRules';
import type { Kind } from '../../../desk-kit/form/kinds';
import { clockWords, joined } from '../../../desk-kit/words';

/** A time of day, in minutes after midnight. Which times there are is for the service to say. */
export const timeOfDay: Kind<number> = {
  read: (text) => {
    const [, hours, minutes] = /^(\d{1,2}):(\d\d)$/.exec(text) ?? [];
    return hours && minutes ? Number(hours) * 60 + Number(minutes) : undefined;
  },
  says: 'Enter a time as HH:MM.',
};

type Rule = DeliveryServiceRule | DeliveryScheduleRule;

/** Those that a new version for the typed city would follow. */
export const rulesOf = <Some extends Rule>(rules: readonly Some[], typedCity: string): Some[] =>
  rules.filter(({ city_id }) => (city_id ?? '') === typedCity.trim());

/** The record that a form for the typed city is about. */
export const ruleFor = (typedCity: string) => {
  const city = typedCity.trim();
  return { id: city, name: city || 'Every city' };
};

const ruleWords = ({ version, city_id, active }: Rule, ...parts: string[]): string =>
  joined(`v${version}`, city_id || 'every city', ...parts, !active && 'off');

export function serviceRuleWords(rule: DeliveryServiceRule): string {
  const { default_preparation_minutes: preparation, window_minutes } = rule;
  return ruleWords(
    rule,
    `usual preparation ${preparation ?? 'not set'} min`,
    `window ${window_minutes} min`,
  );
}

export function scheduleRuleWords(rule: DeliveryScheduleRule): string {
  const first = clockWords(rule.first_slot_minute);
  const last = clockWords(rule.last_slot_start_minute);
  return ruleWords(
    rule,
    `today + ${rule.days_ahead} days`,
    `${rule.slot_minutes}-minute slots from ${first}, last start ${last}`,
  );
}

/** The figures of the overview, a line each. */
export function overviewLines({
  last_24_hours: day,
  stale_minutes,
  stale_deliveries,
  late_against_estimate,
  carrying_without_live_location,
}: DeliveryOverview): string[] {
  const { orders_by_service: orders, contact_attempts: contacts } = day;
  return [
    `Last 24 hours: ${orders.STANDARD ?? 0} orders; ${day.without_an_estimate} without an estimate; ${day.inter_city_parts} from another city.`,
    `Customer unreachable: ${contacts.CUSTOMER_UNREACHABLE ?? 0}. Contact failed: ${contacts.FAILED ?? 0}.`,
    `No new event for ${stale_minutes} minutes: ${stale_deliveries.length}. Later than estimated: ${late_against_estimate.length}. Being carried with no live location: ${carrying_without_live_location.length}.`,
  ];
}
