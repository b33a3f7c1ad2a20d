import { asSeen } from '../../../desk-kit/write/asSeen';
import { wholesaleCommission } from '../queries';

/** What every change of the commission has in common. */
export const COMMISSION_WRITE = { refresh: ['ops-wcomm'], refreshAlways: true } as const;

/** Whoever asks for a new rate, or confirms one, has seen which one it takes the place of. */
export const ratesInForce = asSeen(wholesaleCommission, ({ current, scheduled }) => ({
  current,
  scheduled,
}));
