import { QueryClient, queryOptions } from '@tanstack/react-query';
import { answeredRecord } from './replaceAnswer';

const RECORD = { notes: ['Called'], subject: { name: 'Kato', cases: [] } };

test.each([null, {}, { status: 'OPEN' }, { notes: [], subject: { name: 'Kato' } }])(
  'an answer without the record (%j) doesn’t take its place',
  async (answer) => {
    const queries = new QueryClient();
    const read = queryOptions({
      queryKey: ['support-case', '1'],
      queryFn: async () => RECORD,
    });
    await queries.fetchQuery(read);
    await answeredRecord(queries, read, async () => answer as never);
    expect(queries.getQueryData(read.queryKey)).toEqual(RECORD);
    expect(queries.getQueryState(read.queryKey)?.isInvalidated).toBe(true);
    queries.clear();
  },
);
