import { Button, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useDeskStack } from '../../../desk-kit/layout/useDeskStack';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { useSalesWork } from '../work/salesWork';
import type { FoundRecords } from './useFoundRecords';

interface Props {
  of: FoundRecords;
  queue: Pick<Queue<object>, 'selected' | 'select' | 'close'>;
  read: { data?: unknown; isFetching: boolean };
}

/** The records that were found, each with the way into it, or the way back from the open one. */
export function RecordFinder({ of: { matching }, queue, read }: Props) {
  const { busy, clear } = useSalesWork().write;
  // Whoever opens a record has its beginning before them, and on going back the list where they left it.
  const { detailRef } = useDeskStack(queue.selected, Number.POSITIVE_INFINITY);
  const noneMatches = read.data !== undefined && !read.isFetching && matching.length === 0;
  if (queue.selected) {
    return (
      <>
        <View ref={detailRef}>
          <BackButton disabled={busy} onPress={queue.close}>
            Back to list
          </BackButton>
        </View>
        {noneMatches && (
          <ThemedText tone="muted">
            This record is no longer in this list. Go back and refresh.
          </ThemedText>
        )}
      </>
    );
  }
  return (
    <>
      <RecordList of={matching} rowKey="id">
        {({ id, label, detail }) => (
          <ListEntry>
            <RecordLine
              title={label}
              lines={[detail]}
              actions={
                <Button
                  variant="secondary"
                  size="sm"
                  disabled={busy || read.isFetching}
                  onPress={() => {
                    clear();
                    queue.select(id);
                  }}
                >
                  Open record
                </Button>
              }
            />
          </ListEntry>
        )}
      </RecordList>
      {noneMatches && <Note>No matching records in the loaded list.</Note>}
    </>
  );
}
