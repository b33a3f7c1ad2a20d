import { encodePickupQr } from './pickupQr';
import { QrCode, type QrCodeProps } from './QrCode';

export interface PickupQrCodeProps extends Pick<QrCodeProps, 'size' | 'testID'> {
  orderId: string;
  pin: string;
}

/** Lets a customer show the PIN of an order instead of reading it out. */
export const PickupQrCode = ({ orderId, pin, ...code }: PickupQrCodeProps) => (
  <QrCode {...code} value={encodePickupQr(orderId, pin)} label="Pickup PIN QR code" />
);
