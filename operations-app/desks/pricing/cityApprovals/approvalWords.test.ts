import type { CityChangeRequest } from '../../../api/pricing/cityChanges';
import { changeInShort, settingLines } from './approvalWords';

const asking = (payload: unknown, previous: unknown = null) =>
  changeInShort({ payload, previous } as CityChangeRequest);

test('a long change is cut, and says so', () => {
  const long = 'x'.repeat(500);
  expect(asking(long)).toEqual({ proposed: `"${long.slice(0, 399)}`, now: 'null', isCut: true });
  expect(asking(1, long)).toEqual({ proposed: '1', now: `"${long.slice(0, 299)}`, isCut: true });
  expect(asking({ fee: '5' }, undefined)).toEqual({
    proposed: '{"fee":"5"}',
    now: 'null',
    isCut: false,
  });
});

test('the whole setting leaves nothing out', () => {
  const bands = Array.from({ length: 30 }, (_, min) => ({ min, max: null, active: min > 0 }));
  const lines = settingLines({ cityId: 'kampala', flags: ['FOOD', 'LIQUID'], bands });
  expect(lines.slice(0, 4)).toEqual([
    'City id: kampala',
    'Flags: FOOD, LIQUID',
    'Bands:',
    '– Min 0 · Max - · Active no',
  ]);
  expect(lines).toHaveLength(33);
  expect(settingLines(null)).toEqual(['-']);
});
