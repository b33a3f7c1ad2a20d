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
