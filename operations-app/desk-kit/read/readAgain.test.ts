import { QueryClient } from '@tanstack/react-query';
import { setOnline } from '@vemora/ui';
import { get } from '../../api/request';
import { setAuthToken, setBaseUrl } from '../../core/client';
import { answer, transport } from '../../testing/fakeTransport';
import { areRead, readAgain } from './readAgain';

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
  await readAgain(queries, [categories]);
  expect(areRead(queries, [categories])).toBe(false);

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
      await readAgain(queries, [run]);
      return [areRead(queries, [run]), queries.getQueryData(run.queryKey)];
    }),
  );
  expect(seen).toEqual([
    [true, 4],
    [true, 4],
    [true, 4],
  ]);
});
