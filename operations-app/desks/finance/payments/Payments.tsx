import {
  Badge,
  ChoiceButtons,
  formatDateTime,
  formatUgx,
  Stack,
  Tabs,
  ThemedText,
} from '@vemora/ui';
import type { FinancePaymentRow } from '../../../api/finance/financeRecords';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import { rowsRead, withCounts } from '../../../desk-kit/read/tabCounts';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { exactOrderReference, joined, lastEightOrDash } from '../../../desk-kit/words';
import { financePayments } from '../queries';
import { MoneyRecord } from '../shared/MoneyRecord';
import { MoneyRecords } from '../shared/MoneyRecords';
import { Status } from '../shared/Status';
import { useShownRead } from '../shared/useShownRead';
import { reconciliationTone } from './paymentWords';

const TABS = [
  { key: 'ALL', label: 'All' },
  { key: 'SUCCESSFUL', label: 'Successful' },
  { key: 'PENDING', label: 'Pending' },
  { key: 'FAILED', label: 'Failed' },
  { key: 'MISMATCH', label: 'Mismatch' },
];

const PROVIDERS = [
  { value: '', label: 'Any provider' },
  { value: 'MTN', label: 'MTN' },
  { value: 'AIRTEL', label: 'AIRTEL' },
  { value: 'CARD', label: 'Card (Visa / Mastercard)' },
];

/** What customers paid, or tried to pay. */
export function Payments({ orderId }: { orderId?: string }) {
  const queue = useQueue(usePlace('Finance'));
  const { params, filter, page } = queue;
  const { q } = params;
  const tab = TABS.find(({ key }) => key === params.list)?.key ?? 'ALL';
  const provider = knownChoice(PROVIDERS, params.provider) ?? '';
  const read = useShownRead(financePayments({ tab, provider, q, page, orderId }));
  return (
    <Stack gap={3}>
      <Tabs
        variant="pill"
        accessibilityLabel="Payments"
        tabs={withCounts(TABS, currentAnswer(read)?.counts)}
        active={tab}
        onChange={(list) => filter({ list })}
      />
      <SearchOnPress
        label="Search payments"
        placeholder="Order number, payment ID or provider reference"
        term={q}
        onSearch={(text) => filter({ q: text || undefined })}
      />
      <ChoiceButtons
        label="Provider"
        options={PROVIDERS}
        value={provider}
        onValueChange={(next) => filter({ provider: next || undefined })}
      />
      {orderId && (
        <ThemedText variant="caption" tone="muted">
          {`Showing payments of order ${lastEightOrDash(orderId)}`}
        </ThemedText>
      )}
      <Status of={rowsRead(read)}>
        {(list) => (
          <MoneyRecords of={list} queue={queue} rowKey="payment_intent_id">
            {(payment) => <PaymentRow payment={payment} />}
          </MoneyRecords>
        )}
      </Status>
    </Stack>
  );
}

function PaymentRow({ payment }: { payment: FinancePaymentRow }) {
  const { payment_intent_id: id, state, reconciliation, provider_reference } = payment;
  const order = exactOrderReference(payment.order_number, payment.order_id);
  return (
    <MoneyRecord
      title={`#${order} · ${formatUgx(payment.amount)}`}
      mark={
        <>
          <Badge>{payment.provider || payment.method}</Badge>
          <Badge tone={state === 'FAILED' ? 'alert' : 'neutral'}>{state}</Badge>
          <Badge tone={reconciliationTone(reconciliation)}>{reconciliation}</Badge>
        </>
      }
      lines={[
        joined(
          `Payment ${lastEightOrDash(id)}`,
          formatDateTime(payment.created_at),
          provider_reference && `ref ${provider_reference}`,
        ),
      ]}
      opens={{ section: 'payments', id: id, name: `payment of ${order}` }}
    />
  );
}
