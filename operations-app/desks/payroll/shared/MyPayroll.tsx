import { Stack } from '@vemora/ui';
import { MyPayments } from '../mine/MyPayments';
import { PaymentDetails } from '../mine/PaymentDetails';

/** A worker's own pay: what was earned and paid, and where it goes. */
export const MyPayroll = () => (
  <Stack gap={6}>
    <MyPayments />
    <PaymentDetails />
  </Stack>
);
