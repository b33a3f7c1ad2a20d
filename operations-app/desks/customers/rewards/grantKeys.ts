import { requestKey } from '@vemora/ui';
import type { RewardGrant } from '../../../api/customers/rewards';

/**
 * One key for all tries of one grant, so that the service gives its points once. Another customer, kind,
 * reason or number of points is another grant; and so is the same one again after it went through.
 */
export function createGrantKeys() {
  const keys = new Map<string, string>();
  const nameOf = ({ customerId, kind, points, reason }: RewardGrant) =>
    JSON.stringify([customerId, kind, points, reason]);
  return {
    keyFor: (grant: RewardGrant): string => {
      const key = keys.get(nameOf(grant)) ?? `g-${requestKey()}`;
      keys.set(nameOf(grant), key);
      return key;
    },
    wentThrough: (grant: RewardGrant) => keys.delete(nameOf(grant)),
  };
}
