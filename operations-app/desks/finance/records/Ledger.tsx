import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  formatDateTime,
  formatUgx,
  Grid,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import type { LedgerRow } from '../../../api/finance/financeRecords';
import { day, recordId } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { joined, lastEightOrDash } from '../../../desk-kit/words';
import { financeLedger } from '../queries';
import { MoneyRecord } from '../shared/MoneyRecord';
import { MoneyRecords } from '../shared/MoneyRecords';
import { Status } from '../shared/Status';
import {
  LEDGER_FIELDS,
  type LedgerField,
  ledgerFields,
  ledgerFilters,
  postingWords,
} from './ledgerWords';

const FIELDS = Object.entries(LEDGER_FIELDS) as [LedgerField, string][];

const KINDS = {
  orderId: recordId,
  paymentId: recordId,
  refundId: recordId,
  batchId: recordId,
  accountRef: recordId,
  from: day,
  to: day,
};

/** All postings. They are only read: what moves money posts them. */
export function Ledger() {
  const queue = useQueue(usePlace('Finance'));
  const { params, filter, page } = queue;
  const applied = ledgerFields(params);
  // Another link into the money history begins afresh.
  const form = useForm(applied, { of: JSON.stringify(applied), kinds: KINDS });
  const read = useQuery(financeLedger(ledgerFilters(applied), page));
  const apply = () =>
    filter(Object.fromEntries(FIELDS.map(([name]) => [name, form.values[name] || undefined])));
  return (
    <Stack gap={3}>
      <ThemedText variant="caption" tone="muted">
        The ledger is the financial record. It is read-only here; postings change only through
        payments, refunds and settlements.
      </ThemedText>
      <SendOnEnter fromAny onSend={form.readable ? apply : undefined}>
        <Grid minColumnWidth={150} maxColumns={5} gap={2} style={{ alignItems: 'flex-end' }}>
          {FIELDS.map(([name, label]) => (
            <TextInput key={name} label={label} autoCapitalize="none" {...form.field(name)} />
          ))}
        </Grid>
        <Button size="sm" disabled={!form.readable} onPress={apply}>
          Apply
        </Button>
      </SendOnEnter>
      <Status of={read}>
        {(list) => (
          <>
            {list.items.length > 0 && list.totals && (
              <ThemedText variant="bodySmall" tone="muted">
                {joined(
                  `Debits ${formatUgx(list.totals.debit)}`,
                  `credits ${formatUgx(list.totals.credit)}`,
                  list.range && `${list.range.from} – ${list.range.to}`,
                )}
              </ThemedText>
            )}
            <MoneyRecords of={list} queue={queue} rowKey="entry_id">
              {(entry) => <PostingRow entry={entry} />}
            </MoneyRecords>
          </>
        )}
      </Status>
    </Stack>
  );
}

function PostingRow({ entry }: { entry: LedgerRow }) {
  const { entry_id, entry_type, posted_at, order_id, settlement_batch_id } = entry;
  return (
    <MoneyRecord
      title={postingWords(entry)}
      mark={<Badge>{entry_type}</Badge>}
      lines={[
        joined(
          `#${lastEightOrDash(entry_id)}`,
          formatDateTime(posted_at),
          order_id && `order ${lastEightOrDash(order_id)}`,
          settlement_batch_id && `batch ${lastEightOrDash(settlement_batch_id)}`,
        ),
      ]}
      opens={{ section: 'ledger', id: entry_id, name: `posting ${lastEightOrDash(entry_id)}` }}
    />
  );
}
