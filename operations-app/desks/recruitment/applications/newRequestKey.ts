import { requestKey } from '@vemora/ui';

/** Names one message to a candidate, so that the service sends a repeated one only once. */
export const newRequestKey = (): string => requestKey(10);
