import { SearchField, Stack, ThemedText } from '@vemora/ui';
import { setRelationshipSuspension } from '../../../api/wholesale/wholesaleTraders';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { tradeRelationships } from '../queries';
import { ReviewedRecord } from '../ReviewedRecord';
import { useRecordReview } from '../useRecordReview';
import { canReviewRelationship, matchesWholesale } from '../wholesaleAccess';
import { tradeWords } from '../wholesaleWords';

const MOST_RELATIONSHIPS = 300;

/** Who buys from whom. Operations can stop the trade between two businesses. */
export function Relationships({ mayDecide }: { mayDecide: boolean }) {
  const { search } = useQueue(usePlace('Wholesale'), { least: 1 });
  const list = useRead(tradeRelationships);
  const review = useRecordReview({
    list,
    read: tradeRelationships,
    idOf: (relationship) => relationship.relationship_id,
    nameOf: ({ wholesaler, buyer }) => `${wholesaler} / ${buyer}`,
    see: (relationship) => relationship.updated_at,
    send: ({ id, ...body }: { id: string } & Parameters<typeof setRelationshipSuspension>[1]) =>
      setRelationshipSuspension(id, body),
    done: (_, { suspended }) =>
      suspended ? 'The trade between them is stopped.' : 'They may trade again.',
    refresh: 'ops-wrel',
  });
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
      <Outcome of={review.elsewhere} />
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
              told={review.told}
            >
              {({ suspended_by_operations: suspended, ...one }) => (
                <ReviewedRecord
                  of={review}
                  id={one.relationship_id}
                  state={one.updated_at}
                  what="relationship"
                  name={`${one.wholesaler} / ${one.buyer}`}
                  decisions={
                    mayDecide && canReviewRelationship(one.status, suspended)
                      ? [suspended ? 'RESTORE' : 'SUSPEND']
                      : []
                  }
                  needsReason={(decision) => decision === 'SUSPEND'}
                  decide={(decision, reason) => ({
                    id: one.relationship_id,
                    suspended: decision === 'SUSPEND',
                    reason,
                    expected_updated_at: one.updated_at,
                  })}
                  title={tradeWords(one.wholesaler, one.buyer)}
                  lines={[
                    `${lowerCode(one.status)} · ${one.negotiated_prices} negotiated price(s) · ${one.purchase_orders} purchase order(s)`,
                  ]}
                />
              )}
            </RecordList>
            {!relationships.length && <ThemedText>No business relationships here.</ThemedText>}
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}
