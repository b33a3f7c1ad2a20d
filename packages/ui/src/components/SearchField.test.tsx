import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { SearchField } from './SearchField';

test('clearing hands over the empty text and searches nothing', async () => {
  const onChangeText = jest.fn();
  const onSubmit = jest.fn();
  const field = (value: string) => (
    <SearchField label="Search orders" {...{ value, onChangeText, onSubmit }} />
  );
  render(field(''));
  expect(screen.getByPlaceholderText('Search orders')).toBe(screen.getByLabelText('Search orders'));
  expect(screen.queryByRole('button')).toBeNull();

  screen.rerender(field('VM-12'));
  await userEvent.press(screen.getByRole('button', { name: 'Clear search' }));
  expect(onChangeText.mock.calls).toEqual([['']]);
  expect(onSubmit).not.toHaveBeenCalled();
  fireEvent(screen.getByLabelText('Search orders'), 'submitEditing');
  expect(onSubmit).toHaveBeenCalledTimes(1);
});
