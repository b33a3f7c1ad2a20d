import { validRestrictionDuration } from './restrictions';

test.each([
  ['HOURS_24', ['', 'x'], []],
  ['URGENT', ['', ' ', '1', ' 72 '], ['0', '73', '2.5', 'x']],
  ['SENIOR', ['1', '30'], ['', ' ', '31', '-1']],
  ['FOREVER', [], ['', '1']],
])('a restriction of the kind %s lasts only as long as it may', (kind, valid, invalid) => {
  const accepts = (duration: string) => validRestrictionDuration(kind, duration);
  expect(valid.filter((text) => !accepts(text))).toEqual([]);
  expect(invalid.filter(accepts)).toEqual([]);
});
