/** @jest-environment jsdom */
import { renderHook } from '@testing-library/react-native';
import type { View } from 'react-native';
import { keepFocus } from '../components/keptFocus.web';
import { useFocusPlace } from './focusPlace.web';

beforeAll(() => {
  // Without a layout nothing would count as shown.
  Element.prototype.getClientRects = function (this: Element) {
    return (this.closest('[style*=none]') ? [] : [{}]) as unknown as DOMRectList;
  };
  keepFocus();
});
// Lets go of the focus, which would be looked after when the page is gone.
afterEach(() => {
  document.dispatchEvent(new Event('pointerdown'));
});

test.each([
  ['a queue goes on with the next row when the last one has gone', false, 'second'],
  ['a record that is opened again begins at its beginning', true, 'place'],
])('%s', async (_what, anew, expected) => {
  document.body.innerHTML = `
    <div id="place"><a id="first" href="/1">1</a><a id="second" href="/2">2</a></div>
    <button id="elsewhere"></button>`;
  const find = (id: string) => document.getElementById(id) as HTMLElement;
  document.dispatchEvent(new Event('pointerdown'));
  const place = { current: find('place') as unknown as View };
  const { rerender } = renderHook(
    ({ shown }: { shown?: string }) => useFocusPlace(place, shown, anew),
    { initialProps: { shown: 'queue' } as { shown?: string } },
  );
  find('first').focus();
  rerender({});
  find('elsewhere').focus();
  find('first').remove();
  await Promise.resolve();
  rerender({ shown: 'queue' });
  expect(document.activeElement?.id).toBe(expected);
});

test('the row from which somebody left has the focus again once its list shows', async () => {
  document.body.innerHTML = `
    <div id="place"><a id="filter" href="/">0</a><div id="list"><a id="row" href="/1">1</a></div></div>`;
  const find = (id: string) => document.getElementById(id) as HTMLElement;
  document.dispatchEvent(new Event('pointerdown'));
  const place = { current: find('place') as unknown as View };
  const { rerender } = renderHook(({ shown }: { shown?: string }) => useFocusPlace(place, shown), {
    initialProps: { shown: 'queue' } as { shown?: string },
  });
  find('row').focus();
  rerender({});
  find('row').blur();
  find('list').style.display = 'none';
  rerender({ shown: 'queue' });
  expect(document.activeElement?.id).toBe('place');
  find('list').style.display = 'contents';
  await Promise.resolve();
  expect(document.activeElement?.id).toBe('row');
});

test('after the second of two records that were opened from a queue beside them, its row has the focus', () => {
  document.body.innerHTML = `
    <div id="place"><a id="first" href="/1">1</a><a id="second" href="/2">2</a></div>
    <button id="record"></button>`;
  const find = (id: string) => document.getElementById(id) as HTMLElement;
  document.dispatchEvent(new Event('pointerdown'));
  const place = { current: find('place') as unknown as View };
  const { rerender } = renderHook(({ shown }: { shown?: string }) => useFocusPlace(place, shown), {
    initialProps: { shown: 'queue' } as { shown?: string },
  });
  find('first').focus();
  rerender({});
  find('record').focus();
  find('second').focus();
  find('record').focus();
  rerender({ shown: 'queue' });
  expect(document.activeElement?.id).toBe('second');
});
