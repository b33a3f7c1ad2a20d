/** @jest-environment jsdom */
import { keepFocus } from './keptFocus.web';

beforeAll(() => {
  // Without a layout nothing would count as shown.
  Element.prototype.getClientRects = () => [{}] as unknown as DOMRectList;
  keepFocus();
});
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  document.dispatchEvent(new Event('pointerdown'));
  jest.useRealTimers();
});

const find = (id: string) => document.getElementById(id) as HTMLElement;
const press = (id: string) => {
  find(id).focus();
  find(id).dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
};
const settled = async () => {
  await Promise.resolve();
  jest.advanceTimersByTime(200);
};

test('a button that was off while it worked gets the focus back, unless it went elsewhere', async () => {
  document.body.innerHTML = '<button id="save"></button><button id="next"></button>';
  const [save, next] = document.querySelectorAll('button');
  const work = async (meanwhile?: () => void) => {
    save?.focus();
    save?.toggleAttribute('disabled', true);
    save?.blur();
    meanwhile?.();
    save?.toggleAttribute('disabled', false);
    await Promise.resolve();
  };
  await work();
  expect(document.activeElement).toBe(save);
  await work(() => next?.focus());
  expect(document.activeElement).toBe(next);
});

const click = (id: string) => {
  find(id).focus();
  find(id).dispatchEvent(new Event('pointerdown', { bubbles: true }));
};

test.each([
  ['goes back to the field whose text it sent', press, false, '', 'message'],
  ['is left where the text is still being sent', press, false, 'On my way', ''],
  ['goes back to the field also after a click', click, true, '', 'message'],
  ['brings up no keyboard under a finger', click, false, '', ''],
])('the focus of a button that stays off %s', async (_way, send, mouse, rest, place) => {
  window.matchMedia = () => ({ matches: mouse }) as MediaQueryList;
  document.body.innerHTML =
    '<main><input id="message" value="On my way"><button id="send"></button></main>';
  find('message').focus();
  send('send');
  (find('message') as HTMLInputElement).value = rest;
  find('send').blur();
  find('send').toggleAttribute('disabled', true);
  await settled();
  expect(document.activeElement?.id).toBe(place);
  // The tab key still stops there.
  expect(find('message').tabIndex).toBe(0);
});

const LIST = `
  <h2 id="heading">Refunds</h2>
  <div id="list">
    <div id="first"><p>UGX 6,000</p><button id="approve-first"></button></div>
    <div id="second"><p>UGX 28,000</p><button id="approve-second"></button></div>
  </div>
  <button id="elsewhere"></button>`;

test.each([
  ['to the next row', 'first', ['first'], 'approve-second'],
  ['to the row before, from the last one', 'second', ['second', 'elsewhere'], 'approve-first'],
  ['to the heading, from an empty list', 'second', ['list', 'elsewhere'], 'heading'],
])('the focus of a row that is gone goes %s', async (_way, row, gone, place) => {
  document.body.innerHTML = `<main>${LIST}</main>`;
  find(`approve-${row}`).focus();
  for (const id of gone) find(id).remove();
  await settled();
  expect(document.activeElement?.id).toBe(place);
});

test('it goes to the line that says how it ended, if that is new', async () => {
  document.body.innerHTML = `<main><p data-outcome id="outcome">Ready</p>${LIST}</main>`;
  await settled();
  press('approve-first');
  find('outcome').textContent = 'Refund approved';
  find('first').remove();
  await settled();
  expect(document.activeElement?.id).toBe('outcome');

  press('approve-second');
  find('second').remove();
  await settled();
  expect(document.activeElement?.id).toBe('elsewhere');
});

test('it doesn’t go to a notice within the record that was opened', async () => {
  document.body.innerHTML = `<main>${LIST}</main>`;
  await settled();
  press('approve-first');
  find('list').innerHTML =
    '<div><h3 id="record">Noah</h3><p data-outcome id="notice">Looks like another</p><button></button></div>';
  await settled();
  expect(document.activeElement?.id).toBe('record');
});

test('a dialog whose opener is gone leaves the focus in the next row, unless somebody took it', async () => {
  const closeDialog = async (meanwhile?: () => void) => {
    document.body.innerHTML = `<main>${LIST}</main>`;
    find('approve-first').focus();
    const dialog = document.createElement('div');
    dialog.setAttribute('aria-modal', 'true');
    dialog.innerHTML = '<button id="confirm"></button>';
    document.body.append(dialog);
    find('confirm').focus();
    find('first').remove();
    dialog.remove();
    meanwhile?.();
    await settled();
  };
  await closeDialog();
  expect(document.activeElement?.id).toBe('approve-second');
  await closeDialog(() => find('elsewhere').focus());
  expect(document.activeElement?.id).toBe('elsewhere');
});
