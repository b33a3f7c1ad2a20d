import { useContext, useEffect, useRef, useState } from 'react';
import { ScreenInFront } from '../layout/screenInFront';
import { useOneAtATime } from '../states/useOneAtATime';
import type {
  AssistantThreadApi,
  AssistantThreadEntry,
  AssistantThreadPage,
} from './assistantThreadApi';

/** How long typing must pause before the search is asked for. */
const PAUSE_MS = 250;

const NOTHING: AssistantThreadPage = { entries: [], next_cursor: null };

async function readPage(
  api: AssistantThreadApi,
  text: string,
  cursor?: string,
): Promise<AssistantThreadPage> {
  const search = text || undefined;
  if (api.threadPage) return api.threadPage(search, cursor);
  return { entries: await api.threads(search), next_cursor: null };
}

/** One entry a conversation: in its first place, as it was last read. */
const joined = (entries: readonly AssistantThreadEntry[]): AssistantThreadEntry[] => [
  ...new Map(entries.map((entry) => [entry.conversation_id, entry])).values(),
];

/** The worker's conversations with the assistant that match a search, page by page. */
export function useConversationSearch(api: AssistantThreadApi) {
  const [search, setSearch] = useState({ text: '' });
  const [page, setPage] = useState(NOTHING);
  const [loading, setLoading] = useState(true);
  const [error, setError] = useState<unknown>();
  const more = useOneAtATime();
  /** The search that the list belongs to; a late page of an earlier one is dropped. */
  const current = useRef<object>(undefined);
  const inFront = useContext(ScreenInFront);

  // Read again for who comes back from a conversation: the rows stay meanwhile.
  useEffect(() => {
    if (!inFront) return undefined;
    const thisSearch = {};
    current.current = thisSearch;
    const show = (found: AssistantThreadPage | undefined, failure?: unknown) => {
      if (current.current !== thisSearch) return;
      if (found) setPage(found);
      setError(failure);
      setLoading(false);
    };
    const timer = setTimeout(
      () => readPage(api, search.text).then(show, (failure) => show(undefined, failure)),
      search.text ? PAUSE_MS : 0,
    );
    return () => {
      clearTimeout(timer);
      current.current = undefined;
    };
  }, [api, search, inFront]);

  const find = (text: string) => {
    setPage(NOTHING);
    setLoading(true);
    setSearch({ text });
  };

  const readMore = () =>
    more.run(async () => {
      const thisSearch = current.current;
      await readPage(api, search.text, page.next_cursor ?? undefined).then(
        (next) => {
          if (current.current !== thisSearch) return;
          setPage({ ...next, entries: joined([...page.entries, ...next.entries]) });
          setError(undefined);
        },
        (failure) => current.current === thisSearch && setError(failure),
      );
    });

  return {
    text: search.text,
    change: find,
    entries: page.entries,
    loading,
    error,
    tryAgain: () => find(search.text),
    /** Reads the next page; absent after the last one. */
    readMore: page.next_cursor ? readMore : undefined,
    readingMore: more.busy,
  };
}
