import { LoadingSkeleton } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { refundPreview } from '../queries';
import { RefundDecision } from './RefundDecision';

/** What one refund will do, with the decision on it. */
export function RefundReview({ refundId }: { refundId: string }) {
  const read = useRead(refundPreview(refundId));
  return (
    <DeskRead
      of={read}
      compact
      errorTitle="Couldn't load refund preview"
      skeleton={<LoadingSkeleton rows={2} label="Loading refund preview" />}
    >
      {(refund) => <RefundDecision refund={refund} />}
    </DeskRead>
  );
}
