import { requestKey } from '@vemora/ui';

/** A key by which the service knows a transfer that is sent again; not every page may ask for a UUID. */
export const newKey = (): string => globalThis.crypto?.randomUUID?.() ?? requestKey(10);
