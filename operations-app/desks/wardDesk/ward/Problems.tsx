import { EmptyState, formatDateTime, ListGroup } from '@vemora/ui';
import type { WardDetail } from '../../../api/wardDesk/wardDesk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { sentenceCode } from '../../../desk-kit/words';
import { orderReference } from '../wardWords';

/** What is wrong with the ward's orders. */
export const Problems = ({ of: ward }: { of: WardDetail }) =>
  ward.problems.length > 0 ? (
    <ListGroup>
      {ward.problems.map(({ flagId, reason, orderId, since }) => (
        <ListEntry key={flagId}>
          <RecordLine
            title={sentenceCode(reason)}
            lines={[`Order ${orderReference(ward, orderId)} · since ${formatDateTime(since)}`]}
          />
        </ListEntry>
      ))}
    </ListGroup>
  ) : (
    <EmptyState compact icon="flag" title="No open problems in this ward." />
  );
