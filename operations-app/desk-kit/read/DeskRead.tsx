import { InlineAlert, LoadError, QueryState, type QueryStateProps, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import { ApiError } from '../../core/client';
import { errText } from '../write/failureWords';

interface Props<Data> extends Omit<QueryStateProps<Data>, 'query'> {
  of: QueryStateProps<Data>['query'];
  /**
   * What becomes of the last answer when a later read fails: it stays under a line that says so; it
   * goes; or it stays while the connection is bad, but gives way when the service refuses. What somebody
   * decides on within seconds goes also while a later read only waits for a connection.
   */
  afterFailure?: 'stays' | 'goes' | 'goes when refused' | 'goes, also offline';
  /** What becomes of the last answer while a later read runs, or waits for a connection. */
  whileReading?: 'stays' | 'goes';
  /** Said during the first read, where a skeleton would be too much. */
  loading?: string;
  /** Said in place of the answer while a read waits for a connection. */
  offline?: string;
  /** Heads the line above an answer that stays after a failure. */
  staleTitle?: string;
  /** What is said in place of the answer to a refusal, by its status. */
  refusals?: Readonly<Record<number, string>>;
  /**
   * For what only some may read: a failure is one plain alert, without another try. It has the
   * service's words, else these.
   */
  refusal?: string;
}

/**
 * Draws one read of a desk: being read, failed, empty, content. Whatever somebody has typed into the
 * content is there again when a later read succeeds. A form that must stay in sight meanwhile, or
 * while the answer is empty, stands above the read and not in it.
 */
export function DeskRead<Data>({
  of,
  afterFailure = 'stays',
  whileReading = 'stays',
  offline,
  staleTitle,
  refusals = {},
  refusal,
  loading,
  ...others
}: Props<Data>) {
  const states = loading
    ? { ...others, skeleton: <ThemedText tone="muted">{loading}</ThemedText> }
    : others;
  const status = of.error instanceof ApiError ? of.error.status : 0;
  const refused = status >= 400 && status < 500;
  const goesOffline = afterFailure === 'goes, also offline';
  const goes =
    afterFailure === 'goes' || goesOffline || (afterFailure === 'goes when refused' && refused);
  const failed = of.isError && (goes || of.data === undefined);
  const readAgain = whileReading === 'goes' && of.data !== undefined && !of.isError;
  const reading = readAgain && of.isFetching;
  const paused = of.fetchStatus === 'paused';
  const waits = paused && of.data !== undefined;
  const offlineNow = paused && offline;
  const hidden = failed || reading || !!offlineNow || (waits && (readAgain || goesOffline));
  const stale = of.isError && !failed;
  const alert =
    offlineNow || (failed && (refusals[status] ?? (refusal && errText(of.error, refusal))));
  return (
    <>
      {hidden &&
        (alert ? (
          <InlineAlert tone="alert" testID={states.testID && `${states.testID}-refusal`}>
            {alert}
          </InlineAlert>
        ) : (
          <QueryState {...states} query={{ ...of, data: undefined, isLoading: reading }} />
        ))}
      {stale && staleTitle && (
        <LoadError
          compact
          title={staleTitle}
          error={of.error}
          onRetry={() => of.refetch()}
          retrying={of.isFetching}
        />
      )}
      {/* Only out of sight: a form in there keeps what was typed. */}
      <View style={{ display: hidden ? 'none' : 'contents' }}>
        <QueryState {...states} query={{ ...of, isError: stale && !staleTitle }} />
      </View>
    </>
  );
}
