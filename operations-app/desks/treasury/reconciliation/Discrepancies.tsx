import { useQuery } from '@tanstack/react-query';
import {
  Button,
  Card,
  formatDateTime,
  Grid,
  ListGroup,
  Row,
  Section,
  Select,
  SendOnEnter,
  TextInput,
} from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import {
  raiseTreasuryDiscrepancy,
  resolveTreasuryDiscrepancy,
  type TreasuryDiscrepancy,
} from '../../../api/treasury/treasuryRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { joined, lastEight, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { treasuryDiscrepancies } from '../queries';
import { codeOptions, DISCREPANCY_KINDS } from '../treasuryWords';
import { type ReconciliationWrite, useFormWrite } from './useReconciliationWrite';

const LEAST = 5;

interface Props {
  countryId: string;
  write: ReconciliationWrite;
}

/** Where statements and transfers differ, and what was found out about it. */
export function Discrepancies({ countryId, write: ofTab }: Props) {
  const write = useFormWrite(ofTab);
  const [resolving, setResolving] = useState<string>();
  // Belongs to one discrepancy: another one begins with an empty text.
  const form = useForm({ resolution: '' }, { of: resolving });
  const discrepancies = useQuery(treasuryDiscrepancies(countryId));

  const held = !isLongEnough(form.values.resolution, LEAST) || write.busy;
  const resolve = async (id: string) => {
    const sent = await write.run({
      send: () => resolveTreasuryDiscrepancy(id, form.read('resolution', '')),
      done: 'Discrepancy resolved.',
    });
    if (sent) setResolving(undefined);
  };
  return (
    <Card>
      <Section title="Discrepancies">
        <DeskRead
          of={discrepancies}
          compact
          skeleton={<View />}
          afterFailure="goes"
          errorTitle="Couldn't load discrepancies"
        >
          {({ discrepancies: rows }) => (
            <ListGroup>
              {rows.map((row) => {
                const id = row.discrepancy_id;
                const isOpen = row.status === 'OPEN';
                return (
                  <ListEntry key={id}>
                    <RecordLine
                      title={discrepancyTitle(row)}
                      lines={[row.detail, row.resolution && `Resolved: ${row.resolution}`]}
                      actions={
                        isOpen &&
                        resolving !== id && (
                          <Button variant="secondary" size="sm" onPress={() => setResolving(id)}>
                            Resolve
                          </Button>
                        )
                      }
                    />
                    {isOpen && resolving === id && (
                      <SendOnEnter onSend={held ? undefined : () => resolve(id)}>
                        <TextInput label="Resolution" {...form.field('resolution')} />
                        <Row wrap gap={2}>
                          <Button disabled={held} onPress={() => resolve(id)}>
                            Resolve
                          </Button>
                          <Button variant="secondary" onPress={() => setResolving(undefined)}>
                            Cancel
                          </Button>
                        </Row>
                      </SendOnEnter>
                    )}
                  </ListEntry>
                );
              })}
            </ListGroup>
          )}
        </DeskRead>
        <Outcome of={write} />
        <NewDiscrepancy countryId={countryId} write={ofTab} />
      </Section>
    </Card>
  );
}

const discrepancyTitle = ({ kind, status, sweep_id, opened_at }: TreasuryDiscrepancy) =>
  joined(
    sentenceCodeFirstKept(kind),
    status === 'OPEN' ? 'open' : 'resolved',
    sweep_id && `transfer ${lastEight(sweep_id)}`,
    formatDateTime(opened_at),
  );

function NewDiscrepancy({ countryId, write: ofTab }: Props) {
  const write = useFormWrite(ofTab);
  const form = useForm({ kind: 'AMOUNT', detail: '', transferId: '' });
  const held = !isLongEnough(form.values.detail, LEAST) || write.busy;
  const send = async () => {
    const sent = await write.run({
      send: () =>
        raiseTreasuryDiscrepancy({
          countryId,
          kind: form.values.kind,
          detail: form.read('detail', ''),
          transferId: form.read('transferId'),
        }),
      done: 'Discrepancy opened.',
    });
    if (sent) form.reset();
  };
  return (
    <SendOnEnter onSend={held ? undefined : send}>
      <Grid minColumnWidth={220} maxColumns={3}>
        <Select label="Kind" options={codeOptions(DISCREPANCY_KINDS)} {...form.choice('kind')} />
        <TextInput label="Detail" {...form.field('detail')} />
        <TextInput
          label="Transfer id (optional)"
          autoCapitalize="none"
          {...form.field('transferId')}
        />
      </Grid>
      <Row>
        <Button variant="secondary" disabled={held} onPress={send}>
          Open discrepancy
        </Button>
      </Row>
      <Outcome of={write} />
    </SendOnEnter>
  );
}
