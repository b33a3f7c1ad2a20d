import { Button, Row } from '@vemora/ui';
import { useAppNavigation } from '../../desk-kit/navigation';

/** The ways from a delivery to its order. */
export function OrderButtons({ orderId }: { orderId: string }) {
  const { linkTo } = useAppNavigation();
  return (
    <Row wrap gap={2}>
      <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
        Open order
      </Button>
      <Button variant="secondary" size="sm" {...linkTo('LiveMap', { focusOrderId: orderId })}>
        Open on map
      </Button>
    </Row>
  );
}
