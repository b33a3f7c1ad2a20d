import { Card } from '@vemora/ui';
import { MOTORS_PAGE_SIZE } from '../../../api/merchants/merchantTools';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { useToldInList } from '../../../desk-kit/layout/useToldInList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { motorsBusinesses } from '../queries';
import { motorApprovalStatuses } from '../shared/motors';
import { MotorsBusiness } from './MotorsBusiness';
import { MotorsBusinessList } from './MotorsBusinessList';

/** Businesses that sell vehicles, or want to. */
export function MotorsBusinessApprovals() {
  const place = usePlace('MerchantAccounts');
  const queue = useQueue(place, { record: 'businessId' });
  // Who mistyped an id comes back to it.
  const lookup = useForm({ shown: false, id: '' });
  const { params, page, selected } = queue;
  const status = motorApprovalStatuses.find((known) => known === params.status) ?? 'WAITING';
  const offset = (page - 1) * MOTORS_PAGE_SIZE;
  const list = useRead(motorsBusinesses(status, params.q ?? '', offset));
  const saved = useToldInList(selected);
  const listed = list.data?.entitlements?.find(({ merchantId }) => merchantId === selected);
  return (
    <Card>
      <ListOrRecord
        // After a decision the list begins at its top, where it is told.
        key={String(saved.isTold)}
        opened={selected}
        list={
          <MotorsBusinessList
            isSaved={saved.isTold}
            queue={queue}
            status={status}
            offset={offset}
            list={list}
            lookup={lookup}
          />
        }
      >
        {selected && (
          <MotorsBusiness
            merchantId={selected}
            name={listed?.merchantName ?? 'Vehicle seller'}
            onBack={queue.close}
            onSaved={saved.tell}
            // The business may have left this page, and this list.
            onDone={() => queue.filter({})}
          />
        )}
      </ListOrRecord>
    </Card>
  );
}
