import { formatDateTime } from '@vemora/ui';
import type { WardDetail } from '../../../api/wardDesk/wardDesk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { sentenceCode } from '../../../desk-kit/words';
import { orderReference } from '../wardWords';

/** What is wrong with the ward's orders. */
export const Problems = ({ of: ward }: { of: WardDetail }) => (
  <RecordList
    of={ward.problems}
    rowKey="flagId"
    empty={{ icon: 'flag', title: 'No open problems in this ward.' }}
  >
    {({ reason, orderId, since }) => (
      <ListEntry>
        <RecordLine
          title={sentenceCode(reason)}
          lines={[`Order ${orderReference(ward, orderId)} · since ${formatDateTime(since)}`]}
        />
      </ListEntry>
    )}
  </RecordList>
);
