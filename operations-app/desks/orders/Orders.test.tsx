import { fireEvent, screen, within } from '@testing-library/react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, nth, press, see } from '../../testing/steps';
import { Orders } from './Orders';

const sandbox = installSandbox();
const open = (params?: { state?: string; page?: string }) =>
  renderDesk(<Orders />, sandbox.signInAs('fulfilment-officer'), { route: 'Orders', params });

test('the orders of a state are gone through page by page, and one is opened', async () => {
  const { opened } = await open({ page: '2' });
  await choose('State', 'Complete');
  await see('Page 1 of 2 · 33 orders · newest first');
  expect(button('Previous')).toBeDisabled();
  await press('Next');
  await see(/^Page 2 of 2/);
  expect(button('Next')).toBeDisabled();

  fireEvent.press(nth(screen.getAllByRole('link'), -1));
  expect(opened()).toEqual({ name: 'OrderDetail', params: { orderId: 'order-00000970' } });
});

test('a state without orders says so, and an unknown one is the first', async () => {
  await open({ state: 'NONSENSE' });
  await see('VM-1006');
  await choose('State', 'Customer collected');
  await see('No orders in state Customer collected.');
  expect(screen.queryByText(/^Page/)).toBeNull();
});

test('the combined state goes first, and a floor is no total', async () => {
  sandbox.answer('GET', '/operations/orders?state=NEW&page=1&pageSize=25', 200, {
    rows: [
      {
        order_id: 'order-12345678',
        order_number: ' ',
        state: 'NEW',
        rollup_state: 'DELIVERY_FAILED',
        fulfillment_type: 'DELIVERY',
        created_at: '2026-05-04T08:00:00Z',
      },
    ],
    total: 200,
    page_size: 25,
    total_is_lower_bound: true,
    sort: 'newest first',
  });
  await open();
  await see('Page 1 of 8 · 200+ orders · newest first');
  const row = within(screen.getByTestId('table-row-order-12345678'));
  expect(row.getByText('Ref 12345678')).toBeOnTheScreen();
  expect(row.getByText('Delivery failed')).toBeOnTheScreen();
});

test('a register that cannot be read is no empty one', async () => {
  sandbox.answer('GET', '/operations/orders?state=NEW&page=1&pageSize=25', 500, { error: 'Down.' });
  await open();
  await see("Couldn't load orders");
  expect(screen.queryByText(/^No orders/)).toBeNull();
});
