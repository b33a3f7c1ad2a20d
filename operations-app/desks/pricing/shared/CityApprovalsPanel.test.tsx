import { screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../../sandbox/src/data/people';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../../testing/steps';
import { CityApprovalsPanel } from './CityApprovalsPanel';

const sandbox = installSandbox();
const COMMENT = 'Comment (needed to reject, return or ask)';
const BANDS = /^price bands · set bands · kampala · by Stella Nakimuli$/;
const RATES = /^delivery rates · set rate/;

const open = (personId: PersonId, ofTheirCity = false) => {
  const { cityPricing } = sandbox.world.people[personId].profile;
  return renderDesk(
    <CityApprovalsPanel assignedCity={(ofTheirCity && cityPricing) || undefined} />,
    sandbox.signInAs(personId),
  );
};
const comment = () => screen.getByLabelText(COMMENT);
const idOf = (module: string) =>
  sandbox.world.cityChanges.list().find((one) => one.module === module)?.request_id;

test('the City Manager reads all of a change before it is in force', async () => {
  await open('city-manager');
  await see(BANDS);
  expect(screen.queryByText(/Min 90 · Max 100 · Fee 13500/)).toBeNull();
  // The rates come before the bands.
  await press('Read all of it', 1);
  await see(/Min 90 · Max 100 · Fee 13500/);
  await press('Approve', 1);
  await see('Approved and in force.');
  await gone(/Min 90 · Max 100 · Fee 13500/);
  // Only the line that tells it still names the request.
  expect(screen.getAllByText(BANDS)).toHaveLength(1);
  expect(sandbox.world.deliveryPrices.bandsOf('kampala', 'TRIP_ACTUAL_WEIGHT')).toHaveLength(11);
  const id = idOf('PRICE_BANDS');
  expect(sandbox.sentTo('POST', `/operations/city-changes/${id}/review`)).toEqual([
    { decision: 'APPROVE', comment: '' },
  ]);
});

test('a change that takes a limit away shows it', async () => {
  for (const request of sandbox.world.cityChanges.list()) request.payload = { vehicleType: null };
  await open('city-manager');
  expect(await screen.findAllByText('Proposed: {"vehicleType":null}')).not.toEqual([]);
});

test('a refused decision keeps the comment, and one that went through empties it', async () => {
  await open('city-manager');
  await see(BANDS);
  await press('Reject', 0);
  await see('Say why in a comment.');
  await type(COMMENT, '  ');
  await press('Return', 0);
  await see('Say why in a comment.');
  expect(comment()).toHaveDisplayValue('  ');

  await type(COMMENT, 'Which drivers asked for it?');
  await press('Ask', 0);
  await see('Review: Which drivers asked for it?');
  expect(comment()).toHaveDisplayValue('');
  expect(screen.queryByText('Say why in a comment.')).toBeNull();
});

test('who prepares the changes of a city sees them without deciding, and sends them again', async () => {
  await open('pricing-officer', true);
  await see('Assigned city: Kampala');
  await see(RATES);
  expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull();
  expect(screen.getAllByText('PENDING_APPROVAL').length).toBeGreaterThan(0);

  await choose('Show', 'Returned');
  await see('Review: Is that safe on wet roads?');
  await press('Resubmit as it is now');
  await see('Nothing here.');
  const id = idOf('VEHICLE_CAPACITY');
  expect(sandbox.sentTo('POST', `/operations/city-pricing/changes/${id}/resubmit`)).toEqual([{}]);
});

test('a city is asked for only where one is typed, and a status only where one is chosen', async () => {
  await open('ceo');
  await see(BANDS);
  await choose('Show', 'All');
  await see(/^vehicle capacity/);
  expect(sandbox.sentTo('GET', '/operations/city-changes')).toHaveLength(1);
  await type('City id', 'gulu');
  await see('Nothing here.');
  expect(sandbox.sentTo('GET', '/operations/city-changes?cityId=gulu')).toHaveLength(1);
});

test('changes that could not be read are not reported as none', async () => {
  sandbox.answer('GET', '/operations/city-changes?status=PENDING_APPROVAL', 403, {
    error: 'Not for your city.',
  });
  await open('city-manager');
  await see('Not for your city.');
  expect(screen.queryByText('Nothing here.')).toBeNull();
});

test('work is given to officers of the city, passed on and taken back', async () => {
  const WORK = '/operations/city-delegations';
  await open('city-manager');
  await see(
    'pricing-officer: DELIVERY_RATES, PRICE_BANDS · Prices for the rainy season · due 2026-09-30 · in progress',
  );
  expect(button('Delegate')).toBeDisabled();
  await type('Officer id (same city)', 'merchant-officer ');
  expect(button('Delegate')).toBeDisabled();
  await type('City id', 'kampala');
  await waitFor(() => expect(sandbox.sentTo('GET', `${WORK}?cityId=kampala`)).toHaveLength(1));
  await type('Modules (comma separated)', ' PRICE_BANDS, ,VEHICLE_CAPACITY ');
  await type('Instructions', 'Ask the riders first');
  await choose('May pass work on', 'Yes (never approval)');
  await press('Delegate');
  await see('merchant-officer: PRICE_BANDS, VEHICLE_CAPACITY · assigned');
  expect(sandbox.sentTo('POST', WORK)).toEqual([
    {
      cityId: 'kampala',
      officerId: 'merchant-officer',
      modules: ['PRICE_BANDS', 'VEHICLE_CAPACITY'],
      task: '',
      instructions: 'Ask the riders first',
      mayDelegate: true,
    },
  ]);
  // They were meant for this officer.
  expect(screen.getByLabelText('Instructions')).toHaveDisplayValue('');

  const [, second] = screen.getAllByLabelText('Reassign to (officer id)');
  await type('Reassign to (officer id)', 'fulfilment-officer ', 0);
  expect(second?.props.value).toBe('fulfilment-officer');
  await press('Reassign', 0);
  await see('fulfilment-officer: PRICE_BANDS, VEHICLE_CAPACITY · assigned');
  await press('Revoke', 0);
  await see('fulfilment-officer: PRICE_BANDS, VEHICLE_CAPACITY · revoked');
  expect(sandbox.sentTo('POST', `${WORK}/delegation-3/revoke`)).toEqual([
    { reassignTo: 'fulfilment-officer' },
  ]);
  expect(sandbox.sentTo('POST', `${WORK}/delegation-4/revoke`)).toEqual([{}]);
});
