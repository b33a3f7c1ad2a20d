/*
 * Checks how ordinary, numeric and broken text is encoded, and that segments which would change
 * the path are refused.
 */
import { pathSegment } from './pathSegment';

test.each([
  ['a/b?c#d', 'a%2Fb%3Fc%23d'],
  ['...', '...'],
  [42, '42'],
  ['😀', '%F0%9F%98%80'],
  ['x\uD83Dy\uDE00', 'x%EF%BF%BDy%EF%BF%BD'],
])('%p is encoded', (value, encoded) => {
  expect(pathSegment(value)).toBe(encoded);
});

test.each(['', '.', '..'])('%p would ask another address', (value) => {
  expect(() => pathSegment(value)).toThrow('This link is not valid.');
});
