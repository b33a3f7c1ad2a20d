import type { RiderReleases as Counts } from '../../../operations-app/api/dispatch/dispatch';
import type { DeliveryPartnerId, MerchantId } from '../data/marketplace';

interface Release {
  riderId: string;
  actor: string;
  reason: string;
  merchantId?: MerchantId;
}

const times = (
  count: number,
  riderId: DeliveryPartnerId,
  actor: string,
  reason: string,
  merchantId?: MerchantId,
): Release[] => Array.from({ length: count }, () => ({ riderId, actor, reason, merchantId }));

const RELEASES: Release[] = [
  ...times(3, 'rider-12', 'RIDER', 'VEHICLE_PROBLEM'),
  ...times(1, 'rider-12', 'OPERATOR', 'REBALANCING'),
  ...times(2, 'rider-2', 'MERCHANT', 'TOO_LATE', 'merchant-4'),
  ...times(1, 'rider-2', 'OPERATOR', 'RIDER_UNRESPONSIVE'),
  ...times(1, 'rider-8', 'MERCHANT', 'WRONG_VEHICLE', 'merchant-3'),
];

const count = (codes: string[]): Record<string, number> => {
  const counts: Record<string, number> = {};
  for (const code of codes) counts[code] = (counts[code] ?? 0) + 1;
  return counts;
};

const most = (one: { total: number }, other: { total: number }) => other.total - one.total;

/** Who was taken off deliveries before the pickup, by whom and why. */
export class RiderReleases {
  #all = [...RELEASES];

  note(release: Release) {
    this.#all.push(release);
  }

  counts(): Counts {
    const by = <Key extends 'riderId' | 'merchantId'>(key: Key) =>
      [...new Set(this.#all.flatMap((one) => one[key] ?? []))].map((id) => {
        const own = this.#all.filter((one) => one[key] === id);
        return {
          id,
          total: own.length,
          byActor: count(own.map(({ actor }) => actor)),
          byReason: count(own.map(({ reason }) => reason)),
        };
      });
    return {
      riders: by('riderId')
        .map(({ id, ...counts }) => ({ riderId: id, ...counts }))
        .sort(most),
      merchants: by('merchantId')
        .map(({ id, total, byReason }) => ({ merchantId: id, total, byReason }))
        .sort(most),
    };
  }
}
