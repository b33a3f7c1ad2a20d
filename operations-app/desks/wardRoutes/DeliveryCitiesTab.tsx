import { InlineAlert } from '@vemora/ui';
import type { DeliveryCity, WardRoutesData } from '../../api/wardRoutes/wardRoutes';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { EditDeliveryCity } from './EditDeliveryCity';
import type { RouteTabProps } from './useRouteWrite';

const membersLine = ({ cityIds }: DeliveryCity, { cities }: WardRoutesData): string =>
  cityIds.length
    ? cityIds.map((cityId) => cities.find((city) => city.cityId === cityId)?.name ?? '').join(', ')
    : 'No cities';

/** Which cities count as one for deliveries. */
export function DeliveryCitiesTab(props: RouteTabProps) {
  const { data } = props;
  return (
    <>
      <InlineAlert>
        Cities in one delivery city are treated as a single city for delivery: no intercity delivery
        between them, and intracity routes and Delivery Partners cross them.
      </InlineAlert>
      <RecordList of={data.deliveryCities} rowKey="groupId" empty="No delivery cities yet.">
        {(one) => (
          <ListEntry>
            <RecordLine title={one.name} lines={[membersLine(one, data)]} />
          </ListEntry>
        )}
      </RecordList>
      {data.canSetDeliveryCities ? (
        <EditDeliveryCity {...props} />
      ) : (
        <InlineAlert>
          Delivery cities are set by the Country CEO or a national Delivery Partner Officer.
        </InlineAlert>
      )}
    </>
  );
}
