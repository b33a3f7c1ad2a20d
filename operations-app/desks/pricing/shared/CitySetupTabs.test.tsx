import { screen, waitFor, within } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, press, see, type } from '../../../testing/steps';
import { HandlingServicesPanel } from '../handlingServices/HandlingServicesPanel';
import { CitySetupTabs } from './CitySetupTabs';

const sandbox = installSandbox();
const SERVICES = '/operations/handling-services';

const openTab = async (name: string) => {
  await renderDesk(<CitySetupTabs />, sandbox.signInAs('city-manager'));
  await press(name);
};

test('a service is saved, charged for in the next breakdown, and ended', async () => {
  await openTab('Handling services');
  await type('City id', 'kampala');
  await see(
    'Assisted loading (ASSISTED_LOADING) v2: UGX 5000.00 · for HEAVY_EQUIPMENT, OVERSIZED · every vehicle · Two people lift it',
  );
  await see(/^Assisted loading .* v1 \(ended\): UGX 3000.00/);
  await see(/^Cool box .*: ON, PRICE MISSING · for TEMPERATURE_SENSITIVE · Motorcycle/);
  await see(/^Frame for upright goods .*: off/);

  await type('Code (e.g. ASSISTED_LOADING)', 'ICE_BOX');
  await type('Name shown in breakdowns', 'Cooling box');
  await type('Reason', 'Agreed with the riders');
  expect(button('Save service')).toBeDisabled();
  // What the service has in force, and nobody touches here, stays.
  await type('Code (e.g. ASSISTED_LOADING)', 'COOL_BOX');
  await press('LIQUID');
  await press('FOOD');
  await press('LIQUID');
  await type('Fee per trip (UGX; blank = no price yet)', '1,500');
  expect(button('Save service')).toBeDisabled();
  await type('Fee per trip (UGX; blank = no price yet)', '1500');
  await press('Save service');
  await see('Saved and in force.');
  await see(
    /^Cooling box \(COOL_BOX\) v2: UGX 1500.00 · for TEMPERATURE_SENSITIVE, FOOD · Motorcycle/,
  );
  expect(sandbox.sentTo('PUT', SERVICES)).toEqual([
    {
      cityId: 'kampala',
      code: 'COOL_BOX',
      label: 'Cooling box',
      triggerFlags: ['TEMPERATURE_SENSITIVE', 'FOOD'],
      vehicleType: 'MOTORCYCLE',
      enabled: true,
      fee: '1500',
      reason: 'Agreed with the riders',
    },
  ]);

  await type('Reason', 'Nobody asks for it');
  await press('End', 0);
  await see('The service has ended.');
  await see(/^Cooling box .* v2 \(ended\)/);
  const ended = sandbox.world.handlingServices
    .in('kampala')
    .find(({ code, version }) => code === 'COOL_BOX' && version === 2);
  expect(sandbox.sentTo('POST', `${SERVICES}/${ended?.service_id}/end`)).toEqual([
    { reason: 'Nobody asks for it' },
  ]);
});

test('the same service goes to the next city as it stands', async () => {
  await renderDesk(<HandlingServicesPanel />, sandbox.signInAs('pricing-officer'));
  await type('City id', 'kampala');
  await see(/^Cool box/);
  await type('Code (e.g. ASSISTED_LOADING)', 'ICE_BOX');
  await type('Name shown in breakdowns', 'Ice box');
  await press('FOOD');
  await type('Reason', 'Agreed with the riders');
  await press('Save service');
  await see('Submitted to the City Manager.');
  expect(button('Save service')).toBeDisabled();
  await type('City id', 'jinja');
  await type('Reason', 'As in Kampala');
  await press('Save service');
  await waitFor(() =>
    expect(sandbox.sentTo('PUT', SERVICES)).toMatchObject([
      { cityId: 'kampala', triggerFlags: ['FOOD'], reason: 'Agreed with the riders' },
      { cityId: 'jinja', triggerFlags: ['FOOD'], reason: 'As in Kampala' },
    ]),
  );
});

test('a refused code is corrected without typing the rest again', async () => {
  await renderDesk(<HandlingServicesPanel />, sandbox.signInAs('pricing-officer'));
  await type('City id', 'kampala');
  await see(/^Cool box/);
  await type('Code (e.g. ASSISTED_LOADING)', 'ICE BOX');
  await type('Name shown in breakdowns', 'Ice box');
  await press('FOOD');
  await type('Reason', 'Agreed with the riders');
  sandbox.answerOnce('PUT', SERVICES, 400, { error: 'A code has no blanks.' });
  await press('Save service');
  await see('A code has no blanks.');
  await type('Code (e.g. ASSISTED_LOADING)', 'ICE_BOX');
  await press('Save service');
  await see('Submitted to the City Manager.');
  // The next service begins afresh.
  await type('Code (e.g. ASSISTED_LOADING)', 'RAIN_COVER');
  expect(screen.getByLabelText('Name shown in breakdowns')).toHaveDisplayValue('');
});

const figure = (text: RegExp) => within(screen.getByTestId('signed-in')).findByText(text);

test('each press prices the trip again, and a later edit changes nothing by itself', async () => {
  await openTab('Fee breakdown');
  expect(button('Show breakdown')).toBeDisabled();
  await type('City id', 'kampala');
  await type('Delivery time (HH:MM, blank = now)', '12:00');
  await press('Show breakdown');
  // 2000 + 4 km at 700 + the fee where nothing is known of the weight.
  await figure(/^Total delivery fee: UGX 5800 /);
  await see('Chargeable distance: 4 km (PER_0.01_KM)');

  const rate = sandbox.world.deliveryPrices.rateFor(
    'kampala',
    'MERCHANT_TO_CUSTOMER',
    'MOTORCYCLE',
  );
  if (rate) rate.base_fee = '3000.00';
  await type('Road distance (km)', '50');
  await see(/^Total delivery fee: UGX 5800 /);
  await type('Road distance (km)', '5');
  await press('Show breakdown');
  await see(/^Total delivery fee: UGX 6800 /);

  await type('Handling flags (comma separated)', 'OVERSIZED, FOOD');
  await press('Show breakdown');
  await see('Special handling charges: UGX 5000.00 (Assisted loading 5000.00)');
  expect(
    sandbox.sentTo(
      'GET',
      '/operations/delivery-fee-preview?cityId=kampala&vehicle=MOTORCYCLE&roadKm=5&localTime=12%3A00',
    ),
  ).toHaveLength(2);
});

test('a trip without a rate is not priced', async () => {
  await openTab('Fee breakdown');
  await type('City id', 'jinja');
  await choose('Vehicle', 'Van');
  await press('Show breakdown');
  await see(
    'Not priceable yet: missing MERCHANT_TO_CUSTOMER (Van). Nothing is ever charged as zero.',
  );
  expect(screen.queryByText(/^Total delivery fee/)).toBeNull();
});
