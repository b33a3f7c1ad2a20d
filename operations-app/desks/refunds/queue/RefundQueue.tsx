import { InlineAlert, SearchField, Stack } from '@vemora/ui';
import { View } from 'react-native';
import type { RefundQueueItem } from '../../../api/refunds/refunds';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { refundQueue } from '../queries';
import { RefundRow } from './RefundRow';
import { actionOf } from './refundActions';
import { refundName } from './refundWords';
import { useRefundDecision } from './useRefundDecision';

/** The service sends no more. */
const MOST_ROWS = 200;

/** Out of sight, in their room: without it a page would lose the place to which a worker had scrolled. */
const AWAY = { opacity: 0, pointerEvents: 'none' } as const;

/** The refunds that wait for Finance. */
export function RefundQueue() {
  const read = useRead(refundQueue);
  const { search } = useQueue(usePlace('Refunds'), { least: 1 });
  const { decision, reason } = useRefundDecision();
  const { opened } = decision;
  const isFound = (refund: RefundQueueItem) =>
    matchesResolutionSearch(
      search.text,
      refund.order_number,
      refund.order_id,
      refund.requester_name,
      refund.refund_id,
    );
  const isListed = read.data?.some(({ refund_id }) => refund_id === decision.outcome?.about);
  const asksWhy = opened && actionOf(opened.choice.action).asksWhy;
  return (
    <Stack gap={3}>
      {/* Once its row has gone. */}
      {!isListed && <Outcome of={decision} />}
      <SearchField
        label="Find order or customer in this list"
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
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
                  <ListEntry>
                    {/* Nobody decides on what is being read again. */}
                    <View style={read.isFetching && AWAY} aria-hidden={read.isFetching}>
                      <RefundRow
                        refund={refund}
                        busy={decision.busy || read.isFetching}
                        onDecide={(action) => {
                          reason.clear();
                          decision.open({ refund, action });
                        }}
                      />
                    </View>
                    <Outcome of={decision} about={refund.refund_id} />
                  </ListEntry>
                )}
              </RecordList>
            </Stack>
          )}
        </DeskRead>
      )}
      <DecisionDialog
        of={decision}
        words={({ refund, action }) => ({
          ...actionOf(action).words(refund),
          about: refundName(refund),
        })}
        reason={asksWhy ? reason : undefined}
      />
    </Stack>
  );
}
