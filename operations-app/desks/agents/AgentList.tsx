import { ListRow, type ListRowProps, SearchField, Stack } from '@vemora/ui';
import type { ReactNode } from 'react';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { KeepsRoom } from '../../desk-kit/layout/KeepsRoom';
import { ListOrRecord } from '../../desk-kit/layout/ListOrRecord';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { CursorPages } from '../../desk-kit/read/CursorPages';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import type { Read } from '../../desk-kit/read/useRead';
import { matchesAgentPage } from './agentRules';
import type { AgentPage } from './useAgentPage';

interface AgentRows<Entry> {
  rows: Entry[];
  next?: string | null;
}

interface Props<Entry> {
  of: Read<AgentRows<Entry>>;
  page: AgentPage;
  words: { checking: string; failed: string; back: string; none: string };
  /** How a row looks. */
  row: (entry: Entry) => Pick<ListRowProps, 'title' | 'subtitle' | 'icon'>;
  /** What the search looks at. */
  texts: (entry: Entry) => readonly (string | null | undefined)[];
  /** The open record, in place of the list. */
  children: (entry: Entry) => ReactNode;
}

/** A page of applications or accounts, or the one that is open. Nothing shows while it is read again. */
export function AgentList<Entry extends { id: string }>({
  of,
  page,
  words,
  row,
  texts,
  children,
}: Props<Entry>) {
  return (
    <KeepsRoom away={of.isFetching}>
      <DeskRead of={of} loading={words.checking} errorTitle={words.failed}>
        {({ rows, next }) => {
          const open = rows.find(({ id }) => id === page.openId);
          const found = rows.filter((entry) => matchesAgentPage(page.search, ...texts(entry)));
          return (
            <ListOrRecord
              opened={open?.id}
              list={
                <Stack gap={3}>
                  <SearchField
                    label="Find on this page (name or ward)"
                    value={page.search}
                    onChangeText={page.find}
                  />
                  <RecordList
                    of={found}
                    rowKey={({ id }) => id}
                    empty={rows.length ? 'No match on this page.' : words.none}
                  >
                    {(entry) => (
                      <ListRow {...row(entry)} role="button" onPress={() => page.open(entry.id)} />
                    )}
                  </RecordList>
                  <CursorPages after={page.after} next={next} more="Next page" goTo={page.goTo} />
                </Stack>
              }
            >
              {open && (
                <Stack gap={3}>
                  <BackButton onPress={page.close}>{words.back}</BackButton>
                  {children(open)}
                </Stack>
              )}
            </ListOrRecord>
          );
        }}
      </DeskRead>
    </KeepsRoom>
  );
}
