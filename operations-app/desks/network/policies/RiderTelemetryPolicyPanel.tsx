import { useQuery } from '@tanstack/react-query';
import {
  type RiderTelemetryPolicy,
  setRiderTelemetryPolicy,
} from '../../../api/network/deliveryPolicies';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { riderTelemetryPolicy } from '../queries';
import { PolicyVersionCard } from './PolicyVersionCard';

const FIELDS: Record<keyof RiderTelemetryPolicy, string> = {
  movingSpeedThresholdKmh: 'Moving above (km/h, 1-60)',
  movingIntervalSeconds: 'Report every, while moving (seconds, 20-600)',
  stationaryAfterSeconds: 'Stationary after (seconds below threshold, 30-3600)',
  stationaryIntervalSeconds: 'Report every, while stationary (seconds, >= moving, max 3600)',
  maxEventBackdateMinutes: 'Accept device event times up to (minutes old, 1-1440)',
  maxClockDriftSeconds: 'Refuse a phone clock off by more than (seconds, 10-3600)',
  handoffGeofenceMeters:
    'Handoff must be within (metres of the drop-off pin, 50-5000; 0 = no check)',
};

const policyWords = (policy: RiderTelemetryPolicy) =>
  [
    `moving above ${policy.movingSpeedThresholdKmh} km/h every ${policy.movingIntervalSeconds} s`,
    `stationary after ${policy.stationaryAfterSeconds} s, then every ${policy.stationaryIntervalSeconds} s`,
    `device event times up to ${policy.maxEventBackdateMinutes} min old`,
    `phone clock within ${policy.maxClockDriftSeconds} s`,
    `handoff geofence ${policy.handoffGeofenceMeters ? `${policy.handoffGeofenceMeters} m` : 'off'}`,
  ].join('; ');

/** How often the phones of delivery partners report where they are, and what is believed of it. */
export function RiderTelemetryPolicyPanel() {
  const read = useQuery(riderTelemetryPolicy);
  const current = currentAnswer(read)?.current;
  return (
    <PolicyVersionCard
      title="Delivery Partner location reporting"
      read={read}
      current={current && policyWords(current)}
      isDefault={!current?.policyId}
      fields={FIELDS}
      save={(numbers, still) =>
        setRiderTelemetryPolicy(
          { ...numbers, handoffGeofenceMeters: numbers.handoffGeofenceMeters || null },
          still,
        )
      }
      restsOn={asSeen(riderTelemetryPolicy, (answer) => answer.current)}
      refresh="rider-telemetry-policy"
    />
  );
}
