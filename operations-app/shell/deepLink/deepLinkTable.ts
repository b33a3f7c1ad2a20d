import type { DeepLinkObjectType, DeepLinkScreen } from '@vemora/ui';
import type { RouteName } from '../../desk-kit/appStackParams';

type ScreenFor = (id: string) => DeepLinkScreen<RouteName>;

const order: ScreenFor = (orderId) => ({ screen: 'OrderDetail', params: { orderId } });
const desk =
  (screen: RouteName): ScreenFor =>
  () => ({ screen });

/** The screen that shows what an alert or a link is about. */
export const DEEP_LINK_TABLE: Partial<Record<DeepLinkObjectType, ScreenFor>> = {
  ORDER: order,
  // Returns and disputes are linked by the id of their order.
  RETURN: order,
  DISPUTE: order,
  REFUND: desk('Refunds'),
  DELIVERY: desk('LiveMap'),
  TRIP: desk('LiveMap'),
  SHIPMENT: desk('Network'),
  SETTLEMENT: desk('Dashboard'),
  PUDO_TRANSFER_OPERATION: desk('Network'),
  PUDO_OPERATION: desk('Network'),
  LOGISTICS_CASE: (caseId) => ({ screen: 'Logistics', params: { tab: 'queue', caseId } }),
  SUPPORT_CASE: (caseId) => ({ screen: 'SupportCaseDetail', params: { caseId } }),
  CHAT_THREAD: desk('ChatsHome'),
};

/** What an assistant conversation can be about. */
export const CONVERSATION_TYPES: readonly DeepLinkObjectType[] = [
  'ORDER',
  'RETURN',
  'DISPUTE',
  'DELIVERY',
  'SHIPMENT',
  'TRIP',
  'SETTLEMENT',
  'PUDO_TRANSFER_OPERATION',
  'PUDO_OPERATION',
];
