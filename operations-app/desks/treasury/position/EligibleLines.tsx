import { Badge, formatDateTime } from '@vemora/ui';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight } from '../../../desk-kit/words';
import { eligibleLines } from '../queries';
import { formatAmount } from '../treasuryWords';

/** The order lines whose revenue may be moved. */
export function EligibleLines({ country: { country_id, currency } }: { country: TreasuryCountry }) {
  const lines = useRead(eligibleLines(country_id));
  const money = (amount: string) => formatAmount(amount, currency);
  return (
    <DeskRead of={lines} compact errorTitle="Couldn't load the eligible lines">
      {({ eligible_lines }) => (
        <RecordList
          of={eligible_lines}
          rowKey="order_line_id"
          empty={{ icon: 'wallet', title: 'No order line is eligible yet.' }}
        >
          {(line) => (
            <ListEntry>
              <RecordLine
                title={money(line.sweepable)}
                mark={<Badge>{line.line_state}</Badge>}
                lines={[
                  joined(
                    `Order ${lastEight(line.order_id)}`,
                    `line ${lastEight(line.order_line_id)}`,
                    line.merchant_name,
                    `order ${line.order_state}`,
                  ),
                  joined(
                    `Completed ${formatDateTime(line.completed_at)}`,
                    `refund window ended ${formatDateTime(line.refund_window_ended_at)}`,
                  ),
                  joined(
                    `Net revenue ${money(line.net_revenue)}`,
                    `already transferred ${money(line.previously_swept)}`,
                    `reserved in open transfers ${money(line.reserved_in_open_transfers)}`,
                  ),
                ]}
              />
            </ListEntry>
          )}
        </RecordList>
      )}
    </DeskRead>
  );
}
