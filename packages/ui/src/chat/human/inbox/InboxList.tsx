import { Button } from '../../../components/Button';
import { ListGroup } from '../../../components/ListGroup';
import { EmptyState, type EmptyStateProps } from '../../../states/EmptyState';
import { LoadError } from '../../../states/LoadError';
import { LoadingSkeleton } from '../../../states/LoadingSkeleton';
import type { ChatInboxEntry } from '../chatApi';
import { AssistantRow } from './AssistantRow';
import type { InboxRow } from './inboxRules';
import { PersonRow } from './PersonRow';
import type { ChatInboxAssistant, InboxPages } from './useInboxReads';

interface Props {
  rows: readonly InboxRow[];
  people: InboxPages;
  withAssistant: InboxPages;
  simple: boolean;
  online: boolean;
  selectedId?: string | null;
  onOpen: (entry: ChatInboxEntry) => void;
  onOpenAssistant?: ChatInboxAssistant['onOpen'];
  /** What to say when there is nothing. */
  empty: EmptyStateProps;
}

/** The conversations, with what went wrong in reading them above and the way to more of them below. */
export function InboxList({
  rows,
  people,
  withAssistant,
  simple,
  online,
  selectedId,
  onOpen,
  onOpenAssistant,
  empty,
}: Props) {
  const failed = people.error !== null || withAssistant.error !== null;
  const loading = people.loading || withAssistant.loading;
  return (
    <>
      {people.error && (
        <LoadError
          compact
          title="Could not refresh messages."
          error={people.error}
          onRetry={people.readAgain}
          retrying={people.fetching}
        />
      )}
      {withAssistant.error && (
        <LoadError
          compact
          title="Could not refresh Vemora AI chats."
          error={withAssistant.error}
          onRetry={withAssistant.readAgain}
          retrying={withAssistant.fetching}
        />
      )}
      {rows.length > 0 && (
        <ListGroup>
          {rows.map((row) =>
            row.assistant ? (
              <AssistantRow
                key={row.key}
                entry={row.assistant}
                simple={simple}
                onPress={() => onOpenAssistant?.(row.assistant)}
              />
            ) : (
              <PersonRow
                key={row.key}
                entry={row.entry}
                simple={simple}
                selected={row.entry.id === selectedId}
                onPress={() => onOpen(row.entry)}
              />
            ),
          )}
        </ListGroup>
      )}
      {rows.length === 0 && loading && <LoadingSkeleton rows={5} label="Loading conversations" />}
      {rows.length === 0 && !loading && !failed && <EmptyState compact {...empty} />}
      {withAssistant.hasMore && (
        <Button
          variant="secondary"
          block
          loading={withAssistant.loadingMore}
          disabled={!online || withAssistant.fetching}
          onPress={withAssistant.loadMore}
          testID="chat-more-ai"
        >
          More Vemora AI chats
        </Button>
      )}
      {people.hasMore && (
        <Button
          variant="secondary"
          block
          loading={people.loadingMore}
          disabled={!online || people.fetching}
          onPress={people.loadMore}
          testID="chat-more-conversations"
        >
          More chats
        </Button>
      )}
      {people.hasSeveralPages && (
        <Button
          variant="secondary"
          icon="refresh"
          disabled={!online || people.fetching}
          onPress={people.readAgain}
        >
          Refresh chats
        </Button>
      )}
    </>
  );
}
