import { onlineManager, QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { QueryState, type QueryStateProps, type ReadState } from './QueryState';

const FALLBACK = 'Something went wrong. Check your connection and try again.';
const NOT_REFRESHED = "Couldn't refresh — showing saved information";

const IDLE: ReadState<string[]> = {
  isPending: true,
  isError: false,
  error: null,
  isFetching: false,
  refetch: () => {},
};
const FAILED = { isPending: false, isError: true, error: new Error('The desk is closed.') };
const LOADED = { isPending: false, data: ['Order 1'] };

const show = (
  query: Partial<ReadState<string[]>>,
  properties: Partial<QueryStateProps<string[]>> = {},
) =>
  render(
    <QueryState query={{ ...IDLE, ...query }} testID="orders" {...properties}>
      {(orders) => <Text>{`${orders.length} orders`}</Text>}
    </QueryState>,
  );

test('a first read shows a skeleton, or the element given for it', () => {
  show({ isLoading: true });
  expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeBusy();
  show({}, { skeleton: <Text>Opening…</Text> });
  expect(screen.getByText('Opening…')).toBeOnTheScreen();
});

test('a query that is switched off draws nothing', () => {
  show({ isLoading: false, fetchStatus: 'idle' });
  expect(screen.toJSON()).toBeNull();
});

test('a failed first read says why and can be tried again', () => {
  const refetch = jest.fn();
  show({ ...FAILED, refetch }, { errorTitle: "Couldn't load the orders" });
  expect(screen.getByTestId('orders-error')).toBeOnTheScreen();
  expect(screen.getByText("Couldn't load the orders")).toBeOnTheScreen();
  expect(screen.getByText('The desk is closed.')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(refetch).toHaveBeenCalledWith();

  show({ ...FAILED, isFetching: true, refetch });
  expect(screen.getByRole('button', { name: 'Trying again…' })).toBeBusy();
});

const EMPTY = { title: 'No orders' };
test.each([
  ['loaded', LOADED, EMPTY, ['1 orders']],
  ['empty', { ...LOADED, data: [] }, EMPTY, ['No orders']],
  ['empty, with no words for it', { ...LOADED, data: [] }, undefined, ['0 orders']],
  ['stale', { ...FAILED, data: ['Order 1'] }, EMPTY, [NOT_REFRESHED, '1 orders']],
  ['stale and empty', { ...FAILED, data: [] }, EMPTY, [NOT_REFRESHED, 'No orders']],
])('%s', (_state, query, empty, expected) => {
  show(query, { empty });
  const texts = [NOT_REFRESHED, '0 orders', '1 orders', 'No orders'];
  expect(texts.filter((text) => screen.queryByText(text))).toEqual(expected);
});

function Orders() {
  const query = useQuery({ queryKey: ['human-chat-inbox'], queryFn: async () => ['Order 1'] });
  return <QueryState query={query}>{(orders) => <Text>{orders[0]}</Text>}</QueryState>;
}

test('a first read that waits for a connection is a failure, until the connection is back', async () => {
  onlineManager.setOnline(false);
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  render(
    <QueryClientProvider client={client}>
      <Orders />
    </QueryClientProvider>,
  );
  expect(screen.getByText(FALLBACK)).toBeOnTheScreen();
  onlineManager.setOnline(true);
  expect(await screen.findByText('Order 1')).toBeOnTheScreen();
});
