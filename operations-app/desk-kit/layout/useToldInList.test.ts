import { act, renderHook } from '@testing-library/react-native';
import { useToldInList } from './useToldInList';

/** What is open, and what the list shows. */
type Place = readonly [open: string | undefined, list: string];

test.each<[what: string, tells: boolean, before: Place[], after: Place[]]>([
  ['who waits for the answer', true, [], [[undefined, 'new']]],
  ['who has gone back before it', true, [[undefined, 'new']], []],
  ['who has opened another record since', false, [['A-2', 'new']], [[undefined, 'new']]],
  ['who looks at another list', false, [[undefined, 'old']], []],
  [
    'who comes back to the list later',
    false,
    [],
    [
      [undefined, 'new'],
      [undefined, 'old'],
      [undefined, 'new'],
    ],
  ],
])('%s is told in the list: %s', (_, tells, before, after) => {
  const { result, rerender } = renderHook(([open, list]: Place) => useToldInList(open, list), {
    initialProps: ['A-1', 'new'],
  });
  const { tell } = result.current;
  for (const place of before) rerender(place);
  act(tell);
  for (const place of after) rerender(place);
  expect(result.current.isTold).toBe(tells);
});
