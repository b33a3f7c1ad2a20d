import { QueryState, type QueryStateProps, type ReadState } from '@vemora/ui';
import type { ReactNode } from 'react';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { Denied } from './Denied';

interface Props<Data>
  extends Pick<QueryStateProps<Data>, 'skeleton' | 'skeletonRows' | 'empty' | 'isEmpty'> {
  of: ReadState<Data>;
  /** What it reads, as in "this vacancy". */
  what: string;
  children: (data: Data) => ReactNode;
}

/**
 * Draws a read of recruitment. Access can be taken away at any time, so nothing stays in sight after a
 * failure; what somebody typed is there again once a later read succeeds.
 */
export function RecruitmentRead<Data>({ of, what, children, ...states }: Props<Data>) {
  return (
    <>
      {of.isError && <Denied of={of} what={what} />}
      <KeptWhileHidden shown={!of.isError}>
        <QueryState {...states} query={{ ...of, isError: false }}>
          {children}
        </QueryState>
      </KeptWhileHidden>
    </>
  );
}
