import { useQuery } from '@tanstack/react-query';
import { Button, Card, ChoiceButtons, InlineAlert, Section, ThemedText } from '@vemora/ui';
import type { DisputeCaseEntry } from '../../../api/safetyTools/disputeCases';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined, lowerCode, spacedCode } from '../../../desk-kit/words';
import { disputeCases } from '../queries';
import { DISPUTE_CASE_VIEWS, type DisputeCaseView } from './caseTools';

const VIEWS = DISPUTE_CASE_VIEWS.map((value) => ({ value, label: spacedCode(value) }));

interface Props {
  view: DisputeCaseView;
  /** Only the complaints about this order. */
  foodOrderId?: string;
  onView: (view: DisputeCaseView) => void;
  onOpen: (entry: DisputeCaseEntry) => void;
}

export function ComplaintQueue({ view, foodOrderId, onView, onOpen }: Props) {
  const queue = useQuery(disputeCases(view, foodOrderId));
  const { data, isFetching, fetchStatus } = queue;
  const failed = queue.isError || (!data && fetchStatus === 'paused');
  return (
    <Card>
      <Section title={foodOrderId ? 'Food complaints for this order' : 'Complaint queues'}>
        <ChoiceButtons label="Queue" options={VIEWS} value={view} onValueChange={onView} />
        {failed && (
          <InlineAlert
            tone="alert"
            title="Could not load complaints."
            action={{ label: 'Refresh', loading: isFetching, onPress: () => queue.refetch() }}
          >
            Refresh to try again.
          </InlineAlert>
        )}
        <KeepsRoom away={isFetching}>
          {!data && !failed && <ThemedText tone="muted">Loading complaints…</ThemedText>}
          {data && (
            <RecordList
              of={data.cases}
              rowKey="dispute_id"
              empty={failed ? undefined : 'No complaints in this queue.'}
            >
              {(entry) => (
                <ListEntry>
                  <ActionsBeside
                    actions={
                      <Button variant="secondary" size="sm" onPress={() => onOpen(entry)}>
                        Open complaint
                      </Button>
                    }
                  >
                    <ThemedText variant="bodySmall">
                      {joined(
                        entry.case_number,
                        lowerCode(entry.dispute_type),
                        lowerCode(entry.status),
                      )}
                    </ThemedText>
                    {entry.description && (
                      <ThemedText variant="bodySmall" tone="muted" numberOfLines={3}>
                        {entry.description}
                      </ThemedText>
                    )}
                  </ActionsBeside>
                </ListEntry>
              )}
            </RecordList>
          )}
        </KeepsRoom>
      </Section>
    </Card>
  );
}
