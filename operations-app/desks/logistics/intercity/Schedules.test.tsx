import { act, screen, waitFor } from '@testing-library/react-native';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, see, type } from '../../../testing/steps';
import { Schedules } from './Schedules';
import { statusChanges, utcOffset } from './scheduleWords';

const sandbox = installSandbox();
const SCHEDULES = '/operations/logistics/schedules';
const REASON = 'Reason for changing this schedule';

const open = () => renderDesk(<Schedules />, sandbox.signInAs('intercity-officer'));

const fill = async (fields: Record<string, string>) => {
  for (const [label, text] of Object.entries(fields)) await type(new RegExp(`^${label}`), text);
};

test('a paused departure sends its parcels to the queue, and only its reason goes', async () => {
  await open();
  await type(REASON, 'Flat tyre', 0);
  await type(REASON, 'Flooded road', 2);
  await press('Pause', 0);
  await see('Schedule updated. Affected parcels moved to the queue.');
  expect(sandbox.sentTo('POST', `${SCHEDULES}/trip-101/status`)).toEqual([
    { status: 'PAUSED', reason: 'Flat tyre' },
  ]);
  await waitFor(() => expect(screen.getAllByText('paused')).toHaveLength(2));
  const [first, , third] = screen.getAllByLabelText(REASON);
  expect(first).toHaveDisplayValue('');
  expect(third).toHaveDisplayValue('Flooded road');
});

test('a departure that a colleague changed while somebody typed is left alone, even once it was read', async () => {
  const { queries } = await open();
  await type(REASON, 'Flat tyre', 0);
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ departure_time: string }[]>(sandbox, SCHEDULES, ([first]) => {
        if (first) first.departure_time = '05:15';
      });
      await act(() => queries.refetchQueries({ queryKey: ['logistics-schedules'] }));
      await see(/departs 05:15/);
    },
    send: () => press('Pause', 0),
    says: /This has changed meanwhile/,
  });
});

test('a new departure is sent as numbers, and the form stays for the next', async () => {
  await open();
  await fill({
    'Origin city ID': ' kampala ',
    'Origin PUDO ID': 'pudo-110',
    'Destination city ID': 'jinja',
    'Destination PUDO ID': 'pudo-210',
    'Operating days': '1, 3,,5,',
    'Departure time': '14:00',
    'Cutoff time': '12:30',
    Capacity: '30',
    'Transit hours, minimum': '3',
    'Transit hours, maximum': '4.5',
  });
  await press('Create schedule');
  await see('Schedule created.');
  await see(/^Mon Wed Fri · departs 14:00, cutoff 12:30 \(UTC\+3\) · 30 parcels · transit 3–4.5 h/);
  expect(sandbox.sentTo('POST', SCHEDULES)).toEqual([
    {
      originCityId: 'kampala',
      destinationCityId: 'jinja',
      originPudoId: 'pudo-110',
      destinationPudoId: 'pudo-210',
      operatingDays: [1, 3, 5],
      departureTime: '14:00',
      cutoffTime: '12:30',
      utcOffsetMinutes: 180,
      capacityParcels: 30,
      transitHoursMin: 3,
      transitHoursMax: 4.5,
    },
  ]);
  expect(screen.getByLabelText('Destination PUDO ID')).toHaveDisplayValue('pudo-210');
  // The same again would be a slip.
  expect(button('Create schedule')).toBeDisabled();
});

test('what cannot be read is not sent, and a blank offset is no offset', async () => {
  await open();
  const slips: [label: string, text: string][] = [
    ['Operating days', 'Monday'],
    ['Operating days', '1,7'],
    ['Departure time', '25:00'],
    ['Cutoff time', '8 am'],
    ['Origin UTC offset', '+3h'],
  ];
  for (const [label, text] of slips) {
    await fill({ [label]: text });
    expect(button('Create schedule')).toBeDisabled();
    await fill({ [label]: '' });
    expect(button('Create schedule')).toBeEnabled();
  }
  await press('Create schedule');
  const [sent] = sandbox.sentTo('POST', SCHEDULES);
  expect(sent).toMatchObject({ operatingDays: [], capacityParcels: 0 });
  expect(sent).not.toHaveProperty('utcOffsetMinutes');
});

test('schedules that cannot be read are not reported as none', async () => {
  sandbox.answer('GET', SCHEDULES, 500, { error: 'Out of order.' });
  await open();
  await see("Couldn't load schedules");
  expect(screen.queryByText('No intercity schedules yet.')).toBeNull();
  expect(button('Create schedule')).toBeEnabled();
});

test.each([
  [0, 'UTC+0'],
  [330, 'UTC+5.5'],
  [-90, 'UTC-1.5'],
])('%i minutes are %s', (minutes, words) => {
  expect(utcOffset(minutes)).toBe(words);
});

test.each([
  ['ACTIVE', ['Pause', 'Cancel']],
  ['PAUSED', ['Resume', 'Cancel']],
  ['CANCELLED', []],
])('a schedule that is %s can be changed by %p', (status, labels) => {
  expect(statusChanges(status).map(({ label }) => label)).toEqual(labels);
});
