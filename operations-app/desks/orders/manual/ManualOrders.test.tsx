import { fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Button } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, enter, gone, nth, press, see, type } from '../../../testing/steps';
import { OrderDesk } from '../OrderDesk';

const sandbox = installSandbox();
const CREATE = '/operations/orders/manual';
const DESK = '/operations/order-desk?tab=ALL&sort=newest&page=1';

/** With the form open. */
async function open() {
  await renderDesk(<OrderDesk />, sandbox.signInAs('fulfilment-officer'), { route: 'OrderDesk' });
  await press('New manual order');
}

const submit = () => button('Submit order');
const field = (label: string) => screen.getByLabelText(label);

async function chooseArea(place: number, city: string, area: string) {
  const inPlace = (label: string) => nth(screen.getAllByLabelText(label), place);
  fireEvent.press(inPlace('Town or city'));
  fireEvent.press(await screen.findByRole('menuitem', { name: city }));
  fireEvent.press(inPlace('Area'));
  fireEvent.press(await screen.findByRole('menuitem', { name: area }));
}

test('Enter in an item places no order yet', async () => {
  await open();
  await type('Customer phone', '+256772100004');
  await type('Merchant product id 1', 'product-3');
  await enter('Merchant product id 1');
  expect(submit()).toBeEnabled();
  expect(sandbox.sentTo('POST', CREATE)).toEqual([]);
});

test('an order with delivery is placed for a caller, and stands in the queue', async () => {
  await open();
  expect(submit()).toBeDisabled();
  await type('Customer phone', ' +256 772 100-004 ');
  await type('Merchant product id 1', ' product-3 ');
  await press('+ Add item');
  await type('Merchant product id 2', 'product-6');
  await type('Quantity 2', '4');
  await press('+ Add item');
  await choose('Fulfillment type', 'Delivery');
  await chooseArea(-1, 'Kampala', 'Kololo');
  await type('Merchant id 1', 'merchant-2');
  await type('Delivery fee 1', '5000');
  await press('+ Add merchant fee');
  await type('Merchant id 2', 'merchant-3');
  await type('Delivery fee 2', ' 7500 ');
  await press('+ Add merchant fee');
  await type('Merchant id 3', 'merchant-2');
  await type('Delivery fee 3', '6000');
  await press('+ Add merchant fee');
  await type('Merchant id 4', 'merchant-9');

  await press('Submit order');
  await see('The order is placed.');
  await see('order-00001500');
  const row = within(screen.getByTestId('table-row-order-00001500'));
  await row.findByText('NEW');
  await row.findByText('DELIVERY');
  await screen.findByRole('button', { name: /^VM-1500 · Winnie Nabatanzi/ });
  expect(sandbox.sentTo('POST', CREATE)).toEqual([
    {
      customerPhone: '+256772100004',
      items: [
        { merchant_product_id: 'product-3', quantity: 1 },
        { merchant_product_id: 'product-6', quantity: 4 },
      ],
      checkout: {
        fulfillmentType: 'DELIVERY',
        deliveryWardId: 'kampala-kololo',
        deliveryFeesByMerchant: { 'merchant-2': '6000', 'merchant-3': '7500' },
      },
    },
  ]);
  expect(field('Customer phone').props.value).toBe('+256772100004');
});

test('what was typed for a delivery is kept, but not sent for a pickup', async () => {
  await open();
  await type('Customer phone', '+256700000001');
  await chooseArea(0, 'Jinja', 'Walukuba');
  await type('Merchant product id 1', 'product-1');
  await type('Quantity 1', '');
  await choose('Fulfillment type', 'Delivery');
  await type('Merchant id 1', 'merchant-1');
  await type('Delivery fee 1', '5,000');
  await see('Enter it as 5000.');
  expect(submit()).toBeDisabled();
  await choose('Fulfillment type', 'Pickup');
  expect(screen.queryByLabelText('Merchant id 1')).toBeNull();
  await press('Submit order');
  await see('order-00001500');
  expect(sandbox.sentTo('POST', CREATE)).toEqual([
    {
      customerPhone: '+256700000001',
      wardId: 'jinja-walukuba',
      items: [{ merchant_product_id: 'product-1', quantity: 1 }],
      checkout: { fulfillmentType: 'PICKUP' },
    },
  ]);
  await choose('Fulfillment type', 'Delivery');
  expect(field('Merchant id 1').props.value).toBe('merchant-1');

  // The caller may want the same once more.
  await type('Delivery fee 1', '5000');
  expect(submit()).toBeEnabled();
  await press('Hide manual order form');
  expect(screen.queryByText('order-00001500')).toBeNull();
  await press('New manual order');
  expect(screen.getByText('order-00001500')).toBeOnTheScreen();
  expect(field('Merchant id 1').props.value).toBe('merchant-1');
});

test.each(['0', '1.5', 'two', '-1'])('a quantity of %s holds the order', async (quantity) => {
  await open();
  await type('Customer phone', '+256772100004');
  await type('Merchant product id 1', 'product-1');
  expect(submit()).toBeEnabled();
  await type('Quantity 1', quantity);
  expect(submit()).toBeDisabled();
});

test('a changed price marks its product until the order went through', async () => {
  await open();
  await type('Customer phone', '+256772100004');
  await type('Merchant product id 1', 'product-10');
  const border = () => StyleSheet.flatten(field('Merchant product id 1').props.style).borderColor;
  const before = border();
  await press('Submit order');
  await see(/Price changed\./);
  expect(border()).not.toEqual(before);
  await type('Merchant product id 1', 'product-11');
  expect(border()).toEqual(before);
  expect(screen.getByText(/Price changed\./)).toBeOnTheScreen();
  await press('Submit order');
  await see('order-00001500');
  await gone(/Price changed\./);
});

test.each([
  [400, 'No such customer.', 'No such customer.', 1],
  [409, 'The shop is closed.', 'The shop is closed.', 1],
  [
    502,
    'Bad gateway.',
    'Bad gateway. It may have gone through: check the status before you try again.',
    2,
  ],
] as const)(
  'after a failure %d the worker knows how it stands',
  async (status, error, words, reads) => {
    sandbox.answer('POST', CREATE, status, { error });
    await open();
    await type('Customer phone', '+256772100004');
    await type('Merchant product id 1', 'product-1');
    await press('Submit order');
    await see(words);
    expect(screen.queryByText(/Price changed\./)).toBeNull();
    expect(sandbox.sentTo('GET', DESK)).toHaveLength(reads);
  },
);

/** The desk, with a way to leave it and come back to another order. */
function Left() {
  const { change } = usePlace('OrderDesk');
  const [visit, next] = useState(0);
  const leave = () => {
    change({ orderId: `order-0000100${visit + 1}` });
    next(visit + 1);
  };
  return (
    <>
      <Button onPress={leave}>Leave and return</Button>
      <OrderDesk key={visit} />
    </>
  );
}

test('an order that may have gone through is submitted again only by who was told', async () => {
  sandbox.answer('POST', CREATE, 504, {});
  await renderDesk(<Left />, sandbox.signInAs('fulfilment-officer'), { route: 'OrderDesk' });
  const fill = async () => {
    await press('New manual order');
    await type('Customer phone', '+256772100004');
    await type('Merchant product id 1', 'product-1');
    await press('Submit order');
  };
  await fill();
  await see(/may have gone through/);
  await press('Leave and return');
  await fill();
  await see(/Check that first/);
  expect(sandbox.sentTo('POST', CREATE)).toHaveLength(1);
  await press('Submit order');
  await waitFor(() => expect(sandbox.sentTo('POST', CREATE)).toHaveLength(2));
});

test('what one caller began to order isn’t there for the next one', async () => {
  await renderDesk(<Left />, sandbox.signInAs('fulfilment-officer'), { route: 'OrderDesk' });
  await press('New manual order');
  await type('Customer phone', '+256772100004');
  await type('Merchant product id 1', 'product-3');
  await press('Leave and return');
  await press('New manual order');
  expect(field('Customer phone').props.value).toBe('');
  expect(field('Merchant product id 1').props.value).toBe('');
});
