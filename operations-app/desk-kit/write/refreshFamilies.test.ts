import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { refreshFamilies } from './refreshFamilies';

test('a first answer that was on its way during the write is not taken for a new one', async () => {
  const queries = new QueryClient();
  const before = heldAnswer<string>();
  const after = heldAnswer<string>();
  const read = jest.fn().mockReturnValueOnce(before.answer).mockReturnValueOnce(after.answer);
  const shown = new QueryObserver<string>(queries, { queryKey: ['cities'], queryFn: read });
  const leave = shown.subscribe(() => {});
  refreshFamilies(queries, ['cities']);
  before.give('before');
  after.give('after');
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(shown.getCurrentResult().data).toBe('after');
  expect(read).toHaveBeenCalledTimes(2);
  leave();
  queries.clear();
});
