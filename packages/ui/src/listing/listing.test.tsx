import { fireEvent, render, screen } from '@testing-library/react-native';
import { PHONE_FACTS } from '../testing/listingSamples';
import { button } from '../testing/screenSteps';
import { CampaignBadge, CampaignSavings } from './Campaign';
import { factSections } from './factSections';
import { ListingFactsPresentation } from './ListingFactsPresentation';
import { ListingGalleryPresentation } from './ListingGalleryPresentation';

const addressOf = (index: number) =>
  screen.getByTestId(`product-photo-${index}`).props.source?.uri as string | undefined;

describe('the photos of a listing', () => {
  const gallery = [
    { url: '/a.jpg', derivatives: { detail: { url: '/a-detail.jpg' } } },
    { url: '/b.jpg' },
    { url: '/c.jpg' },
  ];
  const photos = { gallery, name: 'Lamp', baseUrl: 'https://vemora.example/' };
  const scrollTo = (x: number) =>
    fireEvent.scroll(screen.getByTestId('product-gallery'), {
      nativeEvent: { contentOffset: { x, y: 0 } },
    });

  test('are turned by buttons and by hand', () => {
    const { rerender } = render(<ListingGalleryPresentation {...photos} />);
    fireEvent(screen.getByTestId('product-gallery'), 'layout', {
      nativeEvent: { layout: { width: 300 } },
    });
    expect(button('Previous')).toBeDisabled();
    fireEvent.press(button('Next'));
    // The scroller is still on its way.
    scrollTo(40);
    fireEvent.press(button('Next'));
    expect(screen.getByText('3 of 3')).toBeOnTheScreen();
    expect(button('Next')).toBeDisabled();
    scrollTo(600);
    scrollTo(290);
    expect(screen.getByText('2 of 3')).toBeOnTheScreen();
    scrollTo(600);
    rerender(<ListingGalleryPresentation {...photos} gallery={gallery.slice(0, 2)} />);
    expect(screen.getByText('2 of 2')).toBeOnTheScreen();
  });

  test('fall back to the picture as it was uploaded, then to a stand-in', () => {
    render(<ListingGalleryPresentation {...photos} gallery={gallery.slice(0, 1)} />);
    expect(screen.queryByText('Next')).toBeNull();
    expect(screen.getByLabelText('Lamp')).toBeOnTheScreen();
    expect(addressOf(0)).toBe('https://vemora.example/a-detail.jpg');
    fireEvent(screen.getByTestId('product-photo-0'), 'error');
    expect(addressOf(0)).toBe('https://vemora.example/a.jpg');
    fireEvent(screen.getByTestId('product-photo-0'), 'error');
    expect(screen.getByText('No photo yet')).toBeOnTheScreen();
  });

  test('are one picture, or none, without a gallery', () => {
    const { rerender } = render(
      <ListingGalleryPresentation {...photos} gallery={[]} fallbackUrl="/one.jpg" />,
    );
    expect(addressOf(0)).toBe('https://vemora.example/one.jpg');
    rerender(<ListingGalleryPresentation {...photos} gallery={[]} />);
    expect(screen.getByText('No photo yet')).toBeOnTheScreen();
  });
});

test('a campaign tells the old price and what is saved, as far as these are known', () => {
  const label = { name: 'Market week', reference_price: '20000', discount_percent: 0 };
  const { rerender } = render(<CampaignSavings label={{ ...label, savings: '5000' }} />);
  expect(screen.getByLabelText('Was UGX 20,000')).toBeOnTheScreen();
  expect(screen.getByText(' · Save UGX 5,000')).toBeOnTheScreen();
  rerender(<CampaignSavings label={label} />);
  expect(screen.queryByText(/·/)).toBeNull();
  rerender(<CampaignSavings label={{ name: 'Market week', savings: '5000' }} />);
  expect(screen.toJSON()).toBeNull();
  render(<CampaignBadge label={label} />);
  expect(screen.getByText('Campaign: Market week')).toBeOnTheScreen();
});

describe('the facts of a listing', () => {
  const titles = (facts: Parameters<typeof factSections>[0]) =>
    factSections(facts).map(({ title }) => title);

  test('stand in their sections, with what the merchant left out', () => {
    render(<ListingFactsPresentation facts={PHONE_FACTS} />);
    for (const line of [
      'Refurbished: Used, and made to work like new.',
      'Refurbished by: Kampala Phone Clinic',
      'Brand: Tamu',
      'Memory: 64 GB',
      'The merchant has not provided measurements for this product.',
    ]) {
      expect(screen.getByText(line)).toBeOnTheScreen();
    }
  });

  test('are missing, or only a description for cooked food', () => {
    expect(titles(null)).toEqual(['Condition', 'Description', 'Size and dimensions']);
    const food = { ...PHONE_FACTS, prepared_food: true };
    expect(titles(food)).toEqual(['About this food']);
    expect(titles({ ...food, description: '' })).toEqual([]);
  });
});
