import { InlineAlert, LoadError, LoadingSkeleton } from '@vemora/ui';
import type { ReactNode } from 'react';
import { errText } from '../../desk-kit/write/failureWords';

interface Props<Data> {
  of: {
    data?: Data;
    isError: boolean;
    error: unknown;
    fetchStatus: 'fetching' | 'paused' | 'idle';
    refetch: () => unknown;
  };
  /** Said when the read fails and the service gives no reason. */
  refusal: string;
  /** Rows of the placeholder that is shown until the first answer; none by default. */
  skeletonRows?: number;
  children: (data: Data) => ReactNode;
}

/** Something that only Operations administrators may read: for others the refusal stands in its place. */
export function AdministratorRead<Data>({
  of: { data, isError, error, fetchStatus, refetch },
  refusal,
  skeletonRows = 0,
  children,
}: Props<Data>) {
  if (isError) return <InlineAlert tone="alert">{errText(error, refusal)}</InlineAlert>;
  if (data !== undefined) return children(data);
  // Without a connection nobody knows yet whether the worker may read it.
  if (fetchStatus === 'paused') return <LoadError compact onRetry={() => refetch()} />;
  return skeletonRows > 0 ? <LoadingSkeleton rows={skeletonRows} /> : null;
}
