/** @jest-environment jsdom */
import { mayTakeFocus } from './hasMouse';

test('a field that comes up leaves the keyboard to whoever is writing in another one', () => {
  window.matchMedia = () => ({ matches: true }) as MediaQueryList;
  const other = document.body.appendChild(document.createElement('input'));
  other.focus();
  expect(mayTakeFocus()).toBe(true);
  other.value = 'Half a sen';
  expect(mayTakeFocus()).toBe(false);
  other.blur();
  expect(mayTakeFocus()).toBe(true);
});
