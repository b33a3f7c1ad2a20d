import { InlineAlert, LoadingSkeleton, QueryState, Stack, ThemedText, useRetry } from '@vemora/ui';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { formatAge } from '../../../desk-kit/words';
import { readFailure } from './failureWords';

interface Props<Data> {
  of: {
    data?: Data;
    error: unknown;
    isError: boolean;
    isFetching: boolean;
    fetchStatus: 'fetching' | 'paused' | 'idle';
    dataUpdatedAt: number;
    refetch: () => unknown;
  };
  children: (data: Data) => ReactNode;
}

const HALF_A_MINUTE = 30_000;

function LastUpdated({ at }: { at: number }) {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), HALF_A_MINUTE);
    return () => clearInterval(timer);
  }, []);
  return (
    <ThemedText variant="caption" tone="muted">
      {`Last updated ${formatAge(now - at)} ago`}
    </ThemedText>
  );
}

/**
 * Draws one read of the money desks. Nobody decides on old figures, so the last answer is out of sight
 * after a failure. Dialogs stand outside.
 */
export function Status<Data>({ of, children }: Props<Data>) {
  const { data, error, isError } = of;
  const { retry, trying } = useRetry(of.refetch, of.isFetching);
  // A read waits for a connection after its first try found none.
  const failed = isError || of.fetchStatus === 'paused';
  return (
    <>
      {failed && (
        <InlineAlert tone="alert" action={{ label: 'Retry', loading: trying, onPress: retry }}>
          {readFailure(error)}
        </InlineAlert>
      )}
      {!failed && data === undefined && <LoadingSkeleton shape="list" rows={4} />}
      {data !== undefined && (
        <View style={{ display: failed ? 'none' : 'contents' }}>
          <Stack gap={3}>
            <LastUpdated at={of.dataUpdatedAt} />
            <QueryState query={{ ...of, isPending: false, isError: false }}>{children}</QueryState>
          </Stack>
        </View>
      )}
    </>
  );
}
