import { screen } from '@testing-library/react-native';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../testing/steps';
import { DeliveryQuoteCard } from './DeliveryQuoteCard';
import { HandlingRulesCard } from './handlingRules/HandlingRulesCard';
import { ShippingReviewCard } from './ShippingReviewCard';
import { VehicleCargoCard } from './VehicleCargoCard';

const sandbox = installSandbox();
const REVIEW = '/operations/shipping-review?decision=SPECIAL_REVIEW_REQUIRED';
const RULES = '/operations/shipping-handling-rules';
const QUOTES = '/operations/delivery-quote-settings';
const VERIFY = 'Measurements checked - verify';

const open = (card: React.ReactElement) => renderDesk(card, sandbox.signInAs('city-manager'));

test('a listing is verified with the measurements that were seen', async () => {
  await open(<ShippingReviewCard />);
  await see(
    'Cement, 50 kg · 50 kg · 60×40×12 cm · merchant · HEAVY_EQUIPMENT · merchant merchant-3',
  );
  await press(VERIFY, 0);
  await see('Verified. The merchant can now put it on sale.');
  await see('Cement, 50 kg');
  await gone(/^Cement, 50 kg · /);
  expect(
    sandbox.sentTo('POST', '/operations/listings/listing-product-6/measurement-verification'),
  ).toEqual([{ verified: true }]);

  await choose('Waiting for', 'Merchant confirmation');
  await see(/^Phone charger/);
  expect(screen.queryByRole('button', { name: VERIFY })).toBeNull();
});

test('a listing that was measured anew meanwhile is not verified', async () => {
  await open(<ShippingReviewCard />);
  await see(/^Cement/);
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', REVIEW, 200, { items: [] }),
    send: () => press(VERIFY, 0),
  });
  await see('None.');
});

test('a pair rule keeps what the vehicle rule held, and a rule is ended', async () => {
  await open(<HandlingRulesCard />);
  await see('TEMPERATURE_SENSITIVE: needs COLD_BOX: not by BUS · Yoghurt spoils in an hour');
  expect(screen.getAllByRole('button', { name: 'End' })).toHaveLength(2);
  await press('van');
  await choose('Kept apart from (pair rule)', 'liquid');
  expect(screen.queryByRole('button', { name: 'van' })).toBeNull();
  await choose('How', 'Separate package');
  await type('Reason', 'Spills');
  await press('Add rule');
  await see('FRAGILE + LIQUID: separate package · Spills');
  expect(sandbox.sentTo('POST', RULES)).toEqual([
    {
      cityId: '',
      flag: 'FRAGILE',
      otherFlag: 'LIQUID',
      separation: 'SEPARATE_PACKAGE',
      requiredCapability: '',
      blockedVehicleClasses: ['VAN'],
      reason: 'Spills',
    },
  ]);
  await press('End', 0);
  await see('FRAGILE + LIQUID: separate package · Spills (ended)');
});

test('cargo that was not measured is left open', async () => {
  await open(<VehicleCargoCard />);
  expect(button('Save and verify')).toBeDisabled();
  await type('Vehicle id', 'vehicle-9');
  await press('Save and verify');
  await see('Saved. The vehicle’s cargo is now checked against items.');
  // What was measured of one vehicle isn't saved for the next.
  expect(screen.getByLabelText('Vehicle id')).toHaveDisplayValue('');
  await type('Vehicle id', 'vehicle-9');
  await type('Cargo length (cm)', '180');
  await type('Heaviest single item (kg)', 'heavy');
  expect(button('Save and verify')).toBeDisabled();
  await type('Heaviest single item (kg)', '80');
  await choose('Cargo', 'Open');
  await type('Equipment (comma separated, e.g. COLD_BOX)', 'COLD_BOX, ');
  await press('Save and verify');
  const nothing = { cargoLengthCm: null, cargoWidthCm: null, cargoHeightCm: null };
  expect(sandbox.sentTo('PUT', '/operations/vehicles/vehicle-9/cargo')).toEqual([
    { ...nothing, capabilities: [], verified: true },
    {
      ...nothing,
      cargoLengthCm: '180',
      maxItemKg: '80',
      enclosed: false,
      capabilities: ['COLD_BOX'],
      verified: true,
    },
  ]);
});

test('quotes last as long as is set, and a blank takes the limit away', async () => {
  await open(<DeliveryQuoteCard />);
  await see(/^Now: 30 minutes \(Vemora default\)\./);
  await type('Reason', 'Riders are fast');
  const lifetime = 'Quote lifetime in minutes (1-1440; empty = no limit)';
  await type(lifetime, '12.5');
  expect(button('Save')).toBeDisabled();
  await type(lifetime, '15');
  await press('Save');
  await see(/^Now: 15 minutes\./);
  await type(lifetime, ' ');
  await type('Reason', 'Prices are steady');
  await press('Save');
  await see(/^Now: no time limit\./);
  await see(/: 15 min · Riders are fast · by city-manager$/);
  expect(sandbox.sentTo('PUT', QUOTES)).toEqual([
    { quoteLifetimeMinutes: 15, reason: 'Riders are fast' },
    { quoteLifetimeMinutes: null, reason: 'Prices are steady' },
  ]);
});

test.each([
  [<ShippingReviewCard key="review" />, REVIEW, 'None.'],
  [<DeliveryQuoteCard key="quotes" />, QUOTES, /^Now: …/],
])('a failed read is no answer', async (card, path, nothing) => {
  sandbox.answer('GET', path, 500, { error: 'Out of order.' });
  await open(card);
  await see('Out of order.');
  expect(screen.queryByText(nothing)).toBeNull();
});
