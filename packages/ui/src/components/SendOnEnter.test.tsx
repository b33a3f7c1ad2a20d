import { fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from './Button';
import { Select } from './Select';
import { SendOnEnter } from './SendOnEnter';
import { TextInput } from './TextInput';

const send = jest.fn();
beforeEach(() => send.mockClear());

const enterIn = (label: string) => fireEvent(screen.getByLabelText(label), 'submitEditing');

test('Enter sends a form from its last field only, also where another comes to stand before that', () => {
  const form = (hasNote: boolean) => (
    <SendOnEnter onSend={send}>
      <TextInput label="Amount" />
      {hasNote && <TextInput label="Note" />}
      <TextInput label="Reason" />
    </SendOnEnter>
  );
  render(form(false));
  screen.rerender(form(true));
  enterIn('Amount');
  enterIn('Note');
  expect(send).not.toHaveBeenCalled();
  enterIn('Reason');
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['a list', <Select key="" label="Kind" options={[]} onValueChange={jest.fn()} />],
  ['a choice of buttons', <Button key="" chosen={false} />],
])('Enter sends nothing while %s is still to come', (_, choice) => {
  render(
    <SendOnEnter onSend={send}>
      <TextInput label="Reason" />
      {choice}
    </SendOnEnter>,
  );
  enterIn('Reason');
  expect(send).not.toHaveBeenCalled();
});

test('a search runs from any of its fields', () => {
  render(
    <SendOnEnter onSend={send} fromAny>
      <TextInput label="From" />
      <TextInput label="To" />
    </SendOnEnter>,
  );
  enterIn('From');
  expect(send).toHaveBeenCalledTimes(1);
});
