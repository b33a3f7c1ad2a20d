import { screen } from '@testing-library/react-native';
import type { IntercitySchedule } from '../../api/logistics/intercityDepartures';
import type { LogisticsCaseRecord, LogisticsQueue, SplitPlan } from '../../api/logistics/logistics';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, type } from '../../testing/steps';
import { Logistics } from './Logistics';

const sandbox = installSandbox();
const AT = '/operations/logistics';

interface Decision {
  params: AppStackParams['Logistics'];
  /** By their labels. */
  typed: Record<string, string>;
  change: () => Promise<void>;
  button: string;
}

test.each<[string, Decision]>([
  [
    'a case',
    {
      params: { caseId: 'logistics-71' },
      typed: { 'Reason (required)': 'He is back' },
      change: () =>
        changeAnswer<LogisticsCaseRecord>(sandbox, `${AT}/cases/logistics-71`, ({ case: c }) => {
          c.version += 1;
        }),
      button: 'Close case',
    },
  ],
  [
    'a booking',
    {
      params: { caseId: 'booking-1' },
      typed: {
        'New schedule ID': 'trip-101',
        'Departure date (YYYY-MM-DD)': '2030-01-07',
        'Reason (required)': 'Repairs',
      },
      change: () =>
        changeAnswer<LogisticsQueue>(sandbox, `${AT}/action-queue`, ({ bookings }) => {
          for (const booking of bookings) booking.departure_date = '2030-02-02';
        }),
      button: 'Rebook',
    },
  ],
  [
    'a leg',
    {
      params: { groupId: 'group-1003-1' },
      typed: {
        'Reason (required)': 'Engine trouble',
        'Reassign to rider/agent ID': 'agent-4',
        'Reassign to vehicle ID': 'van-4',
      },
      change: () =>
        changeAnswer<SplitPlan>(sandbox, `${AT}/groups/group-1003-1/split-plan`, ({ legs }) => {
          for (const leg of legs) leg.agent_id = 'agent-77';
        }),
      button: 'Reassign',
    },
  ],
  [
    'a schedule',
    {
      params: { tab: 'schedules' },
      typed: { 'Reason for changing this schedule': 'Flat tyre' },
      change: () =>
        changeAnswer<IntercitySchedule[]>(sandbox, `${AT}/schedules`, ([schedule]) => {
          if (schedule) schedule.departure_time = '23:00';
        }),
      button: 'Pause',
    },
  ],
])('%s that a colleague has changed is not decided', async (_, { params, typed, ...rest }) => {
  const desk = await renderDesk(<Logistics />, sandbox.signInAs('fulfilment-officer'), {
    route: 'Logistics',
    params,
  });
  // Other forms with the same labels may come above.
  await desk.allRead();
  for (const [label, text] of Object.entries(typed)) {
    await screen.findAllByLabelText(label);
    await type(label, text, 0);
  }
  const { change, button } = rest;
  await expectHeld(sandbox, { change, send: () => press(button, 0), says: /This has changed/ });
});
