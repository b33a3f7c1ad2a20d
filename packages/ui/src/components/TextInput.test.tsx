import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { type TextInput as PlatformTextInput, StyleSheet } from 'react-native';
import { operationsTheme } from '../theme/themes';
import { accentColor } from './accent';
import { NumberInput } from './NumberInput';
import { TextInput } from './TextInput';

const field = () => screen.getByLabelText('Amount');
const look = () => StyleSheet.flatten(field().props.style);

test('the frame shows focus, and an error before it', () => {
  render(<TextInput label="Amount" />);
  expect(look().borderColor).toBe(operationsTheme.border);
  fireEvent(field(), 'focus');
  expect(look().borderColor).toBe(accentColor(operationsTheme));
  screen.rerender(<TextInput label="Amount" helperText="In shillings" error="Too much" />);
  expect(look().borderColor).toBe(operationsTheme.alert);
  expect(screen.queryByText('In shillings')).toBeNull();
  expect(screen.getByText('Too much')).toBeOnTheScreen();
  expect(field().props.accessibilityHint).toBe('Too much');
});

test("the caller's properties replace the field's own, its focus handler too", () => {
  const onFocus = jest.fn();
  render(
    <TextInput
      label="Sum"
      id="sum"
      testID="amount"
      accessibilityLabel="Amount"
      placeholderTextColor="red"
      onFocus={onFocus}
    />,
  );
  fireEvent(field(), 'focus');
  expect(onFocus).toHaveBeenCalledTimes(1);
  expect(field().props).toMatchObject({ testID: 'amount', placeholderTextColor: 'red' });
  expect(look().borderColor).toBe(operationsTheme.border);
});

test('only a field without an icon has a least height for several lines', () => {
  render(<TextInput label="Amount" multiline />);
  expect(look().minHeight).toBe(96);
  screen.rerender(<TextInput label="Amount" multiline icon="wallet" />);
  expect(look().minHeight).toBeUndefined();
});

test('a number field keeps its keypad', () => {
  render(<NumberInput label="Amount" keyboardType="default" />);
  expect(field().props.keyboardType).toBe('decimal-pad');
});

test('an error that comes while somebody types leaves the field where it is', () => {
  const fields = new Set();
  const note = (field: unknown) => void (field && fields.add(field));
  render(<TextInput ref={note} accessibilityLabel="Amount" error={undefined} />);
  screen.rerender(<TextInput ref={note} accessibilityLabel="Amount" error="Enter a number." />);
  expect(fields.size).toBe(1);
});

test('a number that comes while somebody is in its field gives way to what they type, their own stays', () => {
  const entry = createRef<PlatformTextInput>();
  const draw = (value: string) => (
    <TextInput ref={entry} label="Amount" keyboardType="decimal-pad" value={value} />
  );
  render(draw(''));
  const setSelection = jest.fn();
  Object.assign(entry.current as PlatformTextInput, { setSelection, isFocused: () => true });
  screen.rerender(draw('100'));
  expect(setSelection.mock.calls).toEqual([[0, 3]]);
  fireEvent(field(), 'change');
  screen.rerender(draw('5'));
  expect(setSelection).toHaveBeenCalledTimes(1);
});
