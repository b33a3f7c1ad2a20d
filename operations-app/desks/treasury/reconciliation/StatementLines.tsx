import { useQuery } from '@tanstack/react-query';
import { Button, Card, formatDateTime, ListGroup, Section, Tabs, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import type { StatementLine } from '../../../api/treasury/treasuryRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined, lastEight, orDash, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { type ListTab, statementLines } from '../queries';
import { formatAmount } from '../treasuryWords';
import { LineAction } from './LineAction';
import type { ReconciliationWrite } from './useReconciliationWrite';

const LISTS = [
  { key: 'open', label: 'To match' },
  { key: 'all', label: 'All' },
] as const;

const WAITING = ['UNMATCHED', 'SUGGESTED'];

interface Opened {
  lineId: string;
  kind: 'match' | 'ignore';
}

interface Props {
  country: TreasuryCountry;
  write: ReconciliationWrite;
}

/** What the statements say happened. A person ties each line to its transfer, or sets it aside. */
export function StatementLines({ country: { country_id, currency }, write }: Props) {
  const [tab, setTab] = useState<ListTab>('open');
  const [opened, setOpened] = useState<Opened>();
  const form = useForm({ transferId: '', note: '' });
  const lines = useQuery(statementLines(country_id, tab));

  const open = ({ line_id, suggested_sweep_ids }: StatementLine, kind: Opened['kind']) => {
    form.set({ transferId: suggested_sweep_ids?.[0] ?? '' });
    setOpened({ lineId: line_id, kind });
  };
  return (
    <Card>
      <Section
        title="Statement lines"
        actions={
          <Tabs
            variant="pill"
            accessibilityLabel="Statement lines"
            tabs={LISTS}
            active={tab}
            onChange={setTab}
          />
        }
      >
        <DeskRead
          of={lines}
          compact
          skeleton={<View />}
          afterFailure="goes"
          errorTitle="Couldn't load statement lines"
        >
          {({ lines: rows }) =>
            rows.length === 0 ? (
              <ThemedText tone="muted">No lines here.</ThemedText>
            ) : (
              <ListGroup>
                {rows.map((line) => (
                  <ListEntry key={line.line_id}>
                    <RecordLine
                      title={lineTitle(line, currency)}
                      lines={[matchWords(line)]}
                      actions={
                        WAITING.includes(line.match_status) &&
                        opened?.lineId !== line.line_id && (
                          <>
                            <Button
                              variant="secondary"
                              size="sm"
                              onPress={() => open(line, 'match')}
                            >
                              Match
                            </Button>
                            <Button
                              variant="secondary"
                              size="sm"
                              onPress={() => open(line, 'ignore')}
                            >
                              Ignore
                            </Button>
                          </>
                        )
                      }
                    />
                    {WAITING.includes(line.match_status) && opened?.lineId === line.line_id && (
                      <LineAction
                        kind={opened.kind}
                        line={line}
                        form={form}
                        write={write}
                        onClose={() => setOpened(undefined)}
                      />
                    )}
                  </ListEntry>
                ))}
              </ListGroup>
            )
          }
        </DeskRead>
      </Section>
    </Card>
  );
}

const lineTitle = (line: StatementLine, currency: string) =>
  joined(
    formatDateTime(line.value_date),
    `${line.direction} ${formatAmount(line.amount, line.currency || currency)}`,
    line.reference || 'no reference',
    line.counterparty,
  );

const matchWords = ({ match_status, suggested_sweep_ids, matched_sweep_id }: StatementLine) =>
  joined(
    sentenceCodeFirstKept(match_status),
    Boolean(suggested_sweep_ids?.length) &&
      `suggested: ${orDash(suggested_sweep_ids?.map(lastEight).join(', '))}`,
    matched_sweep_id && `matched to ${lastEight(matched_sweep_id)}`,
  );
