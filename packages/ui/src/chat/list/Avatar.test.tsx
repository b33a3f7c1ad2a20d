import { fireEvent, render, screen } from '@testing-library/react-native';
import { Avatar, initialsOf } from './Avatar';

test.each([
  ['North Gate Store', 'NS'],
  [' nakato ', 'N'],
  ['', ''],
])('%j has the initials %j', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test('a picture that does not load gives way to the initials, until there is another', () => {
  const { rerender } = render(<Avatar name="Asha Nakato" imageUrl="https://a.test/1" />);
  fireEvent(screen.getByLabelText('Asha Nakato, profile picture'), 'error');
  expect(screen.getByText('AN', { includeHiddenElements: true })).toBeTruthy();
  rerender(<Avatar name="Asha Nakato" imageUrl="https://a.test/2" />);
  expect(screen.getByLabelText('Asha Nakato, profile picture')).toBeOnTheScreen();
});
