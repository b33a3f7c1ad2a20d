import { serviceMinute } from '../../desk-kit/words';

type Moment = string | null | undefined;

/** An amount as the service wrote it. */
export const ugx = (amount: string | null | undefined): string => `UGX ${orDash(amount)}`;

/** A moment by the service's own clock, to the minute. */
export const minuteOf = (at: Moment): string => (at ? serviceMinute(at) : '-');

export const dayOf = (at: Moment): string => at?.slice(0, 10) || '-';

/** A value, or a dash where there is none. */
export const orDash = (value: string | number | null | undefined): string | number => value ?? '-';
