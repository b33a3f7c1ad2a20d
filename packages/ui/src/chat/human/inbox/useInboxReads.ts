import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import type {
  AssistantThreadEntry,
  AssistantThreadPage,
} from '../../../assistant/assistantThreadApi';
import type { ChatApi } from '../chatApi';
import { type InboxFilter, isKind } from './inboxRules';

const POLL_MS = 30_000;

/** What the inbox needs of the assistant. */
export interface ChatInboxAssistant {
  threads(search?: string): Promise<AssistantThreadEntry[]>;
  threadPage?(
    search: string | undefined,
    cursor: string | undefined,
    options: { unreadOnly: boolean },
  ): Promise<AssistantThreadPage>;
  onOpen(entry: AssistantThreadEntry): void;
  /** Starts a new conversation. */
  onNew(): void;
}

interface Page<Entry> {
  entries: Entry[];
  next_cursor?: string | null;
}

interface PagesOptions<Entry> {
  queryKey: QueryKey;
  /** Whether these rows are wanted at all. */
  wanted: boolean;
  /** Somebody looks at the inbox, and there is a connection. */
  active: boolean;
  readPage: (after: string | undefined) => Promise<Page<Entry>>;
}

function usePages<Entry>({ queryKey, wanted, active, readPage }: PagesOptions<Entry>) {
  const query = useInfiniteQuery({
    queryKey,
    enabled: wanted,
    retry: false,
    // A read that waits for a connection would look like an empty list.
    networkMode: 'offlineFirst',
    initialPageParam: undefined as string | undefined,
    queryFn: ({ pageParam }) => readPage(pageParam),
    getNextPageParam: (page) => page.next_cursor || undefined,
    // A long list would be read again page by page: from the second page on, the person decides.
    refetchInterval: ({ state }) =>
      active && (state.data?.pages.length ?? 0) <= 1 ? POLL_MS : false,
  });
  const pages = (wanted && query.data?.pages) || [];
  return {
    entries: pages.flatMap(({ entries }) => entries),
    loading: wanted && query.isLoading,
    error: wanted ? query.error : null,
    fetching: query.isFetching,
    readAgain: () => {
      query.refetch();
    },
    hasMore: wanted && query.hasNextPage,
    loadingMore: query.isFetchingNextPage,
    loadMore: () => {
      query.fetchNextPage();
    },
    hasSeveralPages: pages.length > 1,
  };
}

export type InboxPages = Omit<ReturnType<typeof usePages>, 'entries'>;

interface Options {
  api: ChatApi;
  assistant?: ChatInboxAssistant;
  queryKey: QueryKey;
  search: string;
  filter: InboxFilter;
  active: boolean;
}

/** Reads the conversations with people and those with the assistant, page by page where a host can. */
export function useInboxReads({ api, assistant, queryKey, search, filter, active }: Options) {
  const kind = isKind(filter) ? filter : undefined;
  const unread = filter === 'NEW';
  const q = search || undefined;

  const people = usePages({
    queryKey: api.inboxPage
      ? [...queryKey, 'pages', search, kind ?? '', unread]
      : [...queryKey, search, kind ?? ''],
    wanted: filter !== 'AI',
    active,
    readPage: async (after) =>
      api.inboxPage
        ? api.inboxPage({ q, kind, unread, after })
        : { entries: (await api.inbox?.({ q, kind })) ?? [] },
  });
  const withAssistant = usePages({
    queryKey: assistant?.threadPage
      ? [...queryKey, 'assistant-pages', search, unread]
      : [...queryKey, 'assistant', search],
    wanted: assistant !== undefined && !kind,
    active,
    readPage: async (after) =>
      assistant?.threadPage
        ? assistant.threadPage(q, after, { unreadOnly: unread })
        : { entries: (await assistant?.threads(q)) ?? [] },
  });
  return { people, withAssistant };
}
