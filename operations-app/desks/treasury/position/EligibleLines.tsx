import { useQuery } from '@tanstack/react-query';
import { Badge, formatDateTime, ListGroup } from '@vemora/ui';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined, lastEight } from '../../../desk-kit/words';
import { eligibleLines } from '../queries';
import { formatAmount } from '../treasuryWords';

/** The order lines whose revenue may be moved. */
export function EligibleLines({ country: { country_id, currency } }: { country: TreasuryCountry }) {
  const lines = useQuery(eligibleLines(country_id));
  const money = (amount: string) => formatAmount(amount, currency);
  return (
    <DeskRead
      of={lines}
      compact
      afterFailure="goes"
      errorTitle="Couldn't load the eligible lines"
      isEmpty={({ eligible_lines }) => eligible_lines.length === 0}
      empty={{ icon: 'wallet', title: 'No order line is eligible yet.' }}
    >
      {({ eligible_lines }) => (
        <ListGroup>
          {eligible_lines.map((line) => (
            <ListEntry key={line.order_line_id}>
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
          ))}
        </ListGroup>
      )}
    </DeskRead>
  );
}
