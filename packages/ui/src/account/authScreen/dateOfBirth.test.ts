import { ageFrom, formatDobInput, isoToDobInput, parseDob } from './dateOfBirth';

test.each([
  ['1', '1'],
  ['123', '12 / 3'],
  ['12 / 032', '12 / 03 / 2'],
  ['1203202599', '12 / 03 / 2025'],
])('typing %s shows %s', (typed, shown) => {
  expect(formatDobInput(typed)).toBe(shown);
});

test.each([
  ['29/02/2024', '2024-02-29'],
  ['29/02/2023', undefined],
  ['01 01 0099', undefined],
  ['00 / 01 / 2000', undefined],
  ['1/1/2024', undefined],
])('%s is the date %s', (typed, iso) => {
  expect(parseDob(typed)).toBe(iso);
});

test('a date goes back into the form it was typed in', () => {
  expect(isoToDobInput('2024-02-09')).toBe('09 / 02 / 2024');
  expect(isoToDobInput('2024-02')).toBe('');
});

test.each([
  ['2018-06-14T23:59:59Z', 17],
  ['2018-06-15T00:00:00Z', 18],
])('born on 15 June 2000, at %s a person is %i', (now, age) => {
  expect(ageFrom('2000-06-15', new Date(now))).toBe(age);
});
