import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, press, see, type } from '../../../testing/steps';
import { DeliveryBandsPanel } from './DeliveryBandsPanel';

const sandbox = installSandbox();
const BANDS = '/operations/delivery-bands';
const OWN = '/operations/city-pricing/delivery-bands';
const NO_VERSION = /^No version yet/;

const open = () => renderDesk(<DeliveryBandsPanel />, sandbox.signInAs('country-ceo'));
const openOwn = (who: 'city-manager' | 'pricing-officer') => {
  const session = sandbox.signInAs(who);
  const city = sandbox.world.people[who].profile.cityPricing ?? undefined;
  return renderDesk(<DeliveryBandsPanel assignedCity={city} />, session);
};

test('the City Manager sets a whole schedule, which is in force at once', async () => {
  await openOwn('city-manager');
  await see(/^0-10: 0 · 10-20: 1500 .* - Fuel costs more since January$/);
  await choose('Schedule', 'Trip fee - item value (UGX, intercity trips only)');
  await see(NO_VERSION);
  await press('Add a band');
  for (let band = 0; band < 12; band += 1) await type('Fee (UGX)', String(band * 100), band);
  await type('Up to (empty = no limit)', '2O', 1);
  expect(button('Save')).toBeDisabled();
  await type('Up to (empty = no limit)', '20', 1);
  await type('Reason for the change', 'First prices');
  await press('Save');
  await see('Saved and in force.');
  await see(/· 100-110: 1000 · 110-…: 1100 - First prices$/);
  const [sent] = sandbox.sentTo('PUT', OWN) as { bands: unknown[] }[];
  expect(sent).toMatchObject({ cityId: 'kampala', schedule: 'TRIP_ITEM_VALUE' });
  expect(sent?.bands).toHaveLength(12);
  expect(sent?.bands[11]).toEqual({ min: '110', max: null, fee: '1100', active: true });
});

test('the fallback is one fee, without a vehicle that was chosen before', async () => {
  await openOwn('pricing-officer');
  await choose('Vehicle (blank = every vehicle)', 'Motorcycle');
  await see(/- Motorcycles carry little$/);
  await choose('Schedule', 'Fallback weight fee (measurements unknown)');
  await see('0-…: 1000 - First prices');
  await type('Fee (UGX)', '1200');
  await type('Reason for the change', 'Costs rose ');
  await press('Save');
  await see('Submitted to the City Manager. Nothing changes until it is approved.');
  expect(sandbox.sentTo('PUT', OWN)).toEqual([
    {
      cityId: 'kampala',
      schedule: 'FALLBACK_WEIGHT',
      reason: 'Costs rose ',
      bands: [{ min: '0', max: null, fee: '1200' }],
    },
  ]);
  await choose('Schedule', 'Trip fee - volumetric weight (kg)');
  await see('Fallback weight fee (measurements unknown)');
  await see(/^Submitted to the City Manager/);
});

test('bands outlive another city, vehicle and view, but not another schedule', async () => {
  await open();
  expect(button('Save')).toBeDisabled();
  expect(screen.queryByText(NO_VERSION)).toBeNull();
  await type('Fee (UGX)', '777', 0);
  await type('City id', 'kampala');
  expect(button('Save')).toBeEnabled();
  await see(/^0-10: 0/);
  await press('Show history');
  await see('0-20: 0 · 20-100: 6000 · 100-…: 12000 - First prices');
  await type('City id', 'jinja');
  await see(NO_VERSION);
  await choose('Vehicle (blank = every vehicle)', 'Van');
  expect(screen.getByDisplayValue('777')).toBeOnTheScreen();
  expect(sandbox.sentTo('GET', `${BANDS}?cityId=jinja&history=true`)).toHaveLength(1);
  await choose('Schedule', 'Trip fee - volumetric weight (kg)');
  expect(screen.queryByDisplayValue('777')).toBeNull();
});

test('a failed read is no missing version', async () => {
  sandbox.answer('GET', `${BANDS}?cityId=kampala`, 500, { error: 'Out of order.' });
  await open();
  await type('City id', 'kampala');
  await see('Out of order.');
  expect(screen.queryByText(NO_VERSION)).toBeNull();
});
