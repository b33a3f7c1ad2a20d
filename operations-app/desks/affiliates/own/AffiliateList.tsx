import { Badge, Button, formatDateTime, formatUgx, type Link } from '@vemora/ui';
import type { AffiliateRow } from '../../../api/affiliates/affiliates';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import { entityText } from '../affiliateWords';
import { affiliateKey } from '../earnings/commissionFilter';

interface Props {
  rows: readonly AffiliateRow[];
  /** What shows the earnings from one affiliate. */
  onOpen: (row: AffiliateRow) => Link;
  /** Begins to move an affiliate to another worker, for those who may. */
  onTransfer?: (row: AffiliateRow) => void;
}

/** The people whom a worker brought in. */
export function AffiliateList({ rows, onOpen, onTransfer }: Props) {
  return (
    <RecordList
      of={rows}
      rowKey={affiliateKey}
      empty={{
        icon: 'users',
        title: 'No affiliates yet',
        description: 'People who join through your invitation links appear here.',
      }}
    >
      {(row) => (
        <ListEntry>
          <RecordLine
            title={row.name}
            mark={
              <Badge tone={row.currentlyAssigned ? 'healthy' : 'neutral'}>
                {row.currentlyAssigned ? 'Assigned to this worker' : 'Transferred away'}
              </Badge>
            }
            lines={[
              joined(
                entityText(row.entityType),
                row.status,
                `joined ${formatDateTime(row.attributedAt)}`,
              ),
              earnedWords(row),
            ]}
            actions={
              <>
                <Button
                  variant="secondary"
                  size="sm"
                  testID={`affiliate-open-${row.entityId}`}
                  {...onOpen(row)}
                >
                  See earnings
                </Button>
                {onTransfer && row.currentlyAssigned && (
                  <Button
                    variant="secondary"
                    size="sm"
                    testID={`affiliate-transfer-${row.entityId}`}
                    onPress={() => onTransfer(row)}
                  >
                    Transfer
                  </Button>
                )}
              </>
            }
          />
        </ListEntry>
      )}
    </RecordList>
  );
}

const earnedWords = (row: AffiliateRow): string =>
  joined(
    `${row.revenueEvents} revenue ${row.revenueEvents === 1 ? 'event' : 'events'}`,
    `Vemora earned ${formatUgx(row.vemoraRevenue)}`,
    `this month ${formatUgx(row.currentMonthCommission)}`,
    `lifetime ${formatUgx(row.lifetimeCommission)}`,
  );
