import type { RiderReleases } from '../../../api/dispatch/dispatch';
import { firstEight, joined } from '../../../desk-kit/words';

const counted = (counts: Record<string, number> | null | undefined): string =>
  Object.entries(counts ?? {})
    .map(([code, count]) => `${code} ${count}`)
    .join(', ');

export function riderWords(rider: RiderReleases['riders'][number]): string {
  const actors = counted(rider.byActor).toLowerCase();
  return joined(
    `Delivery Partner ${firstEight(rider.riderId)}: ${rider.total}`,
    actors && `by ${actors}`,
    counted(rider.byReason),
  );
}

export const merchantWords = ({
  merchantId,
  total,
  byReason,
}: RiderReleases['merchants'][number]): string =>
  joined(
    `Merchant ${firstEight(merchantId)} released delivery partners ${total}×`,
    counted(byReason),
  );
