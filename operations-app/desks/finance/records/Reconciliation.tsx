import {
  Badge,
  Button,
  ChoiceButtons,
  formatUgx,
  Grid,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import type { FinanceReconciliation, MoneyByStatus } from '../../../api/finance/financeRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { Figures } from '../../../desk-kit/layout/Figures';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { exactOrderReference, joined, lastEightOrDash } from '../../../desk-kit/words';
import { financeReconciliation } from '../queries';
import { MoneyRecord } from '../shared/MoneyRecord';
import { Status } from '../shared/Status';
import { useShownRead } from '../shared/useShownRead';

const PROVIDERS = [
  { value: '', label: 'Any provider' },
  { value: 'MTN', label: 'MTN' },
  { value: 'AIRTEL', label: 'AIRTEL' },
];

const figuresOf = (payments: NonNullable<FinanceReconciliation['payments']>) => [
  { label: 'Internal transactions', value: payments.internal_transactions },
  {
    label: 'Provider transactions',
    value: payments.provider_transactions ?? 'Not available',
    hint: payments.provider_transactions_note,
  },
  { label: 'Matched', value: payments.matched },
  { label: 'Pending', value: payments.pending },
  { label: 'Unresolved', value: payments.unresolved, alert: payments.unresolved > 0 },
  { label: 'Mismatch', value: payments.mismatch, alert: payments.mismatch > 0 },
  { label: 'Unreconciled amount', value: formatUgx(payments.unreconciled_amount) },
];

const byStatus = (sums: readonly MoneyByStatus[]): string =>
  joined(...sums.map(({ status, count, amount }) => `${status} ${count} (${formatUgx(amount)})`)) ||
  'none';

/** Whether the platform's payments match those of the providers. */
export function Reconciliation() {
  const { params, change } = usePlace('Finance');
  const { from = '', to = '' } = params;
  const provider = knownChoice(PROVIDERS, params.provider) ?? '';
  const form = useForm({ from, to, provider }, { of: `${from} ${to} ${provider}` });
  const read = useShownRead(financeReconciliation({ from, to, provider }));
  const apply = () =>
    change({
      from: form.read('from'),
      to: form.read('to'),
      provider: form.values.provider || undefined,
    });
  return (
    <Stack gap={3}>
      <SendOnEnter fromAny onSend={apply}>
        <Grid minColumnWidth={160} maxColumns={2}>
          <TextInput label="From (YYYY-MM-DD)" {...form.field('from')} />
          <TextInput label="To (YYYY-MM-DD)" {...form.field('to')} />
        </Grid>
        <Row wrap gap={2} justify="space-between">
          <ChoiceButtons label="Provider" options={PROVIDERS} {...form.choice('provider')} />
          <Button size="sm" onPress={apply}>
            Apply
          </Button>
        </Row>
      </SendOnEnter>
      <Status of={read}>{(answer) => <Records of={answer} />}</Status>
    </Stack>
  );
}

function Records({ of }: { of: FinanceReconciliation }) {
  const { range, provider, payments, settlement_batches, refund_payouts, exceptions } = of;
  return (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        {joined(`${range.from} – ${range.to}`, provider)}
      </ThemedText>
      {payments && <Figures of={figuresOf(payments)} minColumnWidth={120} />}
      <ThemedText variant="bodySmall" tone="muted">
        {`Settlement batches: ${byStatus(settlement_batches)}`}
      </ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {`Refund payouts: ${byStatus(refund_payouts)}`}
      </ThemedText>
      <RecordList
        of={exceptions}
        rowKey="payment_intent_id"
        empty={{ icon: 'receipt', title: 'No reconciliation exceptions.' }}
      >
        {(one) => (
          <MoneyRecord
            title={`#${exactOrderReference(one.order_number, one.order_id)} · ${formatUgx(one.amount)} · ${one.provider ?? ''} · ${one.state}`}
            mark={<Badge tone="alert">{one.reconciliation}</Badge>}
            opens={{
              section: 'payments',
              id: one.payment_intent_id,
              name: lastEightOrDash(one.payment_intent_id),
              button: 'Investigate',
            }}
          />
        )}
      </RecordList>
    </>
  );
}
