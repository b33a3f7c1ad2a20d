/*
 * Keeps the rules for delivery windows and bookable slots, and computes an overview of how current
 * deliveries are doing. Both kinds of rule are stored in lists with at most one rule for a city,
 * where a null city stands for no particular one. A change is validated, then handed to a shared
 * helper that gives it a version and swaps it in. The overview is worked out anew from the world's
 * orders and parcels on each request, limited to the area of the person who asks.
 */
import type {
  DeliveryOverview,
  DeliveryScheduleRule,
  DeliveryScheduleRuleChange,
  DeliveryServiceRule,
  DeliveryServiceRuleChange,
} from '../../../../operations-app/api/network/deliveryRules';
import { DAY, minutesSince } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { refuse } from '../../refusal';
import { isOnTheWay } from '../../world/fleet';
import { inAreaOf } from '../../world/orders';
import { allParcels } from '../../world/parcels';

const STALE_MINUTES = 30;
const ESTIMATE_MINUTES = 90;
/**
 * A parcel must be in one of these states to be counted as stale, late or without a live location
 * in the overview.
 */
const MOVING = ['RIDER_ASSIGNED', 'PICKED_UP', 'OUT_FOR_DELIVERY', 'MARKED_DELIVERED'];

interface Rule {
  version: number;
  city_id?: string | null;
}

function cityOf({ cityId }: { cityId?: string }): string | null {
  // Object.hasOwn looks at the listed cities alone, so an inherited name such as "toString" is not
  // taken for a city. A request without a city skips the check and becomes null.
  if (cityId && !Object.hasOwn(CITIES, cityId)) refuse(400, `There is no city "${cityId}".`);
  return cityId ?? null;
}

/** A newer rule takes the place of the one for the same city. */
function replace<Of extends Rule>(rules: Of[], rule: Omit<Of, 'version'>) {
  // Versions count through the whole list, not per city: with versions 2 and 1 the next is 3. The
  // 0 makes an empty list start at 1, because Math.max without numbers gives -Infinity. The number
  // must be taken before the old rule is removed, or replacing version 2 would hand out 2 again.
  const version = Math.max(0, ...rules.map((one) => one.version)) + 1;
  // Null equals null here, so a rule without a city replaces the earlier one without a city and
  // leaves those of the cities alone.
  const same = rules.findIndex(({ city_id }) => city_id === rule.city_id);
  if (same >= 0) rules.splice(same, 1);
  // The list is changed in place and the newest rule goes to the front. The GET handlers answer
  // with these same arrays, so they show the change at once.
  rules.unshift({ ...rule, version } as Of);
}

/** When customers are told that their delivery comes, and how deliveries keep to it. */
export const deliveryRules: Area = (app, world) => {
  const services: DeliveryServiceRule[] = [
    {
      delivery_service_rule_id: 'service-rule-2',
      version: 2,
      city_id: 'kampala',
      default_preparation_minutes: 20,
      window_minutes: 45,
      active: true,
    },
    {
      delivery_service_rule_id: 'service-rule-1',
      version: 1,
      city_id: null,
      default_preparation_minutes: null,
      window_minutes: 90,
      active: true,
    },
  ];
  const schedules: DeliveryScheduleRule[] = [
    {
      delivery_schedule_rule_id: 'schedule-rule-1',
      version: 1,
      city_id: 'kampala',
      days_ahead: 3,
      slot_minutes: 90,
      first_slot_minute: 480,
      last_slot_start_minute: 1230,
      active: true,
    },
  ];

  app.get('/operations/delivery-service-rules', (c) => c.json(services));

  app.put('/operations/delivery-service-rules', async (c) => {
    const sent = await bodyOf<DeliveryServiceRuleChange>(c);
    const { windowMinutes = 60, defaultPreparationMinutes = null } = sent;
    // A window that was left out has become 60 by now and passes. The limits themselves, 10 and
    // 240, are allowed.
    if (windowMinutes < 10 || windowMinutes > 240) {
      return refuse(400, 'The window must be between 10 and 240 minutes.');
    }
    replace(services, {
      delivery_service_rule_id: `service-rule-${Date.now()}`,
      city_id: cityOf(sent),
      default_preparation_minutes: defaultPreparationMinutes,
      window_minutes: windowMinutes,
      active: true,
    });
    return c.json({});
  });

  app.get('/operations/delivery-schedule-rules', (c) => c.json(schedules));

  app.put('/operations/delivery-schedule-rules', async (c) => {
    const sent = await bodyOf<DeliveryScheduleRuleChange>(c);
    // A change that does not mention active stores a rule that is switched off, unlike the service
    // rules above, which are stored as active.
    const { daysAhead, slotMinutes, firstSlotMinute, lastSlotStartMinute, active = false } = sent;
    // Zero is a valid number of days and a valid first minute (midnight), so these are compared
    // with undefined. A slot of zero minutes has no length and is refused together with a missing
    // one.
    if (
      daysAhead === undefined ||
      !slotMinutes ||
      firstSlotMinute === undefined ||
      lastSlotStartMinute === undefined
    ) {
      return refuse(400, 'Give the days, the length of a slot, and when the first and last start.');
    }
    // Slot starts are minutes after midnight: 480 is 08:00 and 1230 is 20:30. Only the start has
    // to fall within the day, so a late slot may end after midnight. Equal first and last starts
    // are accepted and leave a single start.
    if (lastSlotStartMinute >= DAY || firstSlotMinute > lastSlotStartMinute) {
      return refuse(400, 'The last slot must start on the same day, not before the first.');
    }
    replace(schedules, {
      delivery_schedule_rule_id: `schedule-rule-${Date.now()}`,
      city_id: cityOf(sent),
      days_ahead: daysAhead,
      slot_minutes: slotMinutes,
      first_slot_minute: firstSlotMinute,
      last_slot_start_minute: lastSlotStartMinute,
      active,
    });
    return c.json({});
  });

  app.get('/operations/delivery-overview', (c) => {
    const parcels = allParcels(world).filter(({ order }) => inAreaOf(c.var.person)(order));
    const moving = parcels.filter(({ parcel }) => MOVING.includes(parcel.state));
    // The daily figures count orders by their age, whatever their state, while the lists further
    // down look at parcels that are moving now.
    const today = world.orders
      .filter(inAreaOf(c.var.person))
      .filter(({ order }) => minutesSince(order.created_at) < DAY);
    const failed = today.filter(({ order }) => order.state === 'DELIVERY_FAILED');
    // Two contact attempts are reported per failed order, so three failed ones give 6; the missing
    // estimates and inter-city parts are fixed numbers. A parcel is stale from exactly 30 minutes
    // in its state, but an order is late only after more than 90. An order with two moving parcels
    // appears twice after the map, and the indexOf filter keeps its first occurrence. One created
    // at 10:00 gets 11:30 as its estimate. A parcel on its way without a rider record counts as
    // having no live location.
    return c.json<DeliveryOverview>({
      last_24_hours: {
        orders_by_service: { STANDARD: today.length },
        without_an_estimate: 2,
        inter_city_parts: 1,
        contact_attempts: { CUSTOMER_UNREACHABLE: failed.length * 2 },
      },
      stale_minutes: STALE_MINUTES,
      stale_deliveries: moving
        .filter(({ parcel }) => minutesSince(parcel.state_entered_at) >= STALE_MINUTES)
        .map(({ order, parcel }) => ({
          parcel_id: parcel.fulfillment_group_id,
          order_id: order.order.order_id,
          state: parcel.state,
          minutes_in_state: minutesSince(parcel.state_entered_at),
        })),
      late_against_estimate: moving
        .map(({ order: { order } }) => order)
        .filter((order, index, all) => all.indexOf(order) === index)
        .filter(({ created_at }) => minutesSince(created_at) > ESTIMATE_MINUTES)
        .map(({ order_id, created_at }) => ({
          order_id,
          estimated_by: new Date(Date.parse(created_at) + ESTIMATE_MINUTES * 60_000).toISOString(),
        })),
      carrying_without_live_location: moving.filter(
        ({ parcel }) => isOnTheWay(parcel) && parcel.rider?.location_state !== 'CURRENT',
      ),
    });
  });
};
