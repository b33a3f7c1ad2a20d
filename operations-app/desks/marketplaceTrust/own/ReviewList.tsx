import type { DataTag, QueryKey, UseQueryOptions } from '@tanstack/react-query';
import { Button, EmptyState, Row, SearchField, Stack, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { safetyWrite } from '../safetyWrite';

export interface ReviewDecision {
  label: string;
  question: string;
  send: (still: StillSo) => Promise<unknown>;
}

export interface ReviewRecord {
  id: string;
  name: string;
  details: string;
  /** The first is the one that is mostly taken. */
  decisions: readonly ReviewDecision[];
}

interface Props<Data, Key extends QueryKey> {
  read: UseQueryOptions<Data, Error, Data, Key> & { queryKey: DataTag<Key, Data, Error> };
  recordsOf: (data: Data) => ReviewRecord[];
  /** On the button that opens a record. */
  reviewLabel: string;
  empty: string;
}

/** Records that wait for a decision, one of them open. */
export function ReviewList<Data, Key extends QueryKey>({
  read,
  recordsOf,
  reviewLabel,
  empty,
}: Props<Data, Key>) {
  const list = useRead(read);
  const queue = useQueue(usePlace('MarketplaceTrust'), { record: 'review', least: 1 });
  const { search, selected: opened } = queue;
  const decision = useDecision({
    read,
    see: (data, { id }: ReviewDecision & { id: string; name: string }) => {
      const record = recordsOf(data).find((one) => one.id === id);
      return record && { name: record.name, details: record.details };
    },
    send: ({ choice }, { still }) => choice.send(still),
    of: ({ choice }) => choice,
    ...safetyWrite,
    closes: 'succeeded',
    refresh: ['marketplace-trust'],
  });
  return (
    <Stack>
      <Outcome of={decision} />
      <SearchField
        label="Find a business or product in this list"
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
      />
      <DeskRead
        of={{ ...list, data: list.data && recordsOf(list.data) }}
        empty={{ icon: 'shield', title: empty }}
        compact
        skeletonRows={4}
      >
        {(records) => {
          const found = records.filter(({ name }) => matchesResolutionSearch(search.text, name));
          if (!found.length) return <EmptyState compact title="Nothing here has this name." />;
          return (
            <RecordList of={found} rowKey="id">
              {({ id, name, details, decisions }) => (
                <ListEntry>
                  <RecordLine
                    title={name}
                    actions={
                      <Button
                        variant="secondary"
                        size="sm"
                        onPress={() => (id === opened ? queue.close() : queue.select(id))}
                      >
                        {id === opened ? 'Close review' : reviewLabel}
                      </Button>
                    }
                  />
                  {id === opened && !list.isFetching && (
                    <>
                      <ThemedText variant="bodySmall" selectable>
                        {details}
                      </ThemedText>
                      <Row wrap gap={2}>
                        {decisions.map((one, place) => (
                          <Button
                            key={one.label}
                            size="sm"
                            variant={place ? 'secondary' : 'primary'}
                            disabled={decision.busy}
                            onPress={() => decision.open({ ...one, id, name })}
                          >
                            {one.label}
                          </Button>
                        ))}
                      </Row>
                    </>
                  )}
                </ListEntry>
              )}
            </RecordList>
          );
        }}
      </DeskRead>
      <DecisionDialog
        of={decision}
        words={({ question }) => ({ title: 'Confirm decision', body: question })}
        onDone={queue.close}
      />
    </Stack>
  );
}
