import { Badge, Button, Card, formatDateTime, formatUgx, Row } from '@vemora/ui';
import type { FinanceSettlement } from '../../../api/finance/settlementRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { lastEightOrDash, orDash } from '../../../desk-kit/words';
import { useFinancePlace } from '../shared/useFinancePlace';
import { settlementStatus } from './settlementWords';

/** A payout at a glance, with the ways to its postings and to the partners. */
export function SettlementSummary({ batch }: { batch: FinanceSettlement }) {
  const { batchId, balanced } = batch;
  const { linkOnTop } = useAppNavigation();
  const { open } = useFinancePlace();
  const status = settlementStatus(batch.status);
  return (
    <Card>
      <RecordLine
        title={`${batch.party_name ?? lastEightOrDash(batch.partyId)} · batch ${lastEightOrDash(batchId)}`}
        mark={
          <>
            <Badge tone={status.tone}>{status.label}</Badge>
            <Badge tone={balanced ? 'neutral' : 'alert'}>
              {balanced ? 'Ledger reconciles' : 'Ledger does NOT reconcile'}
            </Badge>
          </>
        }
        lines={summaryLines(batch)}
      />
      <Row wrap gap={2} style={{ marginTop: 12 }}>
        <Button variant="secondary" size="sm" {...open('ledger', `batch:${batchId}`)}>
          Ledger entries
        </Button>
        <Button variant="secondary" size="sm" {...linkOnTop('Partners')}>
          Partners
        </Button>
      </Row>
    </Card>
  );
}

function summaryLines(batch: FinanceSettlement) {
  const { window, payout_account: account, transactionCost: cost, outcome } = batch;
  return [
    `${batch.approval?.sentAt ? 'Sent' : 'To send'} ${formatUgx(batch.sentAmount)} · ledger ${formatUgx(batch.entriesTotal)} · ${orDash(batch.entryCount)} entries · ${batch.order_ids.length} orders`,
    window && `Period ${formatDateTime(window.start)} – ${formatDateTime(window.end)}`,
    account
      ? `Payout to ${orDash(account.type)} ${account.provider ?? ''} ${account.destination ?? ''}`
      : 'No current payout account.',
    batch.providerReference && `Provider reference ${batch.providerReference}`,
    cost &&
      `Payout transaction cost ${formatUgx(cost.amount)} (${
        cost.recoveredInBatchId
          ? `recovered in ${lastEightOrDash(cost.recoveredInBatchId)}`
          : 'not yet recovered'
      })`,
    outcome?.note && `Outcome note: ${outcome.note}`,
  ];
}
