import { answer, transport } from '../testing/fakeTransport';
import { get, getOrNothing, patch, path, post, put, withFormQuery, withQuery } from './request';

test('a path keeps every value inside its own segment', () => {
  expect(path`/operations/orders/${'a/b c'}/workspace`).toBe(
    '/operations/orders/a%2Fb%20c/workspace',
  );
  expect(path`/operations/orders?state=${'A&B/C'}&page=${1}&q=${''}`).toBe(
    '/operations/orders?state=A%26B%2FC&page=1&q=',
  );
  for (const folding of ['.', '..', '']) {
    expect(() => path`/operations/orders/${folding}/workspace`).toThrow();
  }
});

test('queries leave out what is not set and keep values from starting new keys', () => {
  const filters = {
    tab: 'NEW',
    page: 1,
    q: 'rice & beans',
    foodOnly: false,
    posOnly: true,
    sort: '',
  };
  expect(withQuery('/x', filters)).toBe('/x?tab=NEW&page=1&q=rice%20%26%20beans&posOnly=true');
  expect(withFormQuery('/x', { q: "rice & (beans)'~" })).toBe('/x?q=rice+%26+%28beans%29%27%7E');
  expect(withQuery('/x', { q: undefined })).toBe('/x');
  expect(withQuery('/x?page=1', { q: 'rice', zero: 0 })).toBe('/x?page=1&q=rice&zero=0');
  expect(withQuery('/x?', {})).toBe('/x?');
  expect(withQuery('/x?', { q: 'rice' })).toBe('/x?q=rice');
  expect(withQuery('/x', { q: 'cut \ud83d' })).toBe('/x?q=cut%20%EF%BF%BD');
});

test('lists that their type promises are there, however deep, and nothing at all is no answer', async () => {
  const told = (body: object) => transport.mockImplementation(async () => answer(200, body));
  const orders = () => get('/operations/order-desk?tab=ALL');
  told({ rows: [{ order_id: 'o1', merchants: null, flags: { open_flags: null } }], total: 1 });
  await expect(orders()).resolves.toEqual({
    rows: [{ order_id: 'o1', flags: { open_flags: [] } }],
    total: 1,
  });
  told({ rows: null, total: 0 });
  await expect(orders()).resolves.toEqual({ rows: [], total: 0 });
  told({});
  await expect(orders()).rejects.toThrow('Could not read the answer.');
  told({ rows: null });
  await expect(get('/x')).resolves.toEqual({});
});

test('an answer that says nothing is no empty list', async () => {
  type Page = { rows: string[] };
  const unread = 'Could not read the answer. Try again.';
  transport.mockImplementation(async () => answer(200, null));
  await expect(get<string[]>('/x')).rejects.toThrow(unread);
  await expect(getOrNothing<Page>('/x')).resolves.toBeNull();
  await expect(get('/x', { asWritten: true })).rejects.toThrow(unread);
});

test('what replaces stored values never goes out without a word why it may', async () => {
  transport.mockClear();
  // As the slip of an expression in a desk would leave it.
  const nobodyLooked = undefined as never;
  for (const send of [put, patch, post]) {
    await expect(send('/x', {}, nobodyLooked)).rejects.toThrow('Nobody has looked');
  }
  expect(transport).not.toHaveBeenCalled();
});
