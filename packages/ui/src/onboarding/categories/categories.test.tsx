/*
 * Renders the category grid and the summary of chosen categories, and checks their texts, their
 * button names and the ids that they hand to their callbacks. Both tests share one list, in which
 * the category "cars" is given a picture path of its own. The grid is mounted twice, first before
 * the account kit is configured and then after it, so the order of the two renders matters.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../../account/accountKit';
import { RemoteImage } from '../../media/RemoteImage';
import { FORM_OPTIONS } from '../../testing/formOptions';
import { BusinessCategoryGrid } from './BusinessCategoryGrid';
import { SelectedCategorySummary } from './SelectedCategorySummary';

/**
 * The path is relative, so the tests can tell whether a base address was put before it.
 * UNSAFE_getByType throws unless it finds exactly one element, so "cars" has to be the one
 * category drawn with a RemoteImage.
 */
const categories = FORM_OPTIONS.businessCategories.map((category) =>
  category.id === 'cars' ? { ...category, image_url: '/cars.webp' } : category,
);

test('the grid tells what is chosen and what is special', () => {
  const toggle = jest.fn();
  const grid = (statusOf?: (id: string) => string | undefined) => (
    <BusinessCategoryGrid
      categories={categories}
      selected={['cars']}
      onToggle={toggle}
      statusOf={statusOf}
    />
  );
  const { unmount } = render(grid());
  fireEvent.press(screen.getByRole('button', { name: 'Cars, selected' }));
  expect(toggle).toHaveBeenCalledWith('cars');
  expect(screen.getByText('✓ Cars')).toBeOnTheScreen();
  expect(screen.getByText('Separate approval')).toBeOnTheScreen();
  // Nobody has said yet where the pictures are.
  expect(screen.UNSAFE_getByType(RemoteImage).props.uri).toBe('/cars.webp');

  // The first grid goes away before the configuration is set, so the second one is mounted with
  // the base address in place.
  unmount();
  configureAccountKit({
    app: 'MERCHANT',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async () => ({}),
    imageBaseUrl: () => 'https://service.test/',
  });
  render(grid((id) => (id === 'cars' ? 'Approved' : undefined)));
  expect(screen.getByRole('button', { name: 'Cars, selected, Approved' })).toBeOnTheScreen();
  // A status takes the place of the note about separate approval.
  expect(screen.queryByText('Separate approval')).toBeNull();
  expect(screen.getByText('Food service')).toBeOnTheScreen();
  expect(screen.UNSAFE_getByType(RemoteImage).props.uri).toBe('https://service.test/cars.webp');
});

test('the summary follows the order of the grid', () => {
  const remove = jest.fn();
  const summary = (selected: string[]) => (
    <SelectedCategorySummary categories={categories} selected={selected} onRemove={remove} />
  );
  // The list of ids isn't empty here, yet "gone" counts for nothing and the summary says that no
  // category is chosen.
  const { rerender } = render(summary(['gone']));
  expect(screen.getByText('No category chosen yet. Choose at least one.')).toBeOnTheScreen();
  rerender(summary(['cars']));
  expect(screen.getByText('You chose 1 category:')).toBeOnTheScreen();
  rerender(summary(['cars', 'fashion']));
  expect(screen.getByText('You chose 2 categories:')).toBeOnTheScreen();
  // The ids were given as cars, then fashion, but the buttons come in the order of the categories.
  const buttons = screen.getAllByRole('button', { name: /^Remove/ });
  expect(buttons.map(({ props }) => props.accessibilityLabel)).toEqual([
    'Remove Clothes and shoes',
    'Remove Cars',
  ]);
  fireEvent.press(screen.getByRole('button', { name: 'Remove Cars' }));
  expect(remove).toHaveBeenCalledWith('cars');
});
