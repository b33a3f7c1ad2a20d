import { Button, ChoiceButtons, Grid, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type OldRecord,
  type OldRecordOutcome,
  settleOldRecord,
} from '../../../api/catalogue/catalogueHealth';
import type { StillSo } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useLast } from '../../../desk-kit/read/useLast';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCodeFirstGap } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { oldRecords } from '../queries';
import type { OldRecordInput, OldRecordInputs } from './oldRecordInput';

interface Props {
  inputs: OldRecordInputs;
  onType: (id: string, typed: Partial<OldRecordInput>) => void;
}

interface Settled {
  id: string;
  name: string;
  as: 'DIRECT_MAPPING' | 'DEPRECATED';
}

const MOST_RECORDS = 60;
const OUTCOMES = (
  ['UNRESOLVED', 'DEPRECATED', 'MERGED', 'RENAMED', 'DIRECT_MAPPING'] satisfies OldRecordOutcome[]
).map((value) => ({ value, label: lowerCodeFirstGap(value) }));

const countsLine = (counts: Readonly<Record<string, number>>) =>
  `Every category record from before the new catalogue: ${joined(
    ...Object.entries(counts).map(([outcome, count]) => `${count} ${lowerCodeFirstGap(outcome)}`),
  )}`;

const recordLine = ({ legacy_name, legacy_origin, target, note }: OldRecord) =>
  joined(`${legacy_name} (${legacy_origin}) → ${target?.name ?? 'no destination'}`, note);

/** The categories from before the current tree, and what became of them. */
export function OldRecordList({ inputs, onType }: Props) {
  const [outcome, setOutcome] = useState<OldRecordOutcome>('UNRESOLVED');
  const records = useRead(oldRecords(outcome));
  // They speak of all outcomes, so another one's first reading needn't take them away.
  const counts = useLast(records.data?.counts);
  const settle = useWrite({
    of: (settled: Settled) => settled,
    send: ({ id, as }: Settled, { still }: Sending<StillSo>) =>
      settleOldRecord(
        id,
        {
          outcome: as,
          targetId: inputs[id]?.targetId?.trim() || undefined,
          reason: inputs[id]?.reason,
        },
        still,
      ),
    restsOn: asSeen(oldRecords(outcome), ({ mappings }, { id }: Settled) => {
      const now = mappings.find(({ legacy_id }) => legacy_id === id);
      return now && { outcome: now.outcome, target: now.target };
    }),
    done: (_, { as, name }) => `${name} is ${as === 'DEPRECATED' ? 'retired' : 'mapped'}.`,
    refresh: ['ops-cat-legacy', 'ops-cat-integrity'],
  });
  return (
    <Stack gap={3}>
      {counts && (
        <>
          <ThemedText variant="bodySmall">{countsLine(counts)}</ThemedText>
          <ChoiceButtons
            label="What became of them"
            options={OUTCOMES}
            value={outcome}
            onValueChange={setOutcome}
          />
        </>
      )}
      <DeskRead of={records} compact errorTitle="Couldn't load the old records">
        {({ mappings }) => (
          <RecordList of={mappings.slice(0, MOST_RECORDS)} rowKey="legacy_id" empty="None.">
            {(record) => {
              const { legacy_id: id, legacy_name: name } = record;
              return (
                <ListEntry>
                  <ThemedText variant="bodySmall">{recordLine(record)}</ThemedText>
                  {record.outcome === 'UNRESOLVED' && (
                    <>
                      <Grid minColumnWidth={180} maxColumns={2}>
                        <TextInput
                          label="Destination category id"
                          autoCapitalize="none"
                          value={inputs[id]?.targetId ?? ''}
                          onChangeText={(targetId) => onType(id, { targetId })}
                        />
                        <TextInput
                          label="Reason"
                          value={inputs[id]?.reason ?? ''}
                          onChangeText={(reason) => onType(id, { reason })}
                        />
                      </Grid>
                      <Row wrap gap={2}>
                        <Button
                          size="sm"
                          disabled={settle.busy}
                          accessibilityLabel={`Map ${name}`}
                          onPress={() => settle.run({ id, name, as: 'DIRECT_MAPPING' })}
                        >
                          Map
                        </Button>
                        <Button
                          size="sm"
                          variant="secondary"
                          disabled={settle.busy}
                          accessibilityLabel={`Retire ${name}`}
                          onPress={() => settle.run({ id, name, as: 'DEPRECATED' })}
                        >
                          Retire
                        </Button>
                        <Outcome of={settle} about={id} />
                      </Row>
                    </>
                  )}
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
