import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, press, see, type } from '../../../testing/steps';
import { VehicleCapacityPanel } from './VehicleCapacityPanel';

const sandbox = installSandbox();
const CAPACITY = '/operations/vehicle-capacity';

const open = (who: 'city-manager' | 'country-ceo' = 'city-manager') =>
  renderDesk(<VehicleCapacityPanel />, sandbox.signInAs(who));

test('a new limit leaves the others of its class, and changes what fits', async () => {
  await open();
  expect(button('Save')).toBeDisabled();
  await type('Order actual weight (kg)', '150');
  await type('City id', 'kampala');
  await see('Motorcycle: 100 kg · 120 L (default)');
  await see('Tricycle: 350.00 kg · 1400.00 L (v2)');
  await see('Bus: - kg · - L (no city limit: registration decides)');
  await see('Tricycle v1: 300.00 kg · - L (off) · by Amina Nakato');
  expect(screen.queryByText(/^Motorcycle: too big/)).toBeNull();
  await type('Order volume (L)', '100');
  await see('Motorcycle: too big (too heavy)');
  await see('Bus: - (registration decides)');

  await type('Maximum actual weight (kg)', '2OO');
  expect(button('Save')).toBeDisabled();
  await type('Maximum actual weight (kg)', '200');
  await type('Reason', 'Stronger racks');
  await press('Save');
  await see('Saved and in force.');
  await see('Motorcycle: 200 kg · 120 L (v1)');
  await see('Motorcycle: fits (within both limits)');
  expect(sandbox.sentTo('PUT', CAPACITY)).toEqual([
    {
      cityId: 'kampala',
      vehicleClass: 'MOTORCYCLE',
      maxActualKg: '200',
      maxVolumeL: '120',
      maxLongestSideCm: '',
      maxItemKg: '',
      active: true,
      reason: 'Stronger racks',
    },
  ]);
});

test('of anybody else they wait for the City Manager; a refusal keeps what was typed', async () => {
  await open('country-ceo');
  await type('City id', 'kampala');
  await see(/^Bus: /);
  const HEAVIEST = 'Heaviest single item (kg, optional)';
  await type(HEAVIEST, '60');
  await choose('Vehicle class', 'Bus');
  await choose('Status', 'Off in this city');
  await press('Save');
  await see('Say why, in 5 characters or more.');
  await type('Reason', 'No stops');
  await press('Save');
  await see('Submitted to the City Manager. Nothing changes until it is approved.');
  expect(sandbox.sentTo('PUT', CAPACITY).at(-1)).toMatchObject({
    vehicleClass: 'BUS',
    maxItemKg: '60',
    active: false,
  });
  // What was sent for one class isn't sent for the next.
  await choose('Vehicle class', 'Van');
  expect(screen.getByLabelText(HEAVIEST)).toHaveDisplayValue('');
});

test('refused limits stay while the city is corrected, but not for another class', async () => {
  await open('country-ceo');
  await type('City id', 'kampala');
  await see(/^Bus: /);
  await type('Maximum actual weight (kg)', '200');
  sandbox.answerOnce('PUT', CAPACITY, 403, { error: 'This is not your city.' });
  await type('Reason', 'Stronger racks');
  await press('Save');
  await see('This is not your city.');
  const weight = screen.getByLabelText('Maximum actual weight (kg)');
  await type('City id', 'entebbe');
  expect(weight).toHaveDisplayValue('200');
  await type('City id', 'kampala');
  await choose('Vehicle class', 'Motorcycle');
  expect(weight).toHaveDisplayValue('200');
  await choose('Vehicle class', 'Bus');
  expect(weight).toHaveDisplayValue('');
});

test('failed reads say so', async () => {
  sandbox.answer('GET', `${CAPACITY}?cityId=kampala`, 500, { error: 'Out of order.' });
  await open();
  await type('City id', 'kampala');
  await see('Out of order.');
});
