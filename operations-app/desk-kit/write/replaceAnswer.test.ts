import { QueryClient, queryOptions } from '@tanstack/react-query';
import { answeredRecord } from './replaceAnswer';

test.each([null, {}, { status: 'OPEN' }])(
  'an answer without the record (%j) doesn’t take its place',
  async (answer) => {
    const queries = new QueryClient();
    const read = queryOptions({
      queryKey: ['support-case', '1'],
      queryFn: async () => ({ notes: ['Called'] }),
    });
    await queries.fetchQuery(read);
    await answeredRecord(queries, read, async () => answer as never);
    expect(queries.getQueryData(read.queryKey)).toEqual({ notes: ['Called'] });
    expect(queries.getQueryState(read.queryKey)?.isInvalidated).toBe(true);
    queries.clear();
  },
);
