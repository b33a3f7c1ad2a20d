import { Badge, Card, Section, Stack, Table, type TableColumn } from '@vemora/ui';
import type { SettlementBatch } from '../../../api/accounts/settlements';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type PartyType, settlementBatches } from '../queries';
import { kampalaTime, newestPayouts, payoutStatus } from './payoutWords';
import { UnknownResolver } from './UnknownResolver';

const COLUMNS: TableColumn<SettlementBatch>[] = [
  {
    key: 'created',
    header: 'Created',
    primary: true,
    render: ({ created_at }) => kampalaTime(created_at),
  },
  {
    key: 'window',
    header: 'Window',
    grow: 2,
    render: ({ window_start, window_end }) =>
      window_start ? `${kampalaTime(window_start)} – ${kampalaTime(window_end)}` : 'requested',
  },
  { key: 'amount', header: 'UGX', align: 'right', render: ({ total_amount }) => total_amount },
  {
    key: 'status',
    grow: 1.6,
    header: 'Status',
    render: ({ status }) => {
      const { label, tone } = payoutStatus(status);
      return <Badge tone={tone}>{label}</Badge>;
    },
  },
  { key: 'note', header: 'Note', grow: 2, render: ({ outcome_note }) => outcome_note },
];

interface Props {
  partyType: PartyType;
  partyId: string;
  /** The partner's name. */
  label: string;
}

/** What a merchant or a delivery partner was paid lately. */
export function SettlementCadencePanel({ partyType, partyId, label }: Props) {
  const read = useRead(settlementBatches(partyType, partyId));
  return (
    <Stack gap={3}>
      <Card>
        <Section
          title={`Payouts: ${label}`}
          description="Paid when the partner requests it: any day, once a day, no schedule and no approval. Vemora pays every transfer cost."
        />
      </Card>
      <Section title="Recent payouts">
        <DeskRead of={read} errorTitle="Could not load the payouts.">
          {(batches) => {
            const newest = newestPayouts(batches);
            return (
              <Stack gap={3}>
                <Table columns={COLUMNS} rows={newest} rowKey={({ batch_id }) => batch_id} />
                {newest
                  .filter(({ status }) => status === 'UNKNOWN')
                  .map((batch) => (
                    <UnknownResolver
                      key={batch.batch_id}
                      of={batch}
                      read={settlementBatches(partyType, partyId)}
                    />
                  ))}
              </Stack>
            );
          }}
        </DeskRead>
      </Section>
    </Stack>
  );
}
