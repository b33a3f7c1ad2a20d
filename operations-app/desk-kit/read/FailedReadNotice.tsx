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
  /** By default a line where an older answer stands, and a block where there is none. */
  compact?: boolean;
}

/**
 * Only says that a read failed, and nothing while it didn't: for choices, searches and figures that are
 * drawn elsewhere and work without it. `DeskRead` draws a whole read.
 */
export function FailedReadNotice({ of, title, compact = of.data !== undefined }: Props) {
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
