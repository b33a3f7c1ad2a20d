import { InlineAlert, LoadError, QueryState, type QueryStateProps, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import { ApiError } from '../../core/client';
import { PartOfScreen } from '../layout/inSight';
import { errText } from '../outcome/failureWords';
import { OLD_ANSWERS, type OldAnswer } from './useRead';

interface Props<Data> extends Omit<QueryStateProps<Data>, 'query'> {
  /** From `useRead`. */
  of: QueryStateProps<Data>['query'] & { oldAnswer: OldAnswer | undefined };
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
  const goes = (when: OldAnswer) =>
    OLD_ANSWERS.indexOf(of.oldAnswer ?? 'stays') >= OLD_ANSWERS.indexOf(when);
  const known = of.data !== undefined;
  const failed =
    of.isError && (!known || goes('goes when failed') || (refused && goes('goes when refused')));
  const reading = known && !of.isError && of.isFetching && goes('goes when read again');
  const paused = of.fetchStatus === 'paused';
  const waits = paused && known && goes('goes when offline');
  const offlineNow = paused && offline;
  const hidden = failed || reading || waits || !!offlineNow;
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
        {/* What a write in there came to is told elsewhere, unless it is back in a moment. */}
        <PartOfScreen shown={!hidden || reading}>
          <QueryState {...states} query={{ ...of, isError: stale && !staleTitle }} />
        </PartOfScreen>
      </View>
    </>
  );
}
