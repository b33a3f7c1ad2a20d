/*
 * Covers the small payment components: choice cards, methods, the price summary, the quantity
 * stepper, step sections, the status badge and the notice. Each is rendered alone with fixed props
 * and found by its role, label or text, much as a screen reader would meet it. The stepper never
 * receives a new value by itself, so its tests check what it reports and render it again for the
 * next state.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ChoiceCard } from './ChoiceCard';
import { NO_PAY_ON_DELIVERY_COPY, NoPayOnDeliveryNotice } from './NoPayOnDeliveryNotice';
import { PaymentMethodChoice } from './PaymentMethodChoice';
import { PaymentStatusBadge, paymentStatusKind } from './PaymentStatusBadge';
import { PriceSummary } from './PriceSummary';
import { QuantityStepper, type QuantityStepperProps } from './QuantityStepper';
import { StepSection } from './StepSection';

test('a choice tells its state and takes texts or elements', () => {
  const choose = jest.fn();
  render(
    <>
      <ChoiceCard label="Today" hint="Before 6 pm" trailing="UGX 5,000" selected onPress={choose} />
      <ChoiceCard label="Later" hint={<Text>Any day</Text>} disabled onPress={choose} />
    </>,
  );
  const today = screen.getByRole('button', { name: 'Today', selected: true });
  fireEvent.press(today);
  expect(screen.getByRole('button', { name: 'Later' })).toBeDisabled();
  // Both cards share this mock, so the count shows that one press on Today ran it just once.
  expect(choose).toHaveBeenCalledTimes(1);
  for (const text of ['Before 6 pm', 'UGX 5,000', 'Any day']) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
});

// The rows run through the order of labels: from the table, the bare code when the table has none,
// a given label for an unlisted method, and a given label that wins over the table's.
test.each([
  ['MTN', undefined, 'MTN Mobile Money'],
  ['PAYOUT_BALANCE', undefined, 'PAYOUT_BALANCE'],
  ['BANK', 'Bank account', 'Bank account'],
  ['AIRTEL', 'My number', 'My number'],
])('the method %s with the label %s shows "%s"', (method, label, text) => {
  render(<PaymentMethodChoice method={method} label={label} />);
  expect(screen.getByRole('button', { name: text })).toBeOnTheScreen();
});

test('a price summary lists its lines, total and note', () => {
  render(
    <PriceSummary
      lines={[
        { label: 'Goods', value: 'UGX 9,000', hint: '3 items' },
        { label: 'Voucher', value: '-UGX 1,000', saving: true },
      ]}
      total={{ label: 'To pay', value: 'UGX 8,000', testID: 'total' }}
      note="Delivery is paid already."
    />,
  );
  // The texts of the label and the value are joined without a blank between them.
  expect(screen.getByTestId('total')).toHaveTextContent('To payUGX 8,000');
  for (const text of ['3 items', '-UGX 1,000', 'Delivery is paid already.']) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
});

describe('a quantity', () => {
  const change = jest.fn();
  const remove = jest.fn();
  // The two mocks are shared by the whole group, so calls from one test would otherwise count in
  // the next.
  beforeEach(() => jest.clearAllMocks());
  // Starts at 1, which is also the default minimum. Queries on screen go to the latest render, so
  // a test may call this several times.
  const show = (props: Partial<QuantityStepperProps>) =>
    render(<QuantityStepper value={1} onChange={change} {...props} />);
  const control = (name: string) => screen.getByRole('button', { name });

  test('goes down to its minimum, where the item can be removed', () => {
    show({ value: 2 });
    fireEvent.press(control('Decrease quantity'));
    // From 2 the press reports 1, but the number on the screen stays 2 until it is rendered anew.
    expect(change).toHaveBeenCalledWith(1);
    show({});
    expect(control('Decrease quantity')).toBeDisabled();
    // Still at the minimum, but with a handler the disabled minus is replaced by a remove control
    // that names the item.
    show({ onBelowMin: remove, itemLabel: 'Rice' });
    fireEvent.press(control('Remove Rice'));
    expect(remove).toHaveBeenCalledTimes(1);
    expect(screen.getByLabelText('Quantity 1 of Rice')).toHaveTextContent('1');
  });

  test('goes up to its maximum, if there is one', () => {
    show({ value: 999 });
    fireEvent.press(control('Increase quantity'));
    // No maximum was given, so 999 can still go up.
    expect(change).toHaveBeenCalledWith(1000);
    show({ value: 5, max: 5 });
    expect(control('Increase quantity')).toBeDisabled();
    // At the minimum with a handler, the remove control would work; disabled has to switch it off
    // as well.
    show({ disabled: true, onBelowMin: remove });
    expect(control('Increase quantity')).toBeDisabled();
    expect(control('Remove')).toBeDisabled();
  });
});

test('a step may be the number 0, or have none', () => {
  render(
    <>
      <StepSection step={0} title="Before you start">
        <Text>Read this</Text>
      </StepSection>
      <StepSection title="Then" testID="then" />
    </>,
  );
  expect(screen.getByText('0')).toBeOnTheScreen();
  expect(screen.getByRole('header', { name: 'Before you start' })).toBeOnTheScreen();
  // The match is on the whole text, so it also shows that no badge stands before the title.
  expect(screen.getByTestId('then')).toHaveTextContent('Then');
});

// Null means that nothing has started, whereas a state the badge does not know, such as REFUNDED,
// is shown as processing.
test.each([
  [null, 'NOT_STARTED', 'Payment not started'],
  ['PROVIDER_REQUEST_SENT', 'PENDING', 'Waiting for you to approve the payment'],
  ['', 'PROCESSING', 'Payment processing - confirming with the provider'],
  ['REFUNDED', 'PROCESSING', 'Payment processing - confirming with the provider'],
  ['PAID', 'PAID', 'Paid'],
  ['FAILED', 'FAILED', 'Payment failed'],
])('a payment in the state %j is %s', (state, kind, text) => {
  expect(paymentStatusKind(state)).toBe(kind);
  render(<PaymentStatusBadge state={state} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('payment comes first', () => {
  render(<NoPayOnDeliveryNotice />);
  expect(screen.getByText(NO_PAY_ON_DELIVERY_COPY)).toBeOnTheScreen();
});
