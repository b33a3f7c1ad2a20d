import { InlineAlert, SearchField, Stack } from '@vemora/ui';
import { useState } from 'react';
import type { RefundQueueItem } from '../../../api/refunds/refunds';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useRead } from '../../../desk-kit/read/useRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { refundQueue } from '../queries';
import { RefundRow } from './RefundRow';
import { actionOf } from './refundActions';
import { useRefundDecision } from './useRefundDecision';

/** The service sends no more. */
const MOST_ROWS = 200;

/** The refunds that wait for Finance. */
export function RefundQueue() {
  const read = useRead(refundQueue);
  const [search, setSearch] = useState('');
  const { decision, reason, decide } = useRefundDecision();
  const { opened } = decision;
  const isFound = (refund: RefundQueueItem) =>
    matchesResolutionSearch(
      search,
      refund.order_number,
      refund.order_id,
      refund.requester_name,
      refund.refund_id,
    );
  const asksWhy = opened && actionOf(opened.choice.action).asksWhy;
  return (
    <Stack gap={3}>
      <Outcome of={decision} />
      <SearchField
        label="Find order or customer in this list"
        value={search}
        onChangeText={setSearch}
      />
      {read.fetchStatus === 'paused' ? (
        <InlineAlert tone="warning">Connect to the internet to review refunds.</InlineAlert>
      ) : (
        <DeskRead
          of={read}
          compact
          errorTitle="Could not load refund requests"
          empty={{ icon: 'receipt', title: 'No refund requests are waiting.' }}
        >
          {(refunds) => (
            <Stack gap={3}>
              {refunds.length >= MOST_ROWS && (
                <InlineAlert>
                  Showing up to 200 waiting refunds. This search covers the displayed list.
                </InlineAlert>
              )}
              <RecordList
                of={refunds.filter(isFound)}
                rowKey="refund_id"
                empty={{ icon: 'search', title: 'No request matches your search' }}
              >
                {(refund) => (
                  <RefundRow
                    refund={refund}
                    busy={decision.busy}
                    onDecide={(action) => decide(refund, action)}
                  />
                )}
              </RecordList>
            </Stack>
          )}
        </DeskRead>
      )}
      <DecisionDialog
        of={decision}
        words={({ refund, action }) => actionOf(action).words(refund)}
        reason={asksWhy ? reason : undefined}
        onDone={reason.clear}
      />
    </Stack>
  );
}
