import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press } from '../../testing/steps';
import { OrderDesk } from './OrderDesk';

const sandbox = installSandbox();
const DESK = '/operations/order-desk';

const open = (params?: AppStackParams['OrderDesk'], person: PersonId = 'fulfilment-officer') =>
  renderDesk(<OrderDesk />, sandbox.signInAs(person), { route: 'OrderDesk', params });

const pressTab = (name: RegExp) => fireEvent.press(screen.getByRole('tab', { name }));
const row = (number: string) => screen.findByRole('button', { name: new RegExp(`^VM-${number}`) });

test('an order is found by its number, and worked on while the queue is read again', async () => {
  const { queries, opened } = await open();
  await row('1006');
  pressTab(/^New/);
  fireEvent.changeText(screen.getByLabelText(/^Search order number/), ' 1001 ');
  await waitFor(() => expect(screen.queryByText(/^Page 1 of 1 · 1 orders/)).toBeOnTheScreen());
  fireEvent.press(await row('1001'));
  await screen.findByText('Order VM-1001');

  await act(() => queries.refetchQueries());
  expect(screen.getByText('Order VM-1001')).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: 'New (1)' })).toBeSelected();

  await press('Help with delayed food');
  expect(opened().name).toBe('RiskFlags');
});

test('an order that cannot be drawn leaves the queue to work with', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  sandbox.answer('GET', '/operations/orders/order-00001002/workspace', 200, { lines: [] });
  await open({ orderId: 'order-00001002' });
  await screen.findByText(/could not be shown/);
  fireEvent.press(await row('1001'));
  await screen.findByText('Order VM-1001');
  jest.mocked(console.error).mockRestore();
});

test('whoever goes on looking has done with the open order', async () => {
  await open({ orderId: 'order-00001002' });
  await screen.findByText('Order VM-1002');
  const stillOpen = () => screen.queryByText('Order VM-1002') !== null;
  const reopen = async () => {
    await press('All orders');
    fireEvent.press(await row('1002'));
    await screen.findByText('Order VM-1002');
  };
  for (const goOn of [
    () => press('Food orders'),
    () => pressTab(/^Exceptions/),
    () => press('Next'),
    () => fireEvent.changeText(screen.getByLabelText(/^Search order number/), 'a'),
  ]) {
    await reopen();
    await goOn();
    expect(stillOpen()).toBe(false);
  }
});

test('the food view begins with the oldest that need help, under its own words', async () => {
  await open({ view: 'FOOD' });
  await row('1001');
  expect(button('Food orders')).toBeSelected();
  expect(screen.getByRole('tab', { name: /^Needs help \(\d\)$/ })).toBeSelected();
  expect(
    sandbox.sentTo('GET', `${DESK}?tab=EXCEPTIONS&sort=oldest&page=1&foodOnly=true`),
  ).toHaveLength(1);
});

test('a page that is no more leads back to the rows that are left', async () => {
  const { queries } = await open();
  fireEvent.press(await screen.findByRole('button', { name: 'Next' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Next', disabled: false }));
  await screen.findByText(/^Page 3 of/);
  await press(/^VM-/, -1);
  await screen.findByText(/^Order VM-/);
  sandbox.world.orders.splice(0, 24);
  sandbox.world.orders.splice(12);
  await act(() => queries.refetchQueries({ queryKey: ['order-desk'] }));
  await screen.findByText(/^Page 1 of 1/);
  expect(screen.getByText(/^Order VM-/)).toBeOnTheScreen();
});

test('a queue that fails takes its rows and counts away until it is read again', async () => {
  const { queries } = await open();
  await row('1006');
  sandbox.answer('GET', DESK, 503, { error: 'The queue rests.' });
  await act(() => queries.refetchQueries({ queryKey: ['order-desk'] }));
  await screen.findByText('The queue rests.');
  expect(screen.queryByText(/^Page/)).toBeNull();
  expect(screen.getByRole('tab', { name: 'All' })).toBeSelected();
});

test('a narrow desk shows the order or the queue', async () => {
  await open({ orderId: 'order-00001002' });
  await screen.findByText('Order VM-1002');
  await row('1006');
  const measure = (width: number) =>
    fireEvent(screen.getByTestId('queue-and-record'), 'layout', {
      nativeEvent: { layout: { width } },
    });
  measure(855);
  expect(screen.queryByLabelText(/^Search order number/)).toBeNull();
  await press('Back to orders');
  expect(screen.getByLabelText(/^Search order number/)).toBeOnTheScreen();
  expect(screen.queryByText('Select an order')).toBeNull();
  measure(856);
  expect(screen.getByText('Select an order')).toBeOnTheScreen();
});
