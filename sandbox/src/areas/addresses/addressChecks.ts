/*
 * Keeps a queue of deliveries confirmed away from the pin and the history of the distance policy.
 * Both live in the closure of the area, so they start afresh with each set-up of it. A review
 * leaves the queue through settle, either resolved singly or after a bulk decision made by a later
 * handler.
 */
import type {
  AddressProximityPolicy,
  AddressReview,
} from '../../../../operations-app/api/addresses/addresses';
import type { BulkDecisionResult } from '../../../../operations-app/api/bulkReview';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { orderIdOf } from '../../orderIdOf';
import { refuse } from '../../refusal';

const FAR = 'The last delivery was confirmed far from the pin.';
const NO_WORDS = 'No landmark or directions were given.';

/**
 * The tuple is label, address text and reason. A null address stays null in the answer, and a null
 * distance is passed on as it is.
 */
const review = (
  number: number,
  orderNumber: number,
  distance_meters: number | null,
  minutes: number,
  address: [label: string, text: string, reason: string] | null,
): AddressReview => ({
  evidence_id: `evidence-${number}`,
  order_id: orderIdOf(orderNumber),
  captured_at: timeAgo(minutes),
  distance_meters,
  threshold_meters: 150,
  address: address && {
    label: address[0],
    reverse_geocoded_text: address[1],
    confidence: { reason: address[2] },
  },
});

const reviews = () => [
  review(4101, 970, 640, 35, ['Home', 'Ntinda Road, Kampala', FAR]),
  review(4102, 969, 212, 140, ['Office', 'Kampala Road, Nakasero', FAR]),
  review(4103, 968, null, 300, ['Shop', '', NO_WORDS]),
  review(4104, 967, 1830, 900, null),
  review(4105, 966, 171, 1500, ['Home', 'Acacia Avenue, Kololo', NO_WORDS]),
];

/**
 * The policy in force is the one whose effective_to is null. It stands first, with ended ones
 * after it.
 */
const policies = (): AddressProximityPolicy[] => [
  { threshold_meters: 150, effective_to: null },
  { threshold_meters: 100, effective_to: timeAgo(50_000) },
];

/** Whether deliveries happen where customers put their pins. */
export const addressChecks: Area = (app) => {
  let waiting = reviews();
  const versions = policies();
  // Replaces the list instead of changing it, and ignores ids that are no longer waiting.
  const settle = (ids: readonly string[]) => {
    waiting = waiting.filter(({ evidence_id }) => !ids.includes(evidence_id));
  };

  app.get('/operations/address-proximity-policy', (c) => c.json(versions));

  app.post('/operations/address-proximity-policy', async (c) => {
    const { thresholdMeters = 0 } = await bodyOf<{ thresholdMeters: number }>(c);
    // Both limits are allowed. A missing distance counts as 0 and is refused.
    if (thresholdMeters < 10 || thresholdMeters > 5000) {
      return refuse(400, 'The distance must be between 10 and 5000 metres.');
    }
    // Closes only the open policy, because ??= leaves an existing end alone. With 150 open and 100
    // ended, a new 200 ends the 150 now and keeps the date of the 100.
    for (const version of versions) version.effective_to ??= timeAgo(0);
    versions.unshift({ threshold_meters: thresholdMeters, effective_to: null });
    return c.json({});
  });

  app.get('/operations/address-reviews', (c) => c.json(waiting));

  app.post('/operations/address-reviews/:id/resolve', (c) => {
    const id = c.req.param('id');
    // Without this check a second reviewer would be told that their decision counted.
    if (!waiting.some(({ evidence_id }) => evidence_id === id)) {
      return refuse(409, 'Somebody else has reviewed this address.');
    }
    settle([id]);
    return c.json({});
  });

  // Decided where all bulk decisions are; here they leave the queue.
  app.post('/operations/bulk/address-reviews', async (c, next) => {
    // Runs the handler that decides, which therefore has to be registered after this one.
    await next();
    if (!c.res.ok) return;
    // A body can be read only once, so a clone is read and the original still reaches the caller.
    // Only results marked ok leave the queue; the others wait on.
    const { results }: BulkDecisionResult = await c.res.clone().json();
    settle(results.filter(({ ok }) => ok).map(({ id }) => id));
  });
};
