import { Button, Card, formatDateTime, Section, Tabs } from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import type { StatementLine } from '../../../api/treasury/treasuryRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight, orDash, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { listTab, statementLines } from '../queries';
import { formatAmount } from '../treasuryWords';
import { LineAction } from './LineAction';

const LISTS = [
  { key: 'open', label: 'To match' },
  { key: 'all', label: 'All' },
] as const;

const STEPS = [
  { kind: 'match', label: 'Match' },
  { kind: 'ignore', label: 'Ignore' },
] as const;

const WAITING = ['UNMATCHED', 'SUGGESTED'];

interface Opened {
  lineId: string;
  /** Nothing once it was closed; the note that was typed for the line stays. */
  kind?: 'match' | 'ignore';
}

/** What the statements say happened. A person ties each line to its transfer, or sets it aside. */
export function StatementLines({
  country: { country_id, currency },
}: {
  country: TreasuryCountry;
}) {
  const { params, change } = usePlace('Treasury');
  const tab = listTab(params.list);
  const [opened, setOpened] = useState<Opened>();
  const list = statementLines(country_id, tab);
  const lines = useRead(list);
  const note = useForm({ note: '' }, { of: opened?.lineId, once: true });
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
            onChange={(next) => change({ list: next })}
          />
        }
      >
        <DeskRead of={lines} compact skeleton={<View />} errorTitle="Couldn't load statement lines">
          {({ lines: rows }) => (
            <RecordList
              of={rows}
              rowKey="line_id"
              nameOf={(line) => line.reference || lineMoney(line, currency)}
              empty="No lines here."
            >
              {(line) => {
                const isWaiting = WAITING.includes(line.match_status);
                const kind = opened?.lineId === line.line_id ? opened.kind : undefined;
                return (
                  <ListEntry>
                    <RecordLine
                      title={lineTitle(line, currency)}
                      lines={[matchWords(line)]}
                      actions={
                        isWaiting &&
                        !kind &&
                        STEPS.map((step) => (
                          <Button
                            key={step.kind}
                            variant="secondary"
                            size="sm"
                            onPress={() => setOpened({ lineId: line.line_id, kind: step.kind })}
                          >
                            {step.label}
                          </Button>
                        ))
                      }
                    />
                    {isWaiting && kind && (
                      <LineAction
                        kind={kind}
                        line={line}
                        list={list}
                        note={note}
                        onClose={() => setOpened({ lineId: line.line_id })}
                      />
                    )}
                  </ListEntry>
                );
              }}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}

const lineMoney = (line: StatementLine, currency: string) =>
  `${line.direction} ${formatAmount(line.amount, line.currency || currency)}`;

const lineTitle = (line: StatementLine, currency: string) =>
  joined(
    formatDateTime(line.value_date),
    lineMoney(line, currency),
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
