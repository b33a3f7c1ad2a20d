import { nullsLeftOut } from './nullsLeftOut';

test('null reads as missing at any depth, and nothing else changes', () => {
  const answer = {
    fee: null,
    count: 0,
    note: '',
    rows: [{ riders: null, paid: false }, null],
    empty: [],
  };
  nullsLeftOut(answer);
  const { rows: [row] = [], fee = 'none', ...others } = answer;
  expect(fee).toBe('none');
  expect(row).toEqual({ riders: undefined, paid: false });
  expect(others).toEqual({ count: 0, note: '', empty: [] });
  // Still there, for records that are shown field by field.
  expect(Object.keys(answer)).toContain('fee');
  for (const alone of [null, undefined, 'x']) expect(() => nullsLeftOut(alone)).not.toThrow();
});
