import {
  draftOf,
  parseBoundaryDraft,
  sameBoundaryPreview,
  withoutLastPoint,
  withPoint,
} from './boundaryDraft';
import { validRestrictionHours } from './zoneWords';

const points = (count: number) =>
  Array.from({ length: count }, (_, index) => `0.${index + 1}, 32.5`).join('; ');

test('points stand between semicolons or on lines of their own', () => {
  expect(parseBoundaryDraft('0.312, 32.581; 0.315 32.59\n-0.305,32.588;')).toEqual([
    [0.312, 32.581],
    [0.315, 32.59],
    [-0.305, 32.588],
  ]);
  expect(parseBoundaryDraft(points(501))).toHaveLength(501);
});

test.each([
  ['too few points', points(2)],
  ['too many points', points(502)],
  ['a point without its longitude', `${points(3)}; 0.312,`],
  ['a point of three numbers', `${points(3)}; 0.3, 32.5, 1`],
  ['a latitude past the pole', `${points(3)}; 91, 32.5`],
  ['a longitude past the date line', `${points(3)}; 0.3, 181`],
  ['letters', `${points(3)}; north, 32.5`],
])('%s fails the whole boundary', (_, text) => {
  expect(() => parseBoundaryDraft(text)).toThrow('Invalid boundary points');
});

test('points are added in plain decimals at full precision, and taken away from the end', () => {
  const drawn = withPoint(' 0.3, 32.5 ', { latitude: -1.25e-7, longitude: 32.58112345678901 });
  expect(drawn).toBe('0.3, 32.5; -0.000000125, 32.58112345678901');
  expect(withPoint('', { latitude: 1, longitude: 2 })).toBe('1, 2');
  expect(withoutLastPoint('1, 2\n3, 4;\n5, 6')).toBe('1, 2; 3, 4');
  expect(draftOf(null)).toBe('');
});

test('a preview counts for its ward, version and exact text only', () => {
  const impact = {} as never;
  const preview = { wardId: 'w', version: 1, draft: '1, 2', impact };
  expect(sameBoundaryPreview(preview, 'w', 1, '1, 2')).toBe(true);
  expect(sameBoundaryPreview(preview, 'w', 1, '1, 2 ')).toBe(false);
  expect(sameBoundaryPreview(preview, 'w', 2, '1, 2')).toBe(false);
  expect(sameBoundaryPreview(undefined, 'w', 1, '1, 2')).toBe(false);
});

test.each([
  ['2160', true],
  ['0.5', true],
  ['0', false],
  ['-1', false],
  ['2161', false],
  [' ', false],
  ['a day', false],
])('a restriction of "%s" hours: %s', (text, valid) => {
  expect(validRestrictionHours(text)).toBe(valid);
});
