/*
 * Shows one fixed text on paying in advance, exported separately so that other code can use the
 * same wording.
 */
import { InlineAlert } from '../components/InlineAlert';

export const NO_PAY_ON_DELIVERY_COPY =
  'Payment required - no Pay on Delivery. Orders are prepared only after payment is confirmed; delivery partners and merchants never collect cash.';

export const NoPayOnDeliveryNotice = () => <InlineAlert>{NO_PAY_ON_DELIVERY_COPY}</InlineAlert>;
