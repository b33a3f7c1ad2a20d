import { LoadingSkeleton, Screen } from '@vemora/ui';
import { useAppNavigation, useRouteParams } from '../../desk-kit/navigation';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { isSettled } from '../../desk-kit/read/isSettled';
import { useRead } from '../../desk-kit/read/useRead';
import { AskAssistantButton } from '../chats/shared/AskAssistantButton';
import { OrderRecord } from './detail/OrderRecord';
import { orderDetail } from './queries';
import { visibleOrderReference } from './shared/orderWords';
import { useOrderAhead } from './shared/useOrderAhead';

/** The full record of one order. Nothing of one order may turn up in another. */
export function OrderDetail() {
  const { orderId = '' } = useRouteParams('OrderDetail');
  return <FullOrder key={orderId} orderId={orderId} />;
}

function FullOrder({ orderId }: { orderId: string }) {
  const read = useRead(orderDetail(orderId));
  useOrderAhead(orderId);
  const { linkTo } = useAppNavigation();
  const order = read.data?.order;
  return (
    <Screen
      width="max"
      back={{ label: 'Orders', ...linkTo('Orders') }}
      title={order ? `Order ${visibleOrderReference(order)}` : 'Order'}
      actions={order && <AskAssistantButton type="ORDER" id={orderId} />}
    >
      <DeskRead
        of={read}
        errorTitle="Couldn't load this order"
        skeleton={<LoadingSkeleton shape="detail" label="Loading order" />}
        isEmpty={(detail) => !detail}
        empty={{ icon: 'package', title: 'Order not found.' }}
      >
        {(detail) => detail && <OrderRecord of={detail} isCurrent={isSettled(read)} />}
      </DeskRead>
    </Screen>
  );
}
