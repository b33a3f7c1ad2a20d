import { screen, waitFor } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../../testing/steps';
import { DeliveryRatesPanel } from './DeliveryRatesPanel';

const sandbox = installSandbox();
const RATES = '/operations/delivery-rates';
const OWN = '/operations/city-pricing/delivery-rates';
const PENDING = 'Pending approval. The current rate remains in force.';

const openNational = (who: 'ceo' | 'country-ceo') =>
  renderDesk(<DeliveryRatesPanel />, sandbox.signInAs(who));
const openOwn = (who: 'city-manager' | 'pricing-officer') => {
  const session = sandbox.signInAs(who);
  const city = sandbox.world.people[who].profile.cityPricing ?? undefined;
  return renderDesk(<DeliveryRatesPanel assignedCity={city} />, session);
};

test("the City Manager's rate is in force at once, and the form stays for the next vehicle", async () => {
  await openOwn('city-manager');
  await see('Kampala city pricing · City Manager authority');
  await choose('Vehicle', 'Truck');
  await type('Rate per km (distance rounded to 0.01 km)', '3000');
  await press('Save rate');
  await see('Saved as a new version, effective now.');
  await see(
    /^kampala · MERCHANT_TO_CUSTOMER · Truck · base 0.00 · includes 1 km · distance 3000.00/,
  );
  await choose('Vehicle', 'Van');
  expect(screen.getByDisplayValue('3000')).toBeOnTheScreen();
  expect(sandbox.sentTo('PUT', OWN)).toEqual([
    {
      scope: 'CITY',
      cityId: 'kampala',
      legKind: 'MERCHANT_TO_CUSTOMER',
      vehicleType: 'TRUCK',
      distanceRate: '3000',
    },
  ]);
  expect(sandbox.sentTo('GET', RATES)).toEqual([]);
});

test("an officer's rate waits, and what can't be read isn't sent", async () => {
  await openOwn('pricing-officer');
  await see('Kampala city pricing · Authorised preparer; changes wait for approval');
  await type('Rate per 0.01 km unit', '7,5');
  expect(button('Save rate')).toBeDisabled();
  // A field that isn't shown holds nothing back.
  await choose('Leg / charge', 'Vemora handling commission (% of PUDO Handling Fees)');
  await type('Percentage (starts at 20)', '18');
  await press('Save rate');
  await see(PENDING);
  expect(screen.queryByText(/HANDLING_COMMISSION · 18%/)).toBeNull();
});

test('a distance rate is not taken over in another unit', async () => {
  await openOwn('pricing-officer');
  await type('Base fee per vehicle trip (UGX, starts at 0)', '2100');
  await type('Rate per 0.01 km unit', '8');
  await choose('Vehicle', 'Tricycle');
  const field = (label: RegExp) => screen.getByLabelText(label);
  expect(field(/^Rate per km/)).toHaveDisplayValue('');
  expect(field(/^Base fee/)).toHaveDisplayValue('2100');
});

test('a rate is ended with a reason, and says so once its form has closed', async () => {
  await openNational('country-ceo');
  await press('End', 10);
  await type('Reason', 'late   ');
  expect(button('End rate')).toBeDisabled();
  await type('Reason', ' Trucks stop ');
  await press('End rate');
  await see('The rate has ended.');
  await see('uganda · LINEHAUL · Truck');
  await gone(/LINEHAUL · Truck · base/);
  expect(screen.queryByText('End this rate without a replacement')).toBeNull();
  expect(sandbox.sentTo('POST', `${RATES}/rate-11/end`)).toEqual([{ reason: 'Trucks stop' }]);

  await press('End', 0);
  await type('Reason', 'Too cheap');
  await press('End rate');
  await see(PENDING);
  await see('kampala · MERCHANT_TO_CUSTOMER · Motorcycle');
  await see(/^kampala · MERCHANT_TO_CUSTOMER · Motorcycle · base/);
});

test('an end that a colleague was faster with keeps its form and its reason, and the list follows the colleague', async () => {
  await openNational('country-ceo');
  await press('End', 0);
  const motorcycle = /^kampala · MERCHANT_TO_CUSTOMER · Motorcycle/;
  expect(screen.getAllByText(motorcycle)).toHaveLength(2);
  await type('Reason', 'Too cheap');
  await expectHeld(sandbox, {
    change: () => sandbox.world.deliveryPrices.endRate('rate-1'),
    send: () => press('End rate'),
  });
  // Only the form still names it.
  await waitFor(() => expect(screen.getAllByText(motorcycle)).toHaveLength(1));
  expect(screen.getByDisplayValue('Too cheap')).toBeOnTheScreen();
});

test('who has no role only looks', async () => {
  await openNational('ceo');
  await see(
    'You can view rates. Only a National or City Delivery Operations Manager can change them.',
  );
  await see('Entebbe: MERCHANT_TO_PUDO/Tricycle, PUDO_TO_CUSTOMER/Motorcycle');
  expect(screen.queryAllByRole('button', { name: /^(End|Save rate|Grant)$/ })).toEqual([]);
});

test('the rates of one city are read while a form for another stays', async () => {
  await openNational('country-ceo');
  await see(/^kampala · MERCHANT_TO_CUSTOMER · Tricycle/);
  await type('Rate per 0.01 km unit', '9');
  await type('Show city (id, optional)', 'jinja');
  await gone(/^kampala · /);
  await see(/^jinja · /);
  expect(screen.getByDisplayValue('9')).toBeOnTheScreen();
  expect(sandbox.sentTo('GET', `${RATES}?cityId=jinja`)).toHaveLength(1);
});

test('a national manager lets somebody set the rates of a city', async () => {
  await openNational('country-ceo');
  await press('Grant');
  await see('This operator does not exist.');
  await type('Operator id', ' delivery-officer ');
  await type('City id', 'jinja', -1);
  await press('Grant');
  await see('Granted.');
  expect(sandbox.sentTo('POST', '/operations/delivery-ops-roles').at(-1)).toEqual({
    operatorId: 'delivery-officer',
    role: 'CITY_DELIVERY_OPERATIONS_MANAGER',
    cityId: 'jinja',
  });
});

test('what could not be read is not reported as no rates', async () => {
  sandbox.answer('GET', RATES, 500, { error: 'Out of order.' });
  sandbox.answer('GET', `${RATES}/coverage`, 500, { error: 'Not now.' });
  await openNational('country-ceo');
  await see('Out of order.');
  await see('Not now.');
  expect(screen.queryByText('No rates are set.')).toBeNull();
});
