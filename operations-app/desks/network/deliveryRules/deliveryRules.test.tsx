import { screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { DeliveryScheduleRule, DeliveryServiceRule } from '../../../api/network/deliveryRules';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, see, settle, type } from '../../../testing/steps';
import { DeliveryScheduleOpsPanel } from './DeliveryScheduleOpsPanel';
import { DeliveryServicesOpsPanel } from './DeliveryServicesOpsPanel';

const sandbox = installSandbox();
const SERVICES = '/operations/delivery-service-rules';
const SCHEDULES = '/operations/delivery-schedule-rules';
const OVERVIEW = '/operations/delivery-overview';
const SAVE = 'Save as a new version';

const open = (panel: ReactElement) => renderDesk(panel, sandbox.signInAs('city-manager'));

describe('delivery services', () => {
  const PREPARATION = 'Usual preparation when the merchant gave none (minutes)';

  test('the fields keep what was typed, for the next city too; blank ones are left out', async () => {
    await open(<DeliveryServicesOpsPanel />);
    await see('v2 · kampala · usual preparation 20 min · window 45 min');
    await type('City id (empty = every city)', ' gulu ');
    await type('Estimate window (minutes)', '5');
    await type(PREPARATION, 'ten');
    expect(button(SAVE)).toBeDisabled();
    await type(PREPARATION, '10');
    await press(SAVE);
    await see('The window must be between 10 and 240 minutes.');
    await type('Estimate window (minutes)', '25');
    await press(SAVE);
    await see('v3 · gulu · usual preparation 10 min · window 25 min');
    await type('City id (empty = every city)', 'jinja');
    await press(SAVE);
    await see('v4 · jinja · usual preparation 10 min · window 25 min');
    await type('Estimate window (minutes)', '');
    await type(PREPARATION, '');
    await press(SAVE);
    await see(/^v5 · jinja · usual preparation not set/);
    expect(sandbox.sentTo('PUT', SERVICES).at(-1)).toEqual({
      serviceType: 'STANDARD',
      cityId: 'jinja',
    });
  });

  test('what nobody types stays as the city has it', async () => {
    await open(<DeliveryServicesOpsPanel />);
    await see('v2 · kampala · usual preparation 20 min · window 45 min');
    await type('City id (empty = every city)', 'kampala');
    await press(SAVE);
    await see('v3 · kampala · usual preparation 20 min · window 45 min');
  });

  test('of many late orders the first ten are named', async () => {
    const late = Array.from({ length: 14 }, (_, index) => ({
      order_id: `order-${index + 10}`,
      estimated_by: '2026-05-04T08:00:00Z',
    }));
    sandbox.answer('GET', SERVICES, 200, []);
    sandbox.answer('GET', OVERVIEW, 200, {
      last_24_hours: {
        orders_by_service: {},
        without_an_estimate: 2,
        inter_city_parts: 3,
        contact_attempts: { FAILED: 4 },
      },
      stale_minutes: 45,
      stale_deliveries: [{ parcel_id: 'p1', state: 'PICKED_UP', minutes_in_state: 50 }],
      late_against_estimate: late,
      carrying_without_live_location: [{}],
    });
    await open(<DeliveryServicesOpsPanel />);
    await see('No rule is set: customers see Standard delivery with no time estimate.');
    await see('Last 24 hours: 0 orders; 2 without an estimate; 3 from another city.');
    await see('Customer unreachable: 0. Contact failed: 4.');
    await see(
      'No new event for 45 minutes: 1. Later than estimated: 14. Being carried with no live location: 1.',
    );
    expect(screen.getAllByText(/^Late: order /)).toHaveLength(10);
  });

  test('what could not be read is not reported as no rule', async () => {
    sandbox.answer('GET', SERVICES, 403, { error: 'Not for you.' });
    await open(<DeliveryServicesOpsPanel />);
    await see('Not for you.');
    await see('Delivery overview');
    expect(screen.queryByText(/^No rule is set/)).toBeNull();
  });
});

describe('scheduled delivery times', () => {
  test('times of day are sent as minutes, and what cannot be read holds the save', async () => {
    await open(<DeliveryScheduleOpsPanel />);
    await see('v1 · kampala · today + 3 days · 90-minute slots from 08:00, last start 20:30');
    await type('Days ahead customers can choose (0 = today only)', '0');
    await type('Slot length (minutes)', '60');
    await type('Last slot starts (HH:MM)', '18:30');
    for (const [label, wrong, right] of [
      ['First slot starts (HH:MM)', '9.05', ' 9:05 '],
      ['On (yes / no)', 'yep', 'No'],
      ['On (yes / no)', ' ', 'No'],
    ] as const) {
      await type(label, wrong);
      expect(button(SAVE)).toBeDisabled();
      await type(label, right);
    }
    await press(SAVE);
    await see(
      'v2 · every city · today + 0 days · 60-minute slots from 09:05, last start 18:30 · off',
    );
    expect(sandbox.sentTo('PUT', SCHEDULES)).toEqual([
      {
        daysAhead: 0,
        slotMinutes: 60,
        firstSlotMinute: 545,
        lastSlotStartMinute: 1110,
        active: false,
      },
    ]);
  });
});

test.each([
  {
    panel: <DeliveryServicesOpsPanel />,
    label: 'Estimate window (minutes)',
    change: () =>
      changeAnswer<DeliveryServiceRule[]>(sandbox, SERVICES, (rules) => {
        for (const rule of rules) rule.default_preparation_minutes = 55;
      }),
  },
  {
    panel: <DeliveryScheduleOpsPanel />,
    label: 'Slot length (minutes)',
    change: () =>
      changeAnswer<DeliveryScheduleRule[]>(sandbox, SCHEDULES, (rules) => {
        for (const rule of rules) rule.days_ahead = 9;
      }),
  },
])("$label: a colleague's rule isn't replaced unseen", async ({ panel, label, change }) => {
  const { queries } = await open(panel);
  await see(/^v\d · kampala/);
  await type('City id (empty = every city)', 'kampala');
  await type(label, '70');
  await expectHeld(sandbox, {
    change: async () => {
      await change();
      await settle(() => queries.refetchQueries({ type: 'active' }));
    },
    send: () => press(SAVE),
    says: /^This has changed meanwhile/,
  });
});

test.each([
  [403, false],
  [500, true],
] as const)('after an answer %d the panels show: %s', async (status, shown) => {
  for (const path of [SERVICES, OVERVIEW, SCHEDULES]) {
    sandbox.answer('GET', path, status, { error: 'No.' });
  }
  const { allRead } = await open(
    <>
      <DeliveryServicesOpsPanel />
      <DeliveryScheduleOpsPanel />
    </>,
  );
  await allRead();
  expect(screen.queryAllByRole('header', { name: /^(Delivery services|Scheduled)/ })).toHaveLength(
    shown ? 2 : 0,
  );
});
