import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { RecordList } from './RecordList';

interface Order {
  id: string;
  store: { name: string } | null;
}

const show = (orders: Order[] | null) =>
  render(
    <RecordList of={orders} rowKey="id" empty="No orders here.">
      {({ store }) => <Text>{(store as { name: string }).name}</Text>}
    </RecordList>,
  );

test.each([[[]], [null]])('%p says that there is nothing', (orders) => {
  show(orders);
  expect(screen.getByText('No orders here.')).toBeOnTheScreen();
});

test('a record that can’t be drawn leaves the others', () => {
  const complaint = jest.spyOn(console, 'error').mockImplementation(() => {});
  show([
    { id: '1', store: { name: 'Nakasero Fresh' } },
    { id: '2', store: null },
    { id: '3', store: { name: 'Wandegeya Books' } },
  ]);
  expect(screen.getByText('Nakasero Fresh')).toBeOnTheScreen();
  expect(screen.getByText('This could not be shown.')).toBeOnTheScreen();
  expect(screen.getByText('Wandegeya Books')).toBeOnTheScreen();
  complaint.mockRestore();
});

test('a page that vanished leads back to the records that are left', () => {
  const goTo = jest.fn();
  render(
    <RecordList<Order>
      of={[]}
      rowKey="id"
      pager={{ of: { page: 3, goTo }, total: 40, pageSize: 20, stepsBack: true }}
    >
      {({ id }) => <Text>{id}</Text>}
    </RecordList>,
  );
  expect(goTo).toHaveBeenCalledWith(2, true);
});
