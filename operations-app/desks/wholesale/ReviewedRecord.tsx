import type { ComponentProps, ReactNode } from 'react';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { ReviewAction, type ReviewDecision, type ReviewProps } from './ReviewAction';
import { ReviewButton } from './ReviewButton';

interface Props<Code> extends ReviewProps<Code> {
  /** Its version, or when it was last changed: with another one the review begins afresh. */
  state: string | number;
  /** What is reviewed, such as "account". */
  what: string;
  line: ComponentProps<typeof RecordLine>;
  /** Below the record, above its review. */
  children?: ReactNode;
}

/** A record of a list with its review. Without any decisions there is nothing to review. */
export const ReviewedRecord = <Code extends ReviewDecision>({
  state,
  what,
  line,
  children,
  ...decided
}: Props<Code>) => {
  const { of: review, id, decisions } = decided;
  const offered = decisions.length > 0;
  return (
    <ListEntry>
      <RecordLine
        {...line}
        actions={
          (offered || line.actions) && (
            <>
              {offered && <ReviewButton of={review} id={id} what={what} />}
              {line.actions}
            </>
          )
        }
      />
      {children}
      {offered && id === review.openId ? (
        <ReviewAction key={state} {...decided} />
      ) : (
        <Outcome of={review.decision} about={id} />
      )}
    </ListEntry>
  );
};
