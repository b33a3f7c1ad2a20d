/** @jest-environment jsdom */
import { installBrowserKeyboard } from './browserKeyboard.web';

beforeAll(installBrowserKeyboard);

test.each([
  ['link', 'Enter', {}, 1],
  ['link', ' ', {}, 0],
  ['tab', ' ', {}, 1],
  ['menuitemradio', ' ', { repeat: true }, 0],
  ['menuitemradio', ' ', { ctrlKey: true }, 0],
  // The toolkit presses these by itself: twice would be once too many.
  ['tab', 'Enter', {}, 0],
  ['button', ' ', {}, 0],
])('a %s and the key "%s" %p', (role, key, modifiers, presses) => {
  document.body.innerHTML = `<div role="${role}" tabindex="0"></div>`;
  const control = document.body.firstElementChild as HTMLElement;
  const onClick = jest.fn();
  control.addEventListener('click', onClick);
  control.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, ...modifiers }));
  expect(onClick).toHaveBeenCalledTimes(presses);
});

test.each([
  ['ArrowDown', 'Jinja', 'Gulu'],
  ['ArrowDown', 'Gulu', 'Arua'],
  ['ArrowUp', 'Arua', 'Gulu'],
  ['Home', 'Gulu', 'Arua'],
  ['End', 'Arua', 'Gulu'],
  ['a', 'Jinja', 'Jinja'],
])('%s in a menu goes from %s to %s', (key, from, to) => {
  const choices = ['Arua', 'Jinja', 'Gulu'].map(
    (name) => `<div role="menuitemradio" tabindex="0" id="${name}"></div>`,
  );
  document.body.innerHTML = `<div role="menu">${choices.join('')}</div>`;
  const start = document.getElementById(from);
  start?.focus();
  start?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  expect(document.activeElement?.id).toBe(to);
});
