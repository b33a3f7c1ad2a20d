import { Linking } from 'react-native';
import { cardBrandsOf, openCardCheckout } from './cardCheckout';

const openURL = jest.mocked(Linking.openURL);
beforeEach(() => {
  process.env.EXPO_PUBLIC_CARD_CHECKOUT_DOMAIN = 'cards.example';
  openURL.mockReset().mockResolvedValue(true);
});
afterEach(() => {
  delete process.env.EXPO_PUBLIC_CARD_CHECKOUT_DOMAIN;
});

test.each([
  ['https://cards.example/pay?id=1', true],
  ['https://Pay.CARDS.example/1', true],
  ['http://cards.example/1', false],
  ['https://evilcards.example/1', false],
  ['https://cards.example.evil.example/1', false],
  ['https://evil.example/cards.example', false],
  ['https://cards.example@evil.example/1', false],
  ['https://amina:secret@cards.example/1', false],
  ['cards.example/1', false],
  ['', false],
  [undefined, false],
])('the card page %s opens: %s', async (address, opens) => {
  expect(await openCardCheckout(address)).toBe(opens);
  expect(openURL).toHaveBeenCalledTimes(opens ? 1 : 0);
});

test('without the provider’s domain no address is its page; a failure to open is told', async () => {
  openURL.mockRejectedValueOnce(new Error('No browser'));
  expect(await openCardCheckout('https://cards.example/1')).toBe(false);
  delete process.env.EXPO_PUBLIC_CARD_CHECKOUT_DOMAIN;
  expect(await openCardCheckout('https://anything.example./1')).toBe(false);
  expect(openURL).toHaveBeenCalledTimes(1);
});

test('only known cards are offered', () => {
  const brands = ['VISA', 'constructor', 'MASTERCARD'].map((brand) => ({ brand }));
  expect(cardBrandsOf({ card_brands: brands })).toEqual(['VISA', 'MASTERCARD']);
  expect(cardBrandsOf()).toEqual([]);
});
