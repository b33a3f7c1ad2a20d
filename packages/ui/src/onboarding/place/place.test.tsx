import { fireEvent, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../../account/accountKit';
import { FORM_OPTIONS } from '../../testing/formOptions';
import { showForm } from '../../testing/formSteps';
import { choose, press } from '../../testing/screenSteps';
import { GpsFields } from './GpsFields';
import { LocationFields } from './LocationFields';
import { sixDecimals, storedPoint } from './storedPoint';

const TWO_COUNTRIES = {
  ...FORM_OPTIONS,
  countries: [...FORM_OPTIONS.countries, { id: 'kenya', name: 'Kenya' }],
};

test('the only country is chosen by itself', async () => {
  const values = showForm((form) => <LocationFields {...form} options={FORM_OPTIONS} />);
  expect(values()).toEqual({ countryId: 'uganda' });
  expect(screen.queryByText('Country')).toBeNull();
  await choose('City or town', 'Gulu');
  expect(screen.getByText('No areas are available in this town yet.')).toBeOnTheScreen();
});

test('a country or town clears what was chosen below it, also when it stays the same', async () => {
  const values = showForm((form) => <LocationFields {...form} options={TWO_COUNTRIES} />, {
    other: 'kept',
  });
  await choose('Country', 'Uganda');
  await choose('City or town', 'Kampala');
  await choose('Area', 'Kololo');
  expect(values()).toMatchObject({ cityId: 'kampala', wardId: 'kololo' });
  await choose('City or town', 'Mbarara');
  expect(values()).toMatchObject({ cityId: 'mbarara', wardId: '' });
  await choose('Country', 'Uganda');
  expect(values()).toMatchObject({ countryId: 'uganda', cityId: '' });
  await choose('Country', 'Kenya');
  expect(screen.getByText('Vemora is not available here yet.')).toBeOnTheScreen();
  expect(values()).toEqual({ other: 'kept', countryId: 'kenya', cityId: '', wardId: '' });
});

test('several areas keep the order in which they were chosen', async () => {
  const values = showForm((form) => <LocationFields {...form} options={FORM_OPTIONS} multiWard />, {
    cityId: 'kampala',
    serviceWardIds: 'kololo',
  });
  await press('Kololo');
  await press('Ntinda');
  await press('Kisenyi');
  await press('Ntinda, selected');
  await press('Ntinda');
  expect(values().serviceWardIds).toEqual(['kololo', 'kisenyi', 'ntinda']);
});

test.each([
  [0.31234567, 0.312346],
  [-1.23456749, -1.234567],
  [27.3676185, 27.367618],
])('%d degrees are kept as %d', (exact, kept) => {
  expect(sixDecimals(exact)).toBe(kept);
});

test.each([
  [
    { latitude: '0.3', longitude: 32 },
    { latitude: 0.3, longitude: 32 },
  ],
  [{ latitude: '', longitude: 32 }, undefined],
  [{ latitude: 0.3, longitude: null }, undefined],
  [{ latitude: 91, longitude: 32 }, undefined],
  [{ latitude: 'north', longitude: 32 }, undefined],
])('the stored point %p reads as %p', (stored, point) => {
  expect(storedPoint(stored)).toEqual(point);
});

test('a new place must be confirmed anew', async () => {
  configureAccountKit({
    app: 'MERCHANT',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async () => ({}),
    currentLocation: async () => ({ latitude: 0.31234567, longitude: 32.5 }),
  });
  const values = showForm((form) => <GpsFields {...form} what="farm" />);
  expect(screen.getByText('Where is your farm?')).toBeOnTheScreen();
  await press('I am here');
  expect(values()).toEqual({ latitude: 0.312346, longitude: 32.5, locationConfirmed: false });
  await press('Yes, this is the place');
  expect(screen.getByText('Place confirmed')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'I am here' }));
  await press('Yes, this is the place');
  expect(values().locationConfirmed).toBe(true);
});
