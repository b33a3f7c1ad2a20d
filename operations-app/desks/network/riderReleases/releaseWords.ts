import type { RiderReleases } from '../../../api/dispatch/dispatch';
import { firstEight, joined } from '../../../desk-kit/words';

const counted = (counts: Record<string, number>): string =>
  Object.entries(counts)
    .map(([code, count]) => `${code} ${count}`)
    .join(', ');

const lowerCase = (counts: Record<string, number>) =>
  Object.fromEntries(Object.entries(counts).map(([code, count]) => [code.toLowerCase(), count]));

export const riderWords = ({
  riderId,
  total,
  byActor,
  byReason,
}: RiderReleases['riders'][number]): string =>
  joined(
    `Delivery Partner ${firstEight(riderId)}: ${total}`,
    `by ${counted(lowerCase(byActor))}`,
    counted(byReason),
  );

export const merchantWords = ({
  merchantId,
  total,
  byReason,
}: RiderReleases['merchants'][number]): string =>
  joined(
    `Merchant ${firstEight(merchantId)} released delivery partners ${total}×`,
    counted(byReason),
  );
