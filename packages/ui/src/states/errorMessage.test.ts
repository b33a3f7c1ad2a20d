import { errorMessage } from './errorMessage';

const FALLBACK = 'Something went wrong. Check your connection and try again.';

test.each([
  [undefined, FALLBACK],
  ['a plain text', FALLBACK],
  [{}, FALLBACK],
  [{ message: 42 }, FALLBACK],
  [new Error('  '), FALLBACK],
  [new Error(' network request failed '), FALLBACK],
  [new TypeError('FAILED TO FETCH'), FALLBACK],
  [new TypeError('Load failed'), FALLBACK],
  [new TypeError("Cannot read properties of undefined (reading 'id')"), FALLBACK],
  [new Error('["payroll-runs","ug"] data is undefined'), FALLBACK],
  [
    new Error('TypeError: network request failed (order desk)'),
    'TypeError: network request failed (order desk)',
  ],
  [new Error(' This order was cancelled. '), 'This order was cancelled.'],
])('%p reads "%s"', (error, sentence) => {
  expect(errorMessage(error)).toBe(sentence);
});

test("a caller's own fallback takes the place of the fixed one", () => {
  expect(errorMessage(null, 'Could not save.')).toBe('Could not save.');
  expect(errorMessage(new Error('Taken.'), 'Could not save.')).toBe('Taken.');
});
