import { Button, formatDateTime, Row, Section, SendOnEnter, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { type AddressReview, resolveAddressReview } from '../../api/addresses/addresses';
import type { StillSo } from '../../api/request';
import { BulkBar, type BulkDecisionAction } from '../../desk-kit/bulk/BulkBar';
import { SelectBox } from '../../desk-kit/bulk/SelectBox';
import { useSelection } from '../../desk-kit/bulk/useSelection';
import { useForm } from '../../desk-kit/form/useForm';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined, orDash } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { type Sending, useWrite, type Write } from '../../desk-kit/write/useWrite';
import { addressReviews } from './queries';

const MARK_REVIEWED: BulkDecisionAction = {
  key: 'RESOLVE',
  label: 'Mark reviewed',
  serverAction: 'RESOLVE',
  inputKey: 'note',
};

interface Mark {
  id: string;
  note: string;
}

const sameReview = asSeen(addressReviews, (queue, { id }: Mark) =>
  queue.find(({ evidence_id }) => evidence_id === id),
);

const sameReviews = asSeen(addressReviews, (queue, ids: readonly string[]) =>
  queue.filter(({ evidence_id }) => ids.includes(evidence_id)),
);

/** Addresses whose last delivery happened too far from their pin. */
export function ReviewQueue() {
  const reviews = useRead(addressReviews);
  const selection = useSelection();
  const mark = useWrite({
    done: 'The address is marked as reviewed.',
    restsOn: sameReview,
    send: ({ id, note }: Mark, { still }: Sending<StillSo>) =>
      resolveAddressReview(id, note, still),
    failed: 'Could not save.',
    refresh: ['address-reviews'],
    // Mostly it was refused because somebody else has marked it.
    refreshAlways: true,
  });
  return (
    <Section title="Addresses to review">
      <BulkBar
        queue="address-reviews"
        among={reviews.data?.map(({ evidence_id }) => evidence_id) ?? []}
        selection={selection}
        actions={[MARK_REVIEWED]}
        restsOn={sameReviews}
        onDone={() => reviews.refetch()}
      />
      <DeskRead of={reviews} compact errorTitle="Couldn't load the address review queue">
        {(queue) => (
          <RecordList
            of={queue}
            rowKey="evidence_id"
            nameOf={({ address }) => joined(address?.label, address?.reverse_geocoded_text)}
            empty={{ icon: 'location', title: 'No addresses waiting for review.' }}
          >
            {(review) => {
              const id = review.evidence_id;
              return (
                <Review
                  of={review}
                  checked={selection.has(id)}
                  onToggle={() => selection.toggle(id)}
                  mark={mark}
                />
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </Section>
  );
}

interface ReviewProps {
  of: AddressReview;
  checked: boolean;
  onToggle: () => void;
  mark: Write<unknown, Mark>;
}

function Review({ of: review, checked, onToggle, mark }: ReviewProps) {
  const { evidence_id, address, distance_meters, threshold_meters } = review;
  const name = address?.label || 'Address';
  const form = useForm({ note: '' }, { of: { id: evidence_id, name }, once: true });
  const marking = mark.with({ form });
  const { busy, run } = marking;
  const markOne = async () => {
    if ((await run({ id: evidence_id, ...form.values })) && checked) onToggle();
  };
  return (
    <ListEntry>
      <Row gap={1} align="flex-start">
        <SelectBox
          label={`address ${evidence_id.slice(-6)}`}
          checked={checked}
          onToggle={onToggle}
        />
        <View style={styles.address}>
          <RecordLine
            title={joined(
              name,
              `delivered ${distance_meters ?? '?'} m away (threshold ${orDash(threshold_meters)} m)`,
            )}
            lines={[
              address?.reverse_geocoded_text,
              joined(`Order ${review.order_id}`, formatDateTime(review.captured_at)),
              address?.confidence?.reason && `Why: ${address.confidence.reason}`,
            ]}
          />
          <Row wrap gap={2} align="flex-end">
            <View style={styles.note}>
              <SendOnEnter onSend={busy ? undefined : markOne}>
                <TextInput label="Review note (optional)" {...form.field('note')} />
              </SendOnEnter>
            </View>
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              onPress={markOne}
              style={styles.mark}
            >
              Mark reviewed (pin is not moved)
            </Button>
          </Row>
          <Outcome of={marking} />
        </View>
      </Row>
    </ListEntry>
  );
}

const styles = StyleSheet.create({
  address: { flex: 1, gap: 8 },
  mark: { alignSelf: 'flex-end' },
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
});
