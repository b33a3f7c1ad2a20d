import { SearchField, Stack } from '@vemora/ui';
import { setRelationshipSuspension } from '../../../api/wholesale/wholesaleTraders';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { tradeRelationships } from '../queries';
import { ReviewedRecord } from '../ReviewedRecord';
import { useOpenReview } from '../useOpenReview';
import { canReviewRelationship, matchesWholesale } from '../wholesaleAccess';
import { tradeWords } from '../wholesaleWords';

const MOST_RELATIONSHIPS = 300;

const nameOf = ({ wholesaler, buyer }: { wholesaler: string; buyer: string }) =>
  `${wholesaler} / ${buyer}`;

/** Who buys from whom. Operations can stop the trade between two businesses. */
export function Relationships({ mayDecide }: { mayDecide: boolean }) {
  const { search } = useQueue(usePlace('Wholesale'), { least: 1 });
  const list = useRead(tradeRelationships);
  const review = useOpenReview(list, 'ops-wrel');
  const look = (text: string) => {
    review.close();
    search.change(text);
  };
  return (
    <Stack gap={3}>
      <SearchField
        label="Find business on this list"
        value={search.text}
        onChangeText={look}
        onSubmit={search.submit}
      />
      <DeskRead of={list} loading="Loading relationships…">
        {(relationships) => (
          <Stack gap={3}>
            {relationships.length === MOST_RELATIONSHIPS && (
              <Note>Showing the latest 300 relationships.</Note>
            )}
            <RecordList
              of={relationships.filter(({ wholesaler, buyer }) =>
                matchesWholesale(search.text, wholesaler, buyer),
              )}
              rowKey="relationship_id"
              nameOf={nameOf}
            >
              {({ suspended_by_operations: suspended, relationship_id: id, ...one }) => (
                <ReviewedRecord
                  of={review}
                  id={id}
                  state={one.updated_at}
                  what="relationship"
                  line={{
                    title: tradeWords(one.wholesaler, one.buyer),
                    lines: [
                      `${lowerCode(one.status)} · ${one.negotiated_prices} negotiated price(s) · ${one.purchase_orders} purchase order(s)`,
                    ],
                  }}
                  name={nameOf(one)}
                  decisions={
                    mayDecide && canReviewRelationship(one.status, suspended)
                      ? [suspended ? 'RESTORE' : 'SUSPEND']
                      : []
                  }
                  needsReason={(decision) => decision === 'SUSPEND'}
                  restsOn={asSeen(
                    tradeRelationships,
                    (now) => now.find(({ relationship_id }) => relationship_id === id)?.updated_at,
                  )}
                  send={(decision, reason) =>
                    setRelationshipSuspension(id, {
                      suspended: decision === 'SUSPEND',
                      reason,
                      expected_updated_at: one.updated_at,
                    })
                  }
                  done={(decision) =>
                    decision === 'SUSPEND'
                      ? 'The trade between them is stopped.'
                      : 'They may trade again.'
                  }
                />
              )}
            </RecordList>
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}
