import { withDeadline } from '@vemora/ui';

/** Device storage can hang; nobody should wait for it before an empty screen for long. */
export const withStorageDeadline = <Result>(
  operation: Promise<Result>,
  deadlineMs = 12_000,
): Promise<Result> => withDeadline(operation, deadlineMs, 'Account storage unavailable');
