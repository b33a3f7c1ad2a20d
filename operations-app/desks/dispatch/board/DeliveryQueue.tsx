import { Badge, LoadingSkeleton, Row, ThemedText } from '@vemora/ui';
import type { DispatchBoard, DispatchBoardRow } from '../../../api/dispatch/dispatch';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { QueueRow } from '../../../desk-kit/layout/QueueRow';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Queue, RowLink } from '../../../desk-kit/read/useQueue';
import type { Read } from '../../../desk-kit/read/useRead';
import { deliveryLine, deliveryTitle } from './deliveryWords';

interface Props {
  queue: Queue<NonNullable<AppStackParams['Dispatch']>>;
  of: Read<DispatchBoard>;
}

/** The deliveries of one tab, the longest waiting first. */
export const DeliveryQueue = ({ queue, of: board }: Props) => (
  <DeskRead
    of={board}
    compact
    errorTitle="Couldn't load dispatch"
    skeleton={<LoadingSkeleton rows={8} label="Loading dispatch" />}
  >
    {({ rows, capped_at }) => (
      <>
        <RecordList
          of={rows}
          rowKey="fulfillment_group_id"
          empty={{ icon: 'check-circle', title: 'Nothing here in your cities.' }}
        >
          {(row) => (
            <DeliveryRow
              row={row}
              readAt={board.dataUpdatedAt}
              link={queue.row(row.fulfillment_group_id)}
            />
          )}
        </RecordList>
        {rows.length >= capped_at && (
          <ThemedText variant="bodySmall" tone="muted">
            {`Showing the oldest ${capped_at}.`}
          </ThemedText>
        )}
      </>
    )}
  </DeskRead>
);

interface RowProps {
  row: DispatchBoardRow;
  readAt: number;
  link: RowLink;
}

function DeliveryRow({ row, readAt, link }: RowProps) {
  const { warnings, state } = row;
  return (
    <QueueRow {...link} needsAttention={warnings.length > 0}>
      <Row wrap gap={1} justify="space-between">
        <ThemedText variant="subheading">{deliveryTitle(row)}</ThemedText>
        <Badge tone={warnings.length > 0 ? 'alert' : 'neutral'}>{state}</Badge>
      </Row>
      <ThemedText variant="bodySmall" tone="muted">
        {deliveryLine(row, readAt)}
      </ThemedText>
      {warnings.length > 0 && (
        <Row wrap gap={1}>
          {warnings.map(({ message }) => (
            <Badge key={message} tone="alert">
              {message}
            </Badge>
          ))}
        </Row>
      )}
    </QueueRow>
  );
}
