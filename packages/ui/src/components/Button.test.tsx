import { render, screen, userEvent } from '@testing-library/react-native';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Icon } from '../icons/Icon';
import { Badge } from './Badge';
import { Button } from './Button';
import { Text } from './Text';

const opacityOf = (name: string) =>
  StyleSheet.flatten(screen.getByRole('button', { name }).props.style).opacity;

test('texts and numbers become one label, elements keep their own', () => {
  render(
    <>
      <Button>Filter ({3})</Button>
      <Button>
        {false}Late <Badge>12</Badge>
      </Button>
    </>,
  );
  expect(screen.getByText('Filter (3)')).toBeOnTheScreen();
  expect(screen.UNSAFE_getAllByType(Text).map(({ props }) => props.children)).toEqual([
    ['Filter (', 3, ')'],
    'Late ',
    '12',
  ]);
});

test.each([
  ['ready', {}, 1, undefined],
  ['loading', { loading: true }, 0, undefined],
  ['disabled', { disabled: true }, 0, 0.45],
  ['loading and disabled', { loading: true, disabled: true }, 0, 0.45],
])('a button that is %s', async (_state, props, presses, opacity) => {
  const onPress = jest.fn();
  render(
    <Button {...props} onPress={onPress}>
      Save
    </Button>,
  );
  await userEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(opacityOf('Save')).toBe(opacity);
});

test('while loading the spinner takes the place of the icons before the label only', () => {
  const button = (loading: boolean) => (
    <Button variant="danger" icon="close" trailingIcon="arrow-right" loading={loading}>
      Remove
    </Button>
  );
  const icons = () => screen.UNSAFE_getAllByType(Icon).map((icon) => icon.props.name);

  render(button(false));
  expect(icons()).toEqual(['warning', 'close', 'arrow-right']);

  screen.rerender(button(true));
  expect(icons()).toEqual(['arrow-right']);
  expect(screen.UNSAFE_getByType(ActivityIndicator)).toBeTruthy();
  expect(screen.getByRole('button', { busy: true, disabled: true })).toHaveTextContent('Remove');
});
