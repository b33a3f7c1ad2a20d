import { useQuery } from '@tanstack/react-query';
import { LoadingSkeleton } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { refundPreview } from '../queries';
import { RefundDecision } from './RefundDecision';

/** What one refund will do, with the decision on it. */
export function RefundReview({ refundId }: { refundId: string }) {
  const read = useQuery(refundPreview(refundId));
  return (
    <DeskRead
      of={read}
      afterFailure="goes"
      compact
      errorTitle="Couldn't load refund preview"
      skeleton={<LoadingSkeleton rows={2} label="Loading refund preview" />}
    >
      {(refund) => <RefundDecision refund={refund} />}
    </DeskRead>
  );
}
