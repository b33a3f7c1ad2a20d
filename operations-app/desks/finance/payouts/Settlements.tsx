import { Badge, formatDateTime, formatUgx, Stack, Tabs, ThemedText } from '@vemora/ui';
import type { FinanceSettlements, SettlementBatch } from '../../../api/finance/settlementRecords';
import { type Figure, Figures } from '../../../desk-kit/layout/Figures';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import { rowsRead, withCounts } from '../../../desk-kit/read/tabCounts';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { joined, lastEightOrDash, orDash } from '../../../desk-kit/words';
import { financeSettlements } from '../queries';
import { MoneyRecord } from '../shared/MoneyRecord';
import { MoneyRecords } from '../shared/MoneyRecords';
import { Status } from '../shared/Status';
import { useShownRead } from '../shared/useShownRead';
import { actorWords, SETTLEMENT_STATUSES, settlementStatus } from './settlementWords';

const figures = (overview: NonNullable<FinanceSettlements['overview']>): Figure[] => [
  { label: 'Merchants unsettled', value: formatUgx(overview.merchant_unsettled) },
  { label: 'Delivery Partners unsettled', value: formatUgx(overview.rider_unsettled) },
  { label: 'Paid (all batches)', value: formatUgx(overview.paid_total) },
  { label: 'Exceptions', value: orDash(overview.exceptions), alert: overview.exceptions > 0 },
];

/** What merchants and delivery partners withdrew of their earnings. */
export function Settlements({ partyId }: { partyId?: string }) {
  const queue = useQueue(usePlace('Finance'));
  const { params, filter, page } = queue;
  const { q } = params;
  const tab = SETTLEMENT_STATUSES.find(({ key }) => key === params.list)?.key ?? 'UNKNOWN';
  const read = useShownRead(financeSettlements({ tab, page, partyId, q }));
  const current = currentAnswer(read);
  return (
    <Stack gap={3}>
      {current?.overview && <Figures of={figures(current.overview)} minColumnWidth={140} />}
      <ThemedText variant="caption" tone="muted">
        Partners request their own withdrawals. Only unknown or failed payouts need investigation;
        old approval records are history.
      </ThemedText>
      <SearchOnPress
        label="Find payout"
        placeholder="Full payout or partner ID"
        term={q}
        onSearch={(text) => filter({ q: text || undefined })}
      />
      <Tabs
        variant="pill"
        accessibilityLabel="Payouts"
        tabs={withCounts(SETTLEMENT_STATUSES, current?.counts)}
        active={tab}
        onChange={(list) => filter({ list })}
      />
      {partyId && (
        <ThemedText variant="caption" tone="muted">
          {`Showing batches of partner ${lastEightOrDash(partyId)}`}
        </ThemedText>
      )}
      <Status of={rowsRead(read)}>
        {(list) => (
          <MoneyRecords of={list} queue={queue} rowKey="batch_id">
            {(batch) => <BatchRow batch={batch} />}
          </MoneyRecords>
        )}
      </Status>
    </Stack>
  );
}

function BatchRow({ batch }: { batch: SettlementBatch }) {
  const { batch_id, party_id, party_name, created_by, approved_by, rejected_by, window } = batch;
  const status = settlementStatus(batch.status);
  return (
    <MoneyRecord
      title={`${party_name ?? lastEightOrDash(party_id)} · ${formatUgx(batch.total_amount)}`}
      mark={
        <>
          <Badge>{batch.party_type}</Badge>
          <Badge tone={status.tone}>{status.label}</Badge>
        </>
      }
      lines={[
        created_by &&
          joined(
            `Created by ${actorWords(created_by)}`,
            approved_by && `approved by ${actorWords(approved_by)}`,
            rejected_by && `rejected by ${actorWords(rejected_by)}`,
          ),
        joined(
          `Batch ${lastEightOrDash(batch_id)}`,
          formatDateTime(batch.created_at),
          window && `period ${formatDateTime(window.start)} – ${formatDateTime(window.end)}`,
        ),
      ]}
      opens={{ section: 'settlements', id: batch_id, name: `batch ${lastEightOrDash(batch_id)}` }}
    />
  );
}
