import { codeLabels } from '../../desk-kit/words';

/** How far an order, or one merchant's part of it, has come. In the order in which they are offered. */
export const STAGE_LABEL = {
  AWAITING_PAYMENT: 'Awaiting payment',
  AWAITING_SHOP_OPENING: 'Waiting for shop to open',
  AWAITING_ACCEPTANCE: 'Waiting for merchant',
  PREPARING: 'Preparing',
  READY_AWAITING_RIDER: 'Ready, finding delivery partner',
  AWAITING_PICKUP: 'Awaiting pickup',
  IN_TRANSIT: 'In transit',
  AT_PUDO: 'At PUDO',
  DELIVERY_FAILED: 'Delivery failed',
  RETURNING: 'Returning to merchant',
  DELIVERED: 'Delivered',
  COLLECTED: 'Collected',
  CANCELLED: 'Cancelled',
  DISPUTED: 'Disputed',
} as const;

/** A stage that this version doesn't know shows as its code. */
export const stageLabel = codeLabels(STAGE_LABEL, (code) => code);
