import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  Card,
  formatDateTime,
  formatNumber,
  formatUgx,
  type Link,
  Row,
  Section,
  ThemedText,
} from '@vemora/ui';
import type { FinanceLedgerEntry } from '../../../api/finance/financeRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, lastEightOrDash } from '../../../desk-kit/words';
import { financeLedgerEntry } from '../queries';
import { ItemReconciliationPanel } from '../shared/ItemReconciliationPanel';
import { Status } from '../shared/Status';
import { useFinancePlace } from '../shared/useFinancePlace';
import { postingWords } from './ledgerWords';

/** One posting, with those that were made together with it. */
export const LedgerDetail = ({ id }: { id: string }) => (
  <Status of={useQuery(financeLedgerEntry(id))}>
    {(entry) => (
      <>
        <Card>
          <RecordLine
            title={`Entry ${lastEightOrDash(id)} · ${entry.side} ${entry.account_type} ${formatNumber(entry.amount)} ${entry.currency}`}
            lines={[
              joined(
                entry.entry_type,
                `posted ${formatDateTime(entry.posted_at)}`,
                entry.account_ref_id && `account ${entry.account_ref_id}`,
              ),
              entry.reverses_entry_id && `Reverses ${lastEightOrDash(entry.reverses_entry_id)}`,
              entry.reversed_by.length > 0 &&
                `Reversed by ${entry.reversed_by.map(lastEightOrDash).join(', ')}`,
            ]}
          />
          <EntryLinks entry={entry} />
        </Card>
        <PostingGroup of={entry.posting_group} opened={id} />
        <ItemReconciliationPanel kind="ledger" id={id} />
      </>
    )}
  </Status>
);

function EntryLinks({ entry }: { entry: FinanceLedgerEntry }) {
  const { order_id, payment_intent_id, settlement_batch_id, refund_ids } = entry;
  const { linkTo } = useAppNavigation();
  const { open } = useFinancePlace();
  const links: { key: string; label: string; link: Link }[] = [];
  const add = (label: string, key: string, link: Link) => links.push({ key, label, link });
  if (order_id) add('Open order', order_id, linkTo('OrderDetail', { orderId: order_id }));
  if (payment_intent_id) add('Payment', payment_intent_id, open('payments', payment_intent_id));
  if (settlement_batch_id) {
    add('Settlement', settlement_batch_id, open('settlements', settlement_batch_id));
  }
  for (const refund of refund_ids) add('Refund', refund, open('refunds', refund));
  return (
    <Row wrap gap={2} style={{ marginTop: 12 }}>
      {links.map(({ key, label, link }) => (
        <Button key={key} variant="secondary" size="sm" {...link}>
          {label}
        </Button>
      ))}
    </Row>
  );
}

interface GroupProps {
  of: FinanceLedgerEntry['posting_group'];
  opened: string;
}

const PostingGroup = ({ of: { balanced, entries, debit, credit }, opened }: GroupProps) => (
  <Card>
    <Section
      title="Posting group"
      meta={
        <Badge tone={balanced ? 'neutral' : 'alert'}>
          {balanced ? 'Balanced' : 'Not balanced'}
        </Badge>
      }
      description="Entries of the same order line posted together (within 2 seconds)."
    >
      {entries.map((entry) => (
        <ThemedText key={entry.entry_id} variant="bodySmall">
          {`${entry.entry_id === opened ? '▶ ' : ''}${postingWords(entry)} · ${entry.entry_type}`}
        </ThemedText>
      ))}
      <ThemedText variant="bodySmall" tone="muted">
        {`Debits ${formatUgx(debit)} · credits ${formatUgx(credit)}`}
      </ThemedText>
    </Section>
  </Card>
);
