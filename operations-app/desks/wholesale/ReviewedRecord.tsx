import { Stack } from '@vemora/ui';
import type { ComponentProps, ReactNode } from 'react';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { ReviewAction } from './ReviewAction';
import { ReviewButton } from './ReviewButton';
import type { RecordReview } from './useRecordReview';

type Decisions = ComponentProps<typeof ReviewAction>['decisions'];

interface Props<Code, Decision> extends Omit<ComponentProps<typeof RecordLine>, 'children'> {
  of: RecordReview<Decision>;
  id: string;
  /** Its version, or when it was last changed: with another one the review begins afresh. */
  state: string | number;
  /** What is reviewed, such as "account". */
  what: string;
  name: string;
  /** Without any there is nothing to review. */
  decisions: readonly Code[];
  needsReason: (decision: Code) => boolean;
  decide: (decision: Code, reason: string) => Decision;
  /** Below the record, above its review. */
  children?: ReactNode;
}

/** A record of a list with its review. */
export function ReviewedRecord<Code extends Decisions[number], Decision>({
  of: review,
  id,
  state,
  what,
  name,
  decisions,
  needsReason,
  decide,
  actions,
  children,
  ...record
}: Props<Code, Decision>) {
  const offered = decisions.length > 0;
  return (
    <ListEntry>
      <RecordLine
        {...record}
        actions={
          (offered || actions) && (
            <>
              {offered && <ReviewButton of={review} id={id} what={what} />}
              {actions}
            </>
          )
        }
      />
      {children}
      {id === review.openId && (
        <Stack gap={3}>
          {offered && (
            <ReviewAction
              key={state}
              name={name}
              decisions={decisions}
              needsReason={needsReason}
              busy={review.held}
              onDecide={(decision, reason) =>
                review.decide(decide(decision, reason.trimmed), reason, reason.typed)
              }
            />
          )}
          <Outcome of={review} />
        </Stack>
      )}
    </ListEntry>
  );
}
