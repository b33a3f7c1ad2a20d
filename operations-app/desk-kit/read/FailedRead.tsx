import { LoadError } from '@vemora/ui';

interface Props {
  of: {
    data?: unknown;
    isError: boolean;
    error: unknown;
    isFetching: boolean;
    fetchStatus: 'fetching' | 'paused' | 'idle';
    refetch: () => unknown;
  };
  title: string;
  compact?: boolean;
}

/** Says that something could not be read. Where an older answer stands below, it keeps to a line above it. */
export function FailedRead({ of, title, compact = of.data !== undefined }: Props) {
  // A first read that waits for a connection may wait for ever.
  const neverCame = of.data === undefined && of.fetchStatus === 'paused';
  if (!of.isError && !neverCame) return null;
  return (
    <LoadError
      title={title}
      error={of.error}
      compact={compact}
      onRetry={() => of.refetch()}
      retrying={of.isFetching}
    />
  );
}
