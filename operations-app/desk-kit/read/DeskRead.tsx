import { InlineAlert, QueryState, type QueryStateProps } from '@vemora/ui';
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

/** Draws the states of one read of a desk: being read, failed, empty, content. */
export function DeskRead<Data>({
  of,
  afterFailure = 'stays',
  refusals = {},
  ...states
}: Props<Data>) {
  const status = of.isError && of.error instanceof ApiError ? of.error.status : 0;
  const refused = status >= 400 && status < 500;
  const goes = of.isError && (afterFailure === 'goes' || (afterFailure !== 'stays' && refused));
  const data = goes ? undefined : of.data;
  const refusal = refusals[status];
  if (refusal && data === undefined) {
    return (
      <InlineAlert tone="alert" testID={states.testID && `${states.testID}-refusal`}>
        {refusal}
      </InlineAlert>
    );
  }
  return <QueryState {...states} query={{ ...of, data }} />;
}
