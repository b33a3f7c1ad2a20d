import { fireEvent, screen } from '@testing-library/react-native';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../testing/steps';
import { AddressIntelligence } from './AddressIntelligence';

const sandbox = installSandbox();
const POLICY = '/operations/address-proximity-policy';
const REVIEWS = '/operations/address-reviews';
const MAPPING = '/operations/field-mapping';

const open = () => renderDesk(<AddressIntelligence />, sandbox.signInAs('risk-officer'));

const THRESHOLD = 'Threshold (meters, 10-5000)';

test('the allowed distance is a plain number, and a refusal keeps it', async () => {
  await open();
  await see(/^Current: 150 m\. A delivery/);
  for (const unreadable of [' ', '1e3', '20 m']) {
    await type(THRESHOLD, unreadable);
    expect(button('Save new version')).toBeDisabled();
  }
  await type(THRESHOLD, '9');
  await press('Save new version');
  await see('The distance must be between 10 and 5000 metres.');
  await type(THRESHOLD, '250');
  await press('Save new version');
  await see(/^Current: 250 m\./);
  expect(screen.getByLabelText(THRESHOLD).props.value).toBe('');
  expect(sandbox.sentTo('POST', POLICY)).toEqual([
    { thresholdMeters: 9 },
    { thresholdMeters: 250 },
  ]);
});

test.each([
  [
    'an ended version',
    200,
    [{ threshold_meters: 70, effective_to: '2026-01-01T00:00:00Z' }],
    /^Current: 100 m \(default - no policy saved yet\)\./,
  ],
  ['a failed reading', 500, { error: 'Out of order.' }, 'Out of order.'],
] as const)('the distance after %s', async (_, status, body, shown) => {
  sandbox.answer('GET', POLICY, status, body);
  await open();
  await see(shown);
});

test('addresses are marked as reviewed, one by one and together', async () => {
  await open();
  await see('Address · delivered 1830 m away (threshold 150 m)');
  await see('Shop · delivered ? m away (threshold 150 m)');
  await type('Review note (optional)', ' Rang the customer ', 0);
  await press(/^Mark reviewed/, 0);
  await gone(/^Home · delivered 640 m/);
  expect(sandbox.sentTo('POST', `${REVIEWS}/evidence-4101/resolve`)).toEqual([
    { note: ' Rang the customer ' },
  ]);

  for (const id of ['e-4102', 'e-4103', 'e-4104', 'e-4105']) {
    fireEvent.press(screen.getByRole('checkbox', { name: `Select address ${id}` }));
  }
  await press('Review and apply');
  await type(/^Reason \(each record/, 'Checked by phone');
  await press('Apply to each');
  await see('4 of 4 done.');
  await see('No addresses waiting for review.');
  expect(sandbox.sentTo('POST', '/operations/bulk/address-reviews')).toMatchObject([
    { action: 'RESOLVE', input: { note: 'Checked by phone' }, confirm: true },
  ]);
});

test.each([
  ['an address', () => sandbox.answer('GET', REVIEWS, 200, []), () => press(/^Mark reviewed/, 0)],
  [
    'the allowed distance',
    () => sandbox.answer('GET', POLICY, 200, [{ threshold_meters: 900, effective_to: null }]),
    () => press('Save new version'),
  ],
] as const)('%s that a colleague has changed is left alone', async (_, change, send) => {
  const { queries } = await open();
  await see(/^Current: 150 m\./);
  await see(/^Home · delivered 640 m/);
  await type(THRESHOLD, '250');
  await expectHeld(sandbox, {
    change: async () => {
      change();
      // Some of it is on the screen before the press.
      await settle(() => queries.refetchQueries({ queryKey: ['address-proximity-policy'] }));
    },
    send,
    says: /This has changed meanwhile/,
  });
});

test('a surveyed feature needs a name and a point on the earth', async () => {
  await open();
  await press('Entrance');
  await type('Name', ' Side gate ');
  expect(button('Submit feature')).toBeDisabled();
  await press('Enter map numbers (staff only)');
  await type('Longitude', '32.6');
  await type('Latitude', '91');
  expect(button('Submit feature')).toBeDisabled();
  expect(screen.queryByText('Place selected')).toBeNull();
  await type('Latitude', '-0.35');
  await see('Place selected');
  await press('Submit feature');
  await see('Side gate');
  await see(/^entrance · -0\.35000, 32\.60000 · /);
  expect(sandbox.sentTo('POST', MAPPING)).toEqual([
    { featureType: 'ENTRANCE', name: 'Side gate', latitude: -0.35, longitude: 32.6 },
  ]);
  for (const label of ['Name', 'Latitude', 'Longitude']) {
    expect(screen.getByLabelText(label).props.value).toBe('');
  }
  expect(button('Entrance')).toBeSelected();
});
