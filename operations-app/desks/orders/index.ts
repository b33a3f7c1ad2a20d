// What other desks show of an order.

export { OrderChats } from './chats/OrderChats';
export { MerchantReopenRequests } from './MerchantReopenRequests';
export {
  commerceLabel,
  LOCATION_LABELS,
  locationLabel,
  orderStateTone,
  visibleOrderReference,
} from './orderWords';
export { OrderWorkspacePanel } from './workspace/OrderWorkspacePanel';
export { ReleaseRiderAction } from './workspace/ReleaseRiderAction';
