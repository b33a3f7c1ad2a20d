import { Button, Card, formatDateTime, Grid, Section, Select, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import {
  raiseTreasuryDiscrepancy,
  resolveTreasuryDiscrepancy,
  type TreasuryDiscrepancy,
} from '../../../api/treasury/treasuryRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight, lowerCode, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { treasuryDiscrepancies } from '../queries';
import { codeOptions, DISCREPANCY_KINDS } from '../treasuryWords';
import { TREASURY_WRITE } from '../treasuryWrite';

const LEAST = 5;

/** Where statements and transfers differ, and what was found out about it. */
export function Discrepancies({ countryId }: { countryId: string }) {
  const [resolving, setResolving] = useState<string>();
  const discrepancies = useRead(treasuryDiscrepancies(countryId));
  return (
    <Card>
      <Section title="Discrepancies">
        <DeskRead
          of={discrepancies}
          compact
          skeleton={<View />}
          errorTitle="Couldn't load discrepancies"
        >
          {({ discrepancies: rows }) => (
            <RecordList of={rows} rowKey="discrepancy_id" nameOf={discrepancyName}>
              {(row) => {
                const id = row.discrepancy_id;
                const isOpen = row.status === 'OPEN';
                return (
                  <ListEntry>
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
                      <Resolve
                        id={id}
                        countryId={countryId}
                        onClose={() => setResolving(undefined)}
                      />
                    )}
                  </ListEntry>
                );
              }}
            </RecordList>
          )}
        </DeskRead>
        <NewDiscrepancy countryId={countryId} />
      </Section>
    </Card>
  );
}

const discrepancyName = ({ kind, sweep_id }: TreasuryDiscrepancy) =>
  joined(sentenceCodeFirstKept(kind), sweep_id && `transfer ${lastEight(sweep_id)}`);

const discrepancyTitle = ({ kind, status, sweep_id, opened_at }: TreasuryDiscrepancy) =>
  joined(
    sentenceCodeFirstKept(kind),
    lowerCode(status),
    sweep_id && `transfer ${lastEight(sweep_id)}`,
    formatDateTime(opened_at),
  );

interface ResolveProps {
  id: string;
  countryId: string;
  onClose: () => void;
}

function Resolve({ id, countryId, onClose }: ResolveProps) {
  const form = useForm(
    { resolution: '' },
    { of: id, kinds: { resolution: atLeast(LEAST) }, once: true, draft: 'resolution' },
  );
  const resolve = useWrite({
    form,
    ...TREASURY_WRITE,
    restsOn: asSeen(treasuryDiscrepancies(countryId), ({ discrepancies }) => {
      const now = discrepancies.find(({ discrepancy_id }) => discrepancy_id === id);
      return now && { status: now.status, detail: now.detail };
    }),
    send: async (_, { still }) => resolveTreasuryDiscrepancy(id, form.toSend('resolution'), still),
    done: 'Discrepancy resolved.',
  });
  const send = async () => {
    if (await resolve.run()) onClose();
  };
  return (
    <SendForm
      of={resolve}
      label="Resolve"
      onSend={send}
      beside={
        <Button variant="secondary" onPress={onClose}>
          Cancel
        </Button>
      }
    >
      <TextInput label="Resolution" {...form.field('resolution')} />
    </SendForm>
  );
}

function NewDiscrepancy({ countryId }: { countryId: string }) {
  const form = useForm(
    { kind: 'AMOUNT', detail: '', transferId: '' },
    { kinds: { detail: atLeast(LEAST) }, once: true },
  );
  const open = useWrite({
    form,
    ...TREASURY_WRITE,
    send: async () =>
      raiseTreasuryDiscrepancy({
        countryId,
        kind: form.values.kind,
        detail: form.toSend('detail'),
        transferId: form.toSend('transferId'),
      }),
    done: 'Discrepancy opened.',
  });
  return (
    <SendForm of={open} label="Open discrepancy" variant="secondary">
      <Grid minColumnWidth={220} maxColumns={3}>
        <Select label="Kind" options={codeOptions(DISCREPANCY_KINDS)} {...form.choice('kind')} />
        <TextInput label="Detail" {...form.field('detail')} />
        <TextInput
          label="Transfer id (optional)"
          autoCapitalize="none"
          {...form.field('transferId')}
        />
      </Grid>
    </SendForm>
  );
}
