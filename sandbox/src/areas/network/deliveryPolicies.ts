/*
 * Serves delivery settings and lets staff replace two of them: how long to wait for an unreachable
 * customer, and how rider phones report. A posted version passes the module check, then the range
 * check, and only then takes the place of the current one as a whole. The current versions live in
 * variables of the area, so a new call of it starts again from the defaults, and no earlier
 * version is kept. The volumetric weight divisor is a fixed answer that nothing here changes.
 */
import type {
  RiderTelemetryPolicy,
  UnreachablePolicy,
} from '../../../../operations-app/api/network/deliveryPolicies';
import { type Area, bodyOf } from '../../area';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

/**
 * Both ends are allowed values: 1 and 60 pass for waitMinutes, 0 and 61 do not.
 */
type Range = readonly [least: number, most: number];

const WAITING: Record<keyof UnreachablePolicy, Range> = {
  waitMinutes: [1, 60],
  minCallAttempts: [0, 10],
};
const REPORTING: Record<keyof RiderTelemetryPolicy, Range> = {
  movingSpeedThresholdKmh: [1, 60],
  movingIntervalSeconds: [20, 600],
  stationaryAfterSeconds: [30, 3600],
  stationaryIntervalSeconds: [20, 3600],
  maxEventBackdateMinutes: [1, 1440],
  maxClockDriftSeconds: [10, 3600],
  handoffGeofenceMeters: [50, 5000],
};

/** Refuses a version in which a number is missing or out of its range. */
function checked<Policy extends object>(
  sent: Partial<Policy>,
  ranges: Record<keyof Policy, Range>,
  mayBeNull?: keyof Policy,
): Policy {
  // The loop goes over the ranges and not over what was sent, so a field that was left out is
  // found as undefined and refused.
  for (const name of Object.keys(ranges) as (keyof Policy)[]) {
    const [least, most] = ranges[name];
    const value = sent[name];
    // Null passes for this one field alone. Leaving the field out is still refused.
    if (value === null && name === mayBeNull) continue;
    if (typeof value !== 'number' || value < least || value > most) {
      refuse(400, `${String(name)} must be between ${least} and ${most}.`);
    }
  }
  return sent as Policy;
}

/** What delivery partners and their phones are held to. */
export const deliveryPolicies: Area = (app) => {
  let waiting = { waitMinutes: 10, minCallAttempts: 3, policyId: null as string | null };
  let reporting: RiderTelemetryPolicy & { policyId: string | null } = {
    movingSpeedThresholdKmh: 5,
    movingIntervalSeconds: 30,
    stationaryAfterSeconds: 120,
    stationaryIntervalSeconds: 300,
    maxEventBackdateMinutes: 60,
    maxClockDriftSeconds: 120,
    handoffGeofenceMeters: 300,
    policyId: 'telemetry-policy-1',
  };

  app.get('/operations/volumetric-weight-policy', (c) => c.json({ current: { divisor: 5000 } }));

  app.get('/operations/unreachable-customer-policy', (c) => c.json({ current: waiting }));

  app.post('/operations/unreachable-customer-policy', async (c) => {
    moduleHoldersOnly(c.var.person, 'DISPATCH');
    const version = checked(await bodyOf<UnreachablePolicy>(c), WAITING);
    // The id comes after the spread, so a policyId in the request cannot replace the new one.
    waiting = { ...version, policyId: `waiting-policy-${Date.now()}` };
    return c.json({ current: waiting });
  });

  app.get('/operations/rider-telemetry-policy', (c) => c.json({ current: reporting }));

  app.post('/operations/rider-telemetry-policy', async (c) => {
    moduleHoldersOnly(c.var.person, 'DISPATCH');
    const sent = await bodyOf<RiderTelemetryPolicy>(c);
    const version = checked(sent, REPORTING, 'handoffGeofenceMeters');
    // This compares two fields that are each in range already. Moving 60 with stationary 45 is
    // refused, while 60 with 60 passes.
    if (version.stationaryIntervalSeconds < version.movingIntervalSeconds) {
      return refuse(400, 'A phone that stands still may not report more often than a moving one.');
    }
    reporting = { ...version, policyId: `telemetry-policy-${Date.now()}` };
    return c.json({ current: reporting });
  });
};
