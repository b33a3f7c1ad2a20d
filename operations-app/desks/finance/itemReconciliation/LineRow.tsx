import type { ReportedLine } from '../../../api/finance/itemReconciliation';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { spacedCode } from '../../../desk-kit/words';
import { Entry } from './Entry';
import { EntryRow } from './EntryRow';
import { Page } from './Page';
import { RefundRow } from './RefundRow';
import { recorded } from './reportWords';

/** An order line with all that its money became. */
export function LineRow({ line }: { line: ReportedLine }) {
  const { lineId, goods, originalDelivery, subsidy, issues, items, refunds, entries } = line;
  return (
    <Entry
      title={`Order line ${lineId}`}
      lines={[`Goods ${goods} · original delivery ${originalDelivery} · subsidy ${subsidy}`]}
      issues={issues}
    >
      <Unfold
        words={{
          show: `View ${items.length} item(s), ${refunds.length} refund(s), ${entries.length} entries`,
          hide: 'Hide order line',
        }}
      >
        <Page title="Purchase allocations" of={items}>
          {(item) => (
            <RecordLine
              title={`Item ${item.itemId ?? 'unassigned'} · ${spacedCode(item.attribution)}`}
              lines={[
                `Goods ${item.goods} · delivery ${item.delivery} · subsidy ${item.subsidy} · paid commission ${recorded(item.paidCommission)} · subsidy commission ${recorded(item.subsidyCommission)}`,
              ]}
            />
          )}
        </Page>
        <Page title="Refunds" of={refunds}>
          {(refund) => <RefundRow refund={refund} />}
        </Page>
        <Page title="Original ledger entries" of={entries}>
          {(entry) => <EntryRow entry={entry} />}
        </Page>
      </Unfold>
    </Entry>
  );
}
