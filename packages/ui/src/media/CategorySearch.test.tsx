/*
 * Drives the search through its rendered field, rows and buttons, so matching, paging and the
 * closing of the list are tested together. The first two tests share one small tree; the paging
 * test builds a flat list of its own.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CategorySearch } from './CategorySearch';
import type { CategoryNode } from './categoryNode';

const category = (name: string, children?: CategoryNode[]): CategoryNode => ({
  id: name,
  name,
  children,
});
const smartphones = category('Smartphones');
const phones = category('Phones', [smartphones]);
const electronics = category('Electronics', [category('Cameras'), phones]);
const roots = [electronics, category('Photo studios')];

const search = (text: string) => fireEvent.changeText(screen.getByTestId('category-search'), text);
/**
 * Counts whatever has the button role, so zero also means that no paging button is left and that
 * the row for no matches can't be pressed.
 */
const hits = () => screen.queryAllByRole('button').length;

test('categories of every level are found in the order of the tree', () => {
  render(<CategorySearch roots={roots} onSelect={() => {}} />);
  // Trimmed, this is one letter, below the minimum of two, so the list isn't drawn at all.
  search(' p ');
  expect(screen.queryByTestId('category-search-hits')).toBeNull();
  // Case is ignored and a match may lie inside a word, as in Smartphones. Each name is followed
  // directly by its ancestors; Photo studios has none and shows its level instead.
  search('PH');
  expect(screen.getByTestId('category-search-hits')).toHaveTextContent(
    'PhonesElectronicsSmartphonesElectronics › PhonesPhoto studiosCategory',
  );
  search('boats');
  expect(screen.getByText('No matching categories')).toBeOnTheScreen();
  expect(hits()).toBe(0);
});

test('choosing a hit closes the list and hands over the category with its ancestors', () => {
  const onSelect = jest.fn();
  render(<CategorySearch roots={roots} onSelect={onSelect} />);
  search('smart');
  fireEvent.press(screen.getByText('Smartphones'));
  expect(onSelect).toHaveBeenCalledWith(smartphones, [electronics, phones]);
  expect(screen.getByTestId('category-search')).toHaveDisplayValue('');
  expect(hits()).toBe(0);
});

test('hits are paged by 30, and another search starts at the first page', () => {
  // 65 hits make pages of 30, 30 and 5.
  const many = Array.from({ length: 65 }, (_, index) => category(`Part ${index + 1}`));
  render(<CategorySearch roots={many} onSelect={() => {}} />);
  const page = () => ({
    hits: screen.getAllByText(/^Part \d+$/).length,
    turns: ['Previous categories', 'More categories'].filter((name) => screen.queryByText(name)),
  });
  search('part');
  expect(page()).toEqual({ hits: 30, turns: ['More categories'] });
  fireEvent.press(screen.getByText('More categories'));
  expect(page()).toEqual({ hits: 30, turns: ['Previous categories', 'More categories'] });
  fireEvent.press(screen.getByText('More categories'));
  expect(page()).toEqual({ hits: 5, turns: ['Previous categories'] });
  // The added space is trimmed and finds the same 65 hits, yet the changed text alone leads back
  // from the third page to the first.
  search('part ');
  expect(screen.getByText('Part 1')).toBeOnTheScreen();
});
