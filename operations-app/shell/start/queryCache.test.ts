import { QueryObserver } from '@tanstack/react-query';
import { waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { queryCache } from './queryCache';

test('a phone reads again what asks for it when the worker comes back', async () => {
  const [, tell] = jest.mocked(AppState.addEventListener).mock.lastCall ?? [];
  const read = jest.fn(async () => 'pay');
  queryCache.mount();
  const leave = new QueryObserver(queryCache, {
    queryKey: ['my-payroll'],
    queryFn: read,
    refetchOnWindowFocus: 'always',
    gcTime: Number.POSITIVE_INFINITY,
  }).subscribe(() => {});
  await waitFor(() => expect(queryCache.isFetching()).toBe(0));
  tell?.('active');
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2));
  leave();
  queryCache.unmount();
});
