import { InlineAlert, QueryState, type QueryStateProps } from '@vemora/ui';
import { View } from 'react-native';
import { ApiError } from '../../core/client';

interface Props<Data> extends Omit<QueryStateProps<Data>, 'query'> {
  of: QueryStateProps<Data>['query'];
  /**
   * What becomes of the last answer when a later read fails: it stays under a line that says so; it
   * goes; or it stays while the connection is bad, but gives way when the service refuses.
   */
  afterFailure?: 'stays' | 'goes' | 'goes when refused';
  /** What is said in place of the answer to a refusal, by its status. */
  refusals?: Readonly<Record<number, string>>;
}

/**
 * Draws the states of one read of a desk: being read, failed, empty, content. Whatever somebody has
 * typed into the content is there again when a later read succeeds.
 */
export function DeskRead<Data>({
  of,
  afterFailure = 'stays',
  refusals = {},
  ...states
}: Props<Data>) {
  const status = of.error instanceof ApiError ? of.error.status : 0;
  const refused = status >= 400 && status < 500;
  const goes = afterFailure === 'goes' || (afterFailure === 'goes when refused' && refused);
  const failed = of.isError && (goes || of.data === undefined);
  const refusal = refusals[status];
  return (
    <>
      {failed &&
        (refusal ? (
          <InlineAlert tone="alert" testID={states.testID && `${states.testID}-refusal`}>
            {refusal}
          </InlineAlert>
        ) : (
          <QueryState {...states} query={{ ...of, data: undefined }} />
        ))}
      {/* Only out of sight: a form in there keeps what was typed. */}
      <View style={{ display: failed ? 'none' : 'contents' }}>
        <QueryState {...states} query={{ ...of, isError: of.isError && !failed }} />
      </View>
    </>
  );
}
