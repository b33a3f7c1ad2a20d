import type { ReactElement, ReactNode } from 'react';
import { EmptyState, type EmptyStateProps } from './EmptyState';
import { LoadError } from './LoadError';
import { LoadingSkeleton, type SkeletonShape } from './LoadingSkeleton';
import { PartBoundary } from './PartBoundary';

/** What is looked at of a cached read; a query of the server-state cache fits as it is. */
export interface ReadState<Data> {
  /** The last answer, absent until one arrived. */
  data?: Data;
  /** The first read is running. */
  isLoading?: boolean;
  /** No answer yet. */
  isPending: boolean;
  isError: boolean;
  error: unknown;
  /** A read is running, the first or a later one. */
  isFetching: boolean;
  /** "paused" while a read waits for a connection. */
  fetchStatus?: 'fetching' | 'paused' | 'idle';
  refetch: () => unknown;
}

export interface QueryStateProps<Data> {
  query: ReadState<Data>;
  children: (data: Data) => ReactNode;
  /** The shape shown during the first read, or an element to show instead. */
  skeleton?: SkeletonShape | ReactElement;
  skeletonRows?: number;
  /** By default a list without entries is empty. */
  isEmpty?: (data: Data) => boolean;
  /** Shown for empty data; without it `children` draws that too. */
  empty?: EmptyStateProps;
  errorTitle?: string;
  compact?: boolean;
  testID?: string;
}

const isEmptyList = (data: unknown) => Array.isArray(data) && data.length === 0;

type ContentProps<Data> = Pick<QueryStateProps<Data>, 'children' | 'empty' | 'compact'> & {
  of: Data;
  isEmpty: (data: Data) => boolean;
};

/** A component of its own, so that what fails in here is caught around it. */
const Content = <Data,>({ of, isEmpty, empty, compact, children }: ContentProps<Data>) =>
  empty && isEmpty(of) ? <EmptyState compact={compact} {...empty} /> : children(of);

/** Draws the states of one read: being read, failed, empty, content. */
export function QueryState<Data>({
  query,
  children,
  skeleton = 'list',
  compact = false,
  skeletonRows = compact ? 2 : 4,
  isEmpty = isEmptyList,
  empty,
  errorTitle,
  testID,
}: QueryStateProps<Data>) {
  const { data, isError } = query;
  const failure = {
    error: query.error,
    onRetry: () => void query.refetch(),
    retrying: query.isFetching,
    testID: testID && `${testID}-error`,
  };

  if (data === undefined) {
    // A read that waits for a connection may wait for ever: that is a failure to its reader.
    const waitsForConnection = query.fetchStatus === 'paused';
    if (!waitsForConnection && (query.isLoading ?? query.isPending)) {
      if (typeof skeleton !== 'string') return skeleton;
      return <LoadingSkeleton shape={skeleton} rows={skeletonRows} />;
    }
    if (!waitsForConnection && !isError) return null;
    return <LoadError {...failure} title={errorTitle} compact={compact} />;
  }

  return (
    <>
      {isError && (
        <LoadError {...failure} compact title="Couldn't refresh — showing saved information" />
      )}
      <PartBoundary resetKey={data} onRetry={failure.onRetry}>
        <Content of={data} isEmpty={isEmpty} empty={empty} compact={compact}>
          {children}
        </Content>
      </PartBoundary>
    </>
  );
}
