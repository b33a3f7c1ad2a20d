/** @jest-environment jsdom */
import { renderHook } from '@testing-library/react-native';
import type { View } from 'react-native';
import { useFocusPlace } from './focusPlace.web';

const find = (id: string) => document.getElementById(id) as HTMLElement;

/** A queue with two rows and a record beside it; gives what takes the keyboard to the queue, or away from it. */
function showQueue() {
  document.body.innerHTML = `
    <div id="queue"><a id="first" href="/1">1</a><a id="second" href="/2">2</a></div>
    <button id="record"></button>`;
  const place = { current: find('queue') as unknown as View };
  const { rerender } = renderHook(({ shown }: { shown?: string }) => useFocusPlace(place, shown), {
    initialProps: { shown: 'queue' } as { shown?: string },
  });
  return (shown?: string) => rerender({ shown });
}

test('a page that was only just loaded begins at its own beginning', () => {
  showQueue();
  expect(document.activeElement).toBe(document.body);
});

test.each([
  ['has the row again from which somebody left', () => {}, 'queue', 'first'],
  ['has the last row that was opened from it', () => find('second').focus(), 'queue', 'second'],
  ['has none of its rows when that one is gone', () => find('first').remove(), 'queue', 'queue'],
  ['has none of its rows when it shows something else', () => {}, 'history', 'queue'],
])('the keyboard %s', (_where, meanwhile, shown, expected) => {
  const show = showQueue();
  find('first').focus();
  show();
  find('record').focus();
  meanwhile();
  find('record').focus();
  show(shown);
  expect(document.activeElement?.id).toBe(expected);
});
