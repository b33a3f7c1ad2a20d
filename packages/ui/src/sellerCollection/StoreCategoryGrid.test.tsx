/*
 * Checks how `StoreCategoryGrid` pages its tiles: when the footer appears, when a turned page is
 * kept and when it falls back to the first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { button } from '../testing/screenSteps';
import { operationsTheme } from '../theme/themes';
import { StoreCategoryGrid } from './StoreCategoryGrid';

const inWindow = (width: number) => {
  const window = { width, height: 800, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window, screen: window }));
};

const grid = (count: number, prefix = 'a') => (
  <StoreCategoryGrid
    tiles={Array.from({ length: count }, (_, at) => ({
      id: `${prefix}${at}`,
      name: `Kind ${at}`,
      count: 1,
    }))}
    colors={operationsTheme}
    onOpen={() => {}}
    testID="grid"
    tileTestIDPrefix="tile-"
  />
);

test('a page of categories belongs to these categories, and to what the window holds', () => {
  // At this width there are 5 columns, and 8 rows of them hold 40 tiles. So 40 fit on one page and
  // the 41st needs a second.
  inWindow(600);
  const { rerender } = render(grid(40));
  expect(screen.queryByText(/categories$/)).toBeNull();

  rerender(grid(41));
  expect(screen.getByText('1–40 of 41 categories')).toBeOnTheScreen();
  fireEvent.press(button('More categories'));
  expect(screen.getByText('41–41 of 41 categories')).toBeOnTheScreen();
  expect(screen.queryByText('More categories')).toBeNull();
  // A new array with the same ids keeps the turned page.
  rerender(grid(41));
  expect(screen.getByTestId('tile-a40')).toBeOnTheScreen();

  rerender(grid(41, 'b'));
  expect(screen.getByText('1–40 of 41 categories')).toBeOnTheScreen();
  fireEvent.press(button('More categories'));
  // Now 8 columns by 8 rows hold 64 tiles, so all 41 fit and the turned page is cut back to the
  // first.
  inWindow(1440);
  expect(screen.getByTestId('tile-b0')).toBeOnTheScreen();
  expect(screen.queryByText(/of 41 categories$/)).toBeNull();
});
