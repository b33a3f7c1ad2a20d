import { render, screen } from '@testing-library/react-native';
import { OrderStatusLine } from './OrderStatusLine';
import type { OrderAudience } from './orderStates';
import { ORDER_STATUS_LABEL, orderStatusLabel } from './orderStatus';
import { StatusLine } from './StatusLine';

test.each<[state: string, audience: OrderAudience, label: string]>([
  ['NEW', 'merchant', 'New'],
  ['NEW', 'staff', 'Placed'],
  ['READY_FOR_PICKUP', 'staff', 'Ready for pickup'],
  ['CUSTOMER_CANCELLED', 'customer', 'Cancelled by you'],
  ['CUSTOMER_CANCELLED', 'public', 'Cancelled by the customer'],
  ['MARKED_DELIVERED', 'public', 'At your door: give your delivery PIN'],
  ['WAITING_FOR_RAIN', 'public', 'Waiting for rain'],
  ['constructor', 'staff', 'Constructor'],
])('%s reads for the %s: %s', (state, audience, label) => {
  expect(orderStatusLabel(state, audience)).toBe(label);
});

test('every audience has a word for all 29 states', () => {
  for (const labels of Object.values(ORDER_STATUS_LABEL)) {
    expect(Object.values(labels).filter(Boolean)).toHaveLength(29);
  }
});

const OFF = 'This order is off its normal journey.';
const texts = () =>
  [/^On track|^Needs attention/, OFF, /^Waiting on/].flatMap((text) =>
    screen.queryAllByText(text).map((found) => found.props.children),
  );
const step = () => screen.queryByRole('progressbar')?.props['aria-label'];

test.each<[state: string, audience: OrderAudience, step: string | undefined, texts: string[]]>([
  ['PREPARING', 'merchant', 'Step 3 of 6: Being prepared', ['On track', 'Waiting on: you']],
  ['READY', 'staff', 'Step 3 of 6: Being prepared', ['On track']],
  ['DISPUTED', 'staff', undefined, ['Needs attention', OFF, 'Waiting on: Operations']],
  ['DISPUTED', 'customer', undefined, ['Needs attention', OFF, 'Waiting on: Vemora']],
  ['RESOLVED_RELEASE', 'staff', undefined, ['On track']],
  ['RESOLVED_REFUND', 'staff', undefined, ['Needs attention', OFF]],
  ['WAITING_FOR_RAIN', 'staff', undefined, ['On track']],
])('the line of a %s order for the %s', (state, audience, expectedStep, expectedTexts) => {
  render(<OrderStatusLine state={state} audience={audience} />);
  expect(step()).toBe(expectedStep);
  expect(texts()).toEqual(expectedTexts);
});

test('a line without its heading and steps keeps the rest, or is nothing', () => {
  const { rerender, toJSON } = render(
    <OrderStatusLine state="DISPUTED" audience="staff" hideLabel hideSteps />,
  );
  expect(texts()).toEqual(['Waiting on: Operations']);
  rerender(<OrderStatusLine state="COMPLETE" audience="staff" hideLabel />);
  expect(step()).toBe('Step 6 of 6: Complete');
  rerender(<OrderStatusLine state="COMPLETE" audience="staff" hideLabel hideSteps />);
  expect(toJSON()).toBeNull();
});

test.each([-1, 2])('step %d of two is none, and the note stands in', (reached) => {
  render(<StatusLine label="Way" steps={['a', 'b']} reached={reached} offTrackNote="Lost" />);
  expect(step()).toBeUndefined();
  expect(screen.getByText('Lost')).toBeOnTheScreen();
});
