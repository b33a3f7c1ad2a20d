import { ListGroup, ListRow, type ListRowProps, SearchField, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { matchesAgentPage } from './agentRules';
import { PageControls } from './PageControls';
import type { AgentPage } from './useAgentPage';

interface AgentRows<Entry> {
  rows: Entry[];
  next?: string | null;
}

interface Props<Entry> {
  of: Parameters<typeof DeskRead<AgentRows<Entry>>>[0]['of'];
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
    <DeskRead
      of={of}
      afterFailure="goes, also offline"
      whileReading="goes"
      loading={words.checking}
      errorTitle={words.failed}
    >
      {({ rows, next }) => {
        const open = rows.find(({ id }) => id === page.openId);
        if (open) {
          return (
            <Stack gap={3}>
              <BackButton onPress={page.close}>{words.back}</BackButton>
              {children(open)}
            </Stack>
          );
        }
        const found = rows.filter((entry) => matchesAgentPage(page.search, ...texts(entry)));
        return (
          <Stack gap={3}>
            <SearchField
              label="Find on this page (name or ward)"
              value={page.search}
              onChangeText={page.find}
            />
            {found.length === 0 && (
              <ThemedText tone="muted">
                {rows.length ? 'No match on this page.' : words.none}
              </ThemedText>
            )}
            <ListGroup>
              {found.map((entry) => (
                <ListRow
                  key={entry.id}
                  {...row(entry)}
                  role="button"
                  onPress={() => page.open(entry.id)}
                />
              ))}
            </ListGroup>
            <PageControls page={page} next={next} />
          </Stack>
        );
      }}
    </DeskRead>
  );
}
