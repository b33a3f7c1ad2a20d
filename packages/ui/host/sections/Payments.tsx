/*
 * Shows order and payment states, the choice of a payment method, a quantity stepper, a price
 * summary and the accounts for payouts, nearly all from fixed data. Just the chosen method and the
 * number of crates are state, and neither has a bearing on the prices.
 */
import { useState } from 'react';
import { Row, Stack } from '../../src/layout/Arrange';
import { OrderStatusLine } from '../../src/orders/OrderStatusLine';
import { FinancialAccounts } from '../../src/payments/FinancialAccounts';
import type { FinancialAccountsApi } from '../../src/payments/financialAccount';
import { PaymentMethodChoice } from '../../src/payments/PaymentMethodChoice';
import { PaymentStatusBadge } from '../../src/payments/PaymentStatusBadge';
import { PriceSummary } from '../../src/payments/PriceSummary';
import { QuantityStepper } from '../../src/payments/QuantityStepper';
import { Example } from '../Example';

/**
 * `undefined` covers a payment without a state; the badge list gives it the React key 'none'.
 */
const PAYMENT_STATES = [undefined, 'INTENT_CREATED', 'CONFIRMING', 'PAID', 'FAILED'];
const ORDER_STATES = ['NEW', 'MERCHANT_ACCEPTED', 'DELIVERED', 'CANCELLED'];
/**
 * CARD is drawn disabled below, so the list shows a choice that cannot be taken beside two that
 * can.
 */
const METHODS = ['MTN', 'AIRTEL', 'CARD'];

/**
 * These are finished texts that nothing adds up. 90,000 + 6,000 − 9,000 makes the 87,000 written
 * into the total below, so a change here has to be made there as well.
 */
const PRICES = [
  { label: 'Two crates of mangoes', value: 'UGX 90,000' },
  { label: 'Delivery', hint: 'To Ntinda', value: 'UGX 6,000' },
  { label: 'Market day', value: '− UGX 9,000', saving: true },
];

/** One account, and no change ever succeeds. */
const ACCOUNTS: FinancialAccountsApi = {
  // Gives the same account on each call, so reading again after a refused change shows the list as
  // it was.
  list: async () => [
    {
      id: 'mtn',
      accountType: 'MOBILE_MONEY',
      provider: 'MTN',
      msisdn: '•••• 567',
      isDefault: true,
      verification: { status: 'VERIFIED', basis: 'You registered with this number.' },
    },
  ],
  // Returns a rejected promise instead of throwing, so the caller meets the failure where it
  // awaits the answer.
  add: () => Promise.reject(new Error('This number is not registered for mobile money.')),
  setDefault: () => Promise.reject(new Error('Try again later.')),
  remove: () => Promise.reject(new Error('Try again later.')),
};

export function Payments() {
  const [method, setMethod] = useState('MTN');
  // Begins one crate away from both limits of the stepper, 1 and 3.
  const [crates, setCrates] = useState(2);
  return (
    <Stack style={{ maxWidth: 560 }}>
      {ORDER_STATES.map((state) => (
        <OrderStatusLine key={state} state={state} audience="customer" />
      ))}
      <Row wrap>
        {PAYMENT_STATES.map((state) => (
          <PaymentStatusBadge key={state ?? 'none'} state={state} />
        ))}
      </Row>
      {METHODS.map((one) => (
        <PaymentMethodChoice
          key={one}
          method={one}
          selected={one === method}
          disabled={one === 'CARD'}
          onPress={() => setMethod(one)}
        />
      ))}
      <QuantityStepper value={crates} onChange={setCrates} min={1} max={3} itemLabel="crates" />
      <PriceSummary lines={PRICES} total={{ label: 'To pay', value: 'UGX 87,000' }} />
      <Example title="Accounts to be paid to">
        <FinancialAccounts api={ACCOUNTS} mode="payout" />
      </Example>
    </Stack>
  );
}
