import { render, screen, userEvent } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AccessibilityInfo, StyleSheet } from 'react-native';
import { Icon } from '../icons/Icon';
import { Badge, type Tone } from './Badge';
import { InlineAlert } from './InlineAlert';
import { TextInput } from './TextInput';

const icons = () => screen.UNSAFE_queryAllByType(Icon).map((icon) => icon.props.name);
const fill = () => StyleSheet.flatten(screen.getByTestId('it').props.style).backgroundColor;

test.each<[Tone, string, string[], string[]]>([
  ['neutral', '#e6e4e0', [], ['lock']],
  ['success', '#ddebde', ['check-circle'], ['lock']],
  ['healthy', '#cfe9e2', [], ['lock']],
  ['alert', '#f8dfd5', ['warning'], ['warning']],
])('a %s badge', (tone, color, ownIcon, withIcon) => {
  render(
    <Badge tone={tone} testID="it">
      State
    </Badge>,
  );
  expect(fill()).toBe(color);
  expect(icons()).toEqual(ownIcon);
  screen.rerender(
    <Badge tone={tone} icon="lock">
      State
    </Badge>,
  );
  expect(icons()).toEqual(withIcon);
});

test.each<[Tone, string, string, string]>([
  ['alert', '#f8e4dc', 'alert', 'assertive'],
  ['warning', '#f1e7d3', 'text', 'polite'],
  ['info', '#deede7', 'text', 'polite'],
  ['neutral', '#deede7', 'text', 'polite'],
])('a notice with the tone %s', (tone, color, role, live) => {
  render(
    <InlineAlert tone={tone} testID="it">
      Saved
    </InlineAlert>,
  );
  expect(fill()).toBe(color);
  expect(screen.getByTestId('it').props).toMatchObject({
    accessible: true,
    accessibilityRole: role,
    'aria-live': live,
  });
});

test.each<[string, ReactNode, string]>([
  ['false', false, 'Late'],
  ['nothing', undefined, 'Late'],
  ['0', 0, 'Late0'],
])('a notice whose message is %s', (_case, message, text) => {
  render(
    <InlineAlert title="Late" testID="it">
      {message}
    </InlineAlert>,
  );
  expect(screen.getByTestId('it')).toHaveTextContent(text);
});

test("a notice's action can be reached and pressed by itself", async () => {
  const onPress = jest.fn();
  render(<InlineAlert action={{ label: 'Try again', onPress }}>No answer came.</InlineAlert>);
  await userEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('iOS, which knows no live regions, reads out notices and what is wrong with a field', () => {
  const read = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mockClear();
  const form = (error?: string) => (
    <>
      <InlineAlert tone="success" title="Saved">
        {3} rules
      </InlineAlert>
      <TextInput label="Days" error={error} />
    </>
  );
  render(form());
  screen.rerender(form('Enter a number.'));
  screen.rerender(form());
  expect(read.mock.calls).toEqual([
    ['Saved. 3 rules', { queue: true }],
    ['Enter a number.', { queue: true }],
  ]);
});
