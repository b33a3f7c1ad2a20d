import { screen } from '@testing-library/react-native';
import type { UnreachablePolicy } from '../../api/network/deliveryPolicies';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, see, type } from '../../testing/steps';
import { MultiLegOrders } from './MultiLegOrders';
import { Network } from './Network';
import { RiderTelemetryPolicyPanel } from './policies/RiderTelemetryPolicyPanel';
import { UnreachablePolicyPanel } from './policies/UnreachablePolicyPanel';
import { VolumetricPolicyPanel } from './policies/VolumetricPolicyPanel';

const sandbox = installSandbox();
const WAITING = '/operations/unreachable-customer-policy';
const REPORTING = '/operations/rider-telemetry-policy';
const ORDERS = '/operations/network/multi-leg-orders';
const SAVE = 'Save new version';

const me = () => sandbox.signInAs('city-manager');

test('the older view leads to the dispatch desk, and has all panels', async () => {
  const { opened } = await renderDesk(<Network />, me(), { route: 'Network' });
  await see(/^Older view\. Day-to-day delivery control is now done on the Dispatch desk\./);
  await see('L×W×H ÷ 5000 cm³ per kg — fixed by the Vemora delivery rules.');
  for (const title of [
    'Uncollected PUDO parcels',
    'Tricycle PUDO runs',
    'Delivery Partner releases (last 30 days)',
    'PUDO collections',
    'City delivery setup',
    'Delivery services',
    'Scheduled delivery times',
  ]) {
    await see(title);
  }
  await press('Open Dispatch desk');
  expect(opened().name).toBe('Dispatch');
});

test('a divisor that could not be read is not one that still comes', async () => {
  sandbox.answerOnce('GET', '/operations/volumetric-weight-policy', 500, { error: 'No.' });
  sandbox.answerOnce('GET', '/operations/volumetric-weight-policy', 500, { error: 'No.' });
  await renderDesk(<VolumetricPolicyPanel />, me());
  await see("Couldn't load the divisor");
  expect(screen.queryByText(/…/)).toBeNull();
  await press('Try again');
  await see(/÷ 5000 cm³/);
});

test('each leg says how it ends and who carries it', async () => {
  await renderDesk(<MultiLegOrders />, me());
  await see('Order order-00001014');
  await see('Group state PICKED_UP · total delivery UGX 7,500');
  await see('1. Nakasero Fresh Market → Old Taxi Park Depot (check-in)');
  await see('agent-4 · UGX 4,500');
  await see('2. Old Taxi Park Depot → Nakasero, customer (final, PIN)');
  expect(screen.getAllByText('unassigned · UGX 3,000').length).toBeGreaterThan(0);
});

test('a list that could not be read is not an empty one', async () => {
  sandbox.answer('GET', ORDERS, 500, { error: 'The network is down.' });
  await renderDesk(<MultiLegOrders />, me());
  await see("Couldn't load multi-leg orders");
  expect(screen.queryByText('No multi-leg orders in transit.')).toBeNull();
  sandbox.answer('GET', ORDERS, 200, []);
  await press('Try again');
  await see('No multi-leg orders in transit.');
});

test('a new waiting rule takes two numbers, and a refusal keeps them', async () => {
  await renderDesk(<UnreachablePolicyPanel />, me());
  await see('Current: wait 10 min, at least 3 calls (default - no policy saved yet)');
  await type('Wait (minutes, 1-60)', '90');
  for (const calls of ['  ', 'two']) {
    await type('Minimum call attempts (0-10)', calls);
    expect(button(SAVE)).toBeDisabled();
  }
  await type('Minimum call attempts (0-10)', '2');
  await press(SAVE);
  await see('waitMinutes must be between 1 and 60.');
  await type('Wait (minutes, 1-60)', '15');
  await press(SAVE);
  await see('Current: wait 15 min, at least 2 calls');
  expect(screen.getByLabelText('Wait (minutes, 1-60)')).toHaveDisplayValue('');
  expect(sandbox.sentTo('POST', WAITING)).toEqual([
    { waitMinutes: 90, minCallAttempts: 2 },
    { waitMinutes: 15, minCallAttempts: 2 },
  ]);
});

test('a waiting rule that a colleague has replaced meanwhile is not replaced unseen', async () => {
  await renderDesk(<UnreachablePolicyPanel />, me());
  await see(/^Current: wait 10 min/);
  await type('Wait (minutes, 1-60)', '15');
  await type('Minimum call attempts (0-10)', '2');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<{ current: UnreachablePolicy }>(sandbox, WAITING, ({ current }) => {
        current.waitMinutes = 25;
      }),
    send: () => press(SAVE),
    says: /Wait minutes is now 25/,
  });
});

test('a rule that cannot be read is said, and replaced only once it was seen', async () => {
  sandbox.answer('GET', WAITING, 500, { error: 'Out of order.' });
  await renderDesk(<UnreachablePolicyPanel />, me());
  await see("Couldn't load the version in force");
  await type('Wait (minutes, 1-60)', '15');
  await type('Minimum call attempts (0-10)', '2');
  await press(SAVE);
  await see(/^Could not check whether this has changed/);
  sandbox.answer('GET', WAITING, 200, { current: { waitMinutes: 10, minCallAttempts: 1 } });
  await press('Try again');
  await see(/^Current: wait 10 min/);
  await press(SAVE);
  await see('Saved as a new version.');
});

test('only a typed 0 switches the check of the place off, known rule or not', async () => {
  sandbox.answerOnce('GET', REPORTING, 403, { error: 'No.' });
  await renderDesk(<RiderTelemetryPolicyPanel />, me());
  const PLACE = /^Handoff must be within/;
  const numbers: [RegExp, string][] = [
    [/^Moving above/, '6'],
    [/while moving/, '40'],
    [/^Stationary after/, '90'],
    [/while stationary/, '400'],
    [/^Accept device event times/, '30'],
    [/^Refuse a phone clock/, '60'],
  ];
  for (const [label, number] of numbers) await type(label, number);
  for (const unclear of ['', 'off']) {
    await type(PLACE, unclear);
    expect(button(SAVE)).toBeDisabled();
  }
  await type(PLACE, '0');
  await press(SAVE);
  await see(
    'Current: moving above 6 km/h every 40 s; stationary after 90 s, then every 400 s; device event times up to 30 min old; phone clock within 60 s; handoff geofence off',
  );
  expect(sandbox.sentTo('POST', REPORTING)).toEqual([
    {
      movingSpeedThresholdKmh: 6,
      movingIntervalSeconds: 40,
      stationaryAfterSeconds: 90,
      stationaryIntervalSeconds: 400,
      maxEventBackdateMinutes: 30,
      maxClockDriftSeconds: 60,
      handoffGeofenceMeters: null,
    },
  ]);
});
