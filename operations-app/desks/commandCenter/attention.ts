import { formatDateTime } from '@vemora/ui';
import type { AttentionItem } from '../../api/commandCenter/commandCenter';
import type { OperationsModule } from '../../api/vocabulary';
import type { AppStackParams, RouteName } from '../../desk-kit/appStackParams';
import { joined, lastEight } from '../../desk-kit/words';
import type { Target } from './figures';

interface Way extends Target {
  label: string;
}

const to = <Name extends RouteName>(
  label: string,
  screen: Name,
  params?: AppStackParams[Name],
): Way => ({ label, screen, params });

export const attentionLine = ({ orderId, refId, since }: AttentionItem): string =>
  joined(
    orderId ? `Order ${lastEight(orderId)}` : refId,
    since && `since ${formatDateTime(since)}`,
  );

/** The desks that can act on an item, as far as the worker has them. */
export function waysFrom(item: AttentionItem, modules: ReadonlySet<OperationsModule>): Way[] {
  const { kind, refId, module } = item;
  const orderId = item.orderId || undefined;
  const agentId = item.agentId || undefined;
  const dispatches = modules.has('DISPATCH');
  const isDispatch = module === 'DISPATCH';
  const onMap = dispatches && (agentId || (orderId && isDispatch));
  const ways: (Way | false | undefined | '')[] = [
    orderId && modules.has('ORDERS') && to('Order Desk', 'OrderDesk', { orderId }),
    orderId && to('Open order', 'OrderDetail', { orderId }),
    onMap &&
      to('View on map', 'LiveMap', agentId ? { focusAgentId: agentId } : { focusOrderId: orderId }),
    module === 'FINANCE' && to('Refunds', 'Refunds'),
    module === 'DISPUTES' && to('Disputes', 'Disputes', orderId ? { orderId } : undefined),
    isDispatch &&
      dispatches &&
      to(
        'Dispatch',
        'Dispatch',
        kind === 'RIDER_LOCATION_NOT_CURRENT'
          ? { tab: 'DELIVERY', groupId: refId }
          : { tab: 'EXCEPTIONS' },
      ),
    isDispatch && to('Logistics', 'Logistics', { groupId: refId }),
  ];
  return ways.filter((way) => !!way);
}
