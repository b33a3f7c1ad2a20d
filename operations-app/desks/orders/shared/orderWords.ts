import { orderStatusTone } from '@vemora/ui';
import type { OrderIdentity } from '../../../api/orders/orders';
import type { LocationState } from '../../../api/orders/orderWorkspace';
import { codeLabels, lastEight, sentenceCode } from '../../../desk-kit/words';

/** The tone of every badge that shows an order's state. */
export const orderStateTone = orderStatusTone;

/** The name under which staff know an order. */
export const visibleOrderReference = ({
  order_id,
  order_number,
}: Pick<OrderIdentity, 'order_id' | 'order_number'>): string =>
  order_number?.trim() || `Ref ${lastEight(order_id)}`;

/** Which kind of sale an order is. */
export function commerceLabel({
  commerce_model,
  origin_channel,
}: Pick<OrderIdentity, 'commerce_model' | 'origin_channel'>): string | undefined {
  switch (commerce_model) {
    case 'B2B':
      return 'Wholesale';
    case 'C2C':
      return 'Personal sale';
    case 'B2C':
      return origin_channel === 'POS' ? 'POS sale' : 'Customer order';
    default:
      return undefined;
  }
}

const LOCATION_LABELS: Readonly<Record<LocationState, string>> = {
  CURRENT: 'Live',
  STALE: 'Stale',
  INTERRUPTED: 'Tracking interrupted',
  PERMISSION_UNAVAILABLE: 'No location permission',
  LAST_KNOWN_OFFLINE: 'Offline · last known',
  NONE: 'No position',
};

/** What is known of a delivery partner's position. */
export const locationLabel = codeLabels(LOCATION_LABELS, sentenceCode);

export const MERCHANT_DELAY = 'MERCHANT_DELAY';

/** Why an order was flagged; other reasons show as the service names them. */
export const flagLabel = (reason: string): string =>
  reason === MERCHANT_DELAY ? 'Merchant delay' : reason;
