import { formatDateTime } from '@vemora/ui';

/** Whether the support team has been called in. */
export const supportWords = (alertedAt: string | null | undefined): string =>
  `Support ${alertedAt ? formatDateTime(alertedAt) : 'not yet'}`;
