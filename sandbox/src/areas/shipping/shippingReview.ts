/*
 * Keeps in memory the listings that wait for a packing check, the handling rules and the lifetime
 * of delivery quotes, and answers the routes that read and change them. The lists above the area
 * are starting data, copied when the area is set up, and the routes work on those copies. A
 * verified listing leaves its list, while an ended rule stays with its end time. Adding a rule
 * goes through cityChanges.save; ending one or changing the quote lifetime takes effect at once.
 */
import type { QuoteSettings } from '../../../../operations-app/api/shipping/deliveryQuotes';
import type {
  HandlingRule,
  NewHandlingRule,
} from '../../../../operations-app/api/shipping/handlingRules';
import type { WaitingListing } from '../../../../operations-app/api/shipping/shippingReview';
import type { VehicleCargo } from '../../../../operations-app/api/shipping/vehicleCargo';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { DELIVERY_PARTNERS } from '../../data/marketplace';
import { PRODUCTS } from '../../data/products';
import { refuse } from '../../refusal';
import { approvingCity } from '../../world/approvingCity';

/**
 * Minutes, with both ends allowed: 1 and 1440 pass, 0 and 1441 are refused. The settings answer
 * carries the same pair.
 */
const BOUNDS: [number, number] = [1, 1440];

/**
 * `decision` serves to filter the list and is taken off before an item is sent.
 */
type Listing = WaitingListing & { decision: string };

/**
 * Builds a waiting listing from a product, laying the given measurements over empty ones.
 * `product-7` gets weightKg 5.4 and keeps null for its length, width and height. Without a
 * matching product, the id serves as the name.
 */
const listing = (
  productId: string,
  decision: string,
  profile: Partial<WaitingListing['profile']> = {},
): Listing => {
  const product = PRODUCTS.find(({ id }) => id === productId);
  return {
    decision,
    merchantProductId: `listing-${productId}`,
    name: product?.name ?? productId,
    merchantId: product?.merchantId ?? '',
    profile: {
      weightKg: null,
      lengthCm: null,
      widthCm: null,
      heightCm: null,
      measurementSource: 'MERCHANT',
      handlingConstraints: [],
      ...profile,
    },
  };
};

const WAITING = [
  listing('product-6', 'SPECIAL_REVIEW_REQUIRED', {
    weightKg: 50,
    lengthCm: 60,
    widthCm: 40,
    heightCm: 12,
    handlingConstraints: ['HEAVY_EQUIPMENT'],
  }),
  listing('product-7', 'SPECIAL_REVIEW_REQUIRED', {
    weightKg: 5.4,
    handlingConstraints: ['LIQUID', 'UPRIGHT'],
  }),
  listing('product-14', 'CONFIRMATION_REQUIRED', {
    weightKg: 0.15,
    lengthCm: 15,
    widthCm: 10,
    heightCm: 4,
    measurementSource: 'PLATFORM_ESTIMATE',
    handlingConstraints: ['FRAGILE'],
  }),
  listing('product-11', 'MEASUREMENT_REQUIRED', { measurementSource: 'NONE' }),
];

/**
 * These rules either keep two flags apart, through `other_flag`, or limit the vehicle by
 * capability or class.
 */
const RULES: HandlingRule[] = [
  {
    rule_id: 'rule-1',
    flag: 'FOOD',
    other_flag: 'LIQUID',
    separation: 'SEPARATE_PACKAGE',
    required_capability: null,
    blocked_vehicle_classes: [],
    reason: 'Paint leaked into a meal',
    ended_at: null,
  },
  {
    rule_id: 'rule-2',
    flag: 'TEMPERATURE_SENSITIVE',
    other_flag: null,
    separation: 'SEPARATE_VEHICLE',
    required_capability: 'COLD_BOX',
    blocked_vehicle_classes: ['BUS'],
    reason: 'Yoghurt spoils in an hour',
    ended_at: null,
  },
  {
    rule_id: 'rule-3',
    flag: 'OVERSIZED',
    other_flag: null,
    separation: 'SEPARATE_VEHICLE',
    required_capability: null,
    blocked_vehicle_classes: ['MOTORCYCLE'],
    reason: 'Now decided by the measured cargo',
    ended_at: timeAgo(20 * DAY),
  },
];

/** Vehicles are known by their delivery partner: `vehicle-1` is that of `rider-1`. */
const isVehicle = (id: string) =>
  Object.hasOwn(DELIVERY_PARTNERS, id.replace(/^vehicle-/, 'rider-'));

/** Listings whose packing must be checked, and what their delivery asks of vehicles and prices. */
export const shippingReview: Area = (app, { cityChanges }) => {
  // Verification removes entries from this array but does not alter them, so copying the array is
  // enough.
  const waiting = [...WAITING];
  // Ending a rule writes to the rule itself, so each object is copied too; otherwise the change
  // would reach RULES.
  const rules = RULES.map((rule) => ({ ...rule }));
  const quotes: QuoteSettings = {
    quoteLifetimeMinutes: 30,
    isDefault: true,
    bounds: BOUNDS,
    history: [],
  };

  app.get('/operations/shipping-review', (c) => {
    // Without this parameter nothing matches, and the answer is an empty list.
    const wanted = c.req.query('decision');
    return c.json({
      items: waiting
        .filter(({ decision }) => decision === wanted)
        .map(({ decision: _, ...item }) => item),
    });
  });

  app.post('/operations/listings/:id/measurement-verification', (c) => {
    const id = c.req.param('id');
    const place = waiting.findIndex(({ merchantProductId }) => merchantProductId === id);
    // findIndex gives -1 for a listing that is unknown or already verified. Without this stop,
    // splice(-1, 1) would remove the last waiting listing instead.
    if (place < 0) return refuse(409, 'This listing no longer waits for a check.');
    waiting.splice(place, 1);
    return c.json({});
  });

  app.get('/operations/shipping-handling-rules', (c) => c.json({ rules }));

  app.post('/operations/shipping-handling-rules', async (c) => {
    const { person } = c.var;
    const sent = await bodyOf<NewHandlingRule>(c);
    const { flag = '', otherFlag, requiredCapability, blockedVehicleClasses = [] } = sent;
    // An empty list of classes counts as nothing given, so a rule must carry at least one of the
    // three.
    if (!otherFlag && !requiredCapability && !blockedVehicleClasses.length) {
      return refuse(400, 'Say what the vehicle must have, or which vehicles are excluded.');
    }
    return c.json(
      cityChanges.save(person, {
        module: 'SERVICE_AVAILABILITY',
        action: 'ADD_HANDLING_RULE',
        cityId: approvingCity(person, sent.cityId),
        payload: sent,
        now: () => null,
        // The newest rule goes first. Its id is built before it is added, so three rules give
        // `rule-4`; ended rules stay in the list, which keeps ids from repeating. When `otherFlag`
        // is given, capability and vehicle classes are dropped.
        apply: () =>
          rules.unshift({
            rule_id: `rule-${rules.length + 1}`,
            flag,
            other_flag: otherFlag || null,
            separation: sent.separation ?? 'SEPARATE_VEHICLE',
            required_capability: otherFlag ? null : requiredCapability || null,
            blocked_vehicle_classes: otherFlag ? [] : blockedVehicleClasses,
            reason: sent.reason ?? '',
            ended_at: null,
          }),
      }),
    );
  });

  app.post('/operations/shipping-handling-rules/:id/end', (c) => {
    const rule = rules.find(({ rule_id }) => rule_id === c.req.param('id'));
    if (!rule) return refuse(404, 'This rule does not exist.');
    // A second end is refused, so the first end time is kept.
    if (rule.ended_at) return refuse(409, 'This rule has ended already.');
    rule.ended_at = timeAgo(0);
    return c.json({});
  });

  app.put('/operations/vehicles/:id/cargo', async (c) => {
    const id = c.req.param('id');
    if (!isVehicle(id)) return refuse(404, `There is no vehicle "${id}".`);
    // The cargo is not stored: the answer repeats the body.
    return c.json(await bodyOf<VehicleCargo>(c));
  });

  app.get('/operations/delivery-quote-settings', (c) => c.json(quotes));

  app.put('/operations/delivery-quote-settings', async (c) => {
    // A missing lifetime is treated like null, which means no limit and skips the bounds.
    const { quoteLifetimeMinutes: minutes = null, reason = '' } = await bodyOf<{
      quoteLifetimeMinutes: number | null;
      reason: string;
    }>(c);
    if (minutes !== null && (minutes < BOUNDS[0] || minutes > BOUNDS[1])) {
      return refuse(400, `Between ${BOUNDS.join(' and ')} minutes, or no limit.`);
    }
    // Changed in place, because the settings route answers this very object.
    Object.assign(quotes, { quoteLifetimeMinutes: minutes, isDefault: false });
    quotes.history.unshift({
      effectiveFrom: timeAgo(0),
      quoteLifetimeMinutes: minutes,
      reason,
      setBy: c.var.person.id,
    });
    return c.json({});
  });
};
