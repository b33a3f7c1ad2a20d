import { fireEvent, render, screen } from '@testing-library/react-native';
import { press, type } from '../../testing/steps';
import { SearchOnPress } from './SearchOnPress';

test('typing alone asks nothing, and the field follows what is searched for', async () => {
  const onSearch = jest.fn();
  const search = (term?: string) => (
    <SearchOnPress label="Find orders" term={term} onSearch={onSearch} />
  );
  const { rerender } = await render(search());
  const field = () => screen.getByLabelText('Find orders');

  await type('Find orders', ' PO-1 ');
  expect(onSearch).not.toHaveBeenCalled();
  await press('Search');
  await fireEvent(field(), 'submitEditing');
  expect(onSearch.mock.calls).toEqual([['PO-1'], ['PO-1']]);

  await rerender(search('PO-1'));
  expect(field().props.value).toBe('PO-1');
  // Somebody went back.
  await rerender(search());
  expect(field().props.value).toBe('');
});
