import { onlineManager, QueryClient } from '@tanstack/react-query';
import { setOnline } from '@vemora/ui';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { get } from '../../api/request';
import { setAuthToken, setBaseUrl } from '../../core/client';
import { answer, transport } from '../../testing/fakeTransport';
import { readAgain } from './readAgain';

test('a look at how a record stands now is never answered by a copy, by its second try neither', async () => {
  setBaseUrl('https://service.test');
  setAuthToken('token-a');
  setOnline(true);
  const queries = new QueryClient({
    defaultOptions: { queries: { retry: 1, retryDelay: 0, networkMode: 'always' } },
  });
  const categories = {
    queryKey: ['risk-desk'] as const,
    queryFn: () => get<object>('/operations/categories'),
  };
  transport.mockImplementation(async () => answer(200, { stored: 'old' }));
  await queries.fetchQuery(categories);

  transport.mockRejectedValue(new TypeError('Failed to fetch'));
  await expect(readAgain(queries, [categories])).resolves.toBe(false);

  // Who only looks at it may have the copy again.
  await expect(queries.fetchQuery(categories)).resolves.toEqual({ stored: 'old' });
});

test('several looks at once all end with an answer', async () => {
  const queries = new QueryClient();
  let reads = 0;
  const run = {
    queryKey: ['payroll-run', 'run-1'] as const,
    queryFn: async () => {
      reads += 1;
      const answer = reads;
      await new Promise((resolve) => setTimeout(resolve, 20));
      return answer;
    },
  };
  await queries.fetchQuery(run);
  const seen = await Promise.all(
    [0, 5, 10].map(async (later) => {
      await new Promise((resolve) => setTimeout(resolve, later));
      return [await readAgain(queries, [run]), queries.getQueryData(run.queryKey)];
    }),
  );
  expect(seen).toEqual([
    [true, 4],
    [true, 4],
    [true, 4],
  ]);
});

test('what waited for the connection is not read yet once it is on its way again', async () => {
  const queries = new QueryClient();
  queries.mount();
  const { answer: run, give } = heldAnswer();
  const waits = { queryKey: ['risk-desk'], queryFn: () => new Promise(() => {}) } as const;
  const arrives = {
    queryKey: ['payroll-run', 'run-1'],
    queryFn: () => run,
    networkMode: 'always',
  } as const;
  queries.setQueryData(waits.queryKey, 'old');
  onlineManager.setOnline(false);
  const areRead = readAgain(queries, [waits, arrives]);
  onlineManager.setOnline(true);
  give('read');
  await expect(areRead).resolves.toBe(false);
  expect(queries.getQueryState(waits.queryKey)).toMatchObject({
    status: 'success',
    fetchStatus: 'fetching',
  });
  queries.unmount();
});
