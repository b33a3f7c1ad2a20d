import { pageState } from './pageState';

test.each([
  [[0, 0, 25], 'None waiting', 0, 25, false, false],
  [[0, 50, 25], 'None waiting', 25, 75, true, false],
  [[60, 50, 25], '51–60 of 60', 25, 75, true, false],
  [[30, 50, 25], 'Page changed — go back', 25, 75, true, false],
  [[100, -5, 0], '1–25 of 100', 0, 25, false, true],
  [[60, 10, 25], '11–35 of 60', 0, 35, true, true],
  [[2.5, 0, 25], 'None waiting', 0, 25, false, false],
  [[undefined, '3', null], 'None waiting', 0, 25, false, false],
])('page %j', ([total, offset, size], label, previous, next, hasPrevious, hasNext) => {
  expect(pageState(total, offset, size)).toEqual({ label, previous, next, hasPrevious, hasNext });
});
