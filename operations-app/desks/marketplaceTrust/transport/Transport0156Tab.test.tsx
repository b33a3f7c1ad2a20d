import { fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, type } from '../../../testing/steps';
import { Transport0156Tab } from './Transport0156Tab';

const sandbox = installSandbox();
const open = (tab = 'transport') =>
  renderDesk(<Transport0156Tab tab={tab} />, sandbox.signInAs('risk-officer'));
const MISSED = '/operations/missed-dispatches/missed-1';

test('a missed dispatch gets its reason and a later departure', async () => {
  await open();
  fireEvent.changeText(await screen.findByTestId('t156-missed-1-reasonCode'), 'other');
  await press('Save reason', 0);
  await see('OTHER needs details.');
  expect(screen.getByTestId('t156-missed-1-reasonCode')).toHaveDisplayValue('OTHER');
  fireEvent.changeText(screen.getByTestId('t156-missed-1-reasonDetails'), 'Fuel');
  await press('Save reason', 0);
  expect(sandbox.sentTo('POST', `${MISSED}/reason`)).toEqual([
    { reasonCode: 'OTHER', version: 1 },
    { reasonCode: 'OTHER', reasonDetails: 'Fuel', version: 1 },
  ]);
  await see(/Old Taxi Park Depot · scheduled .* · OPEN · reason OTHER/);
  expect(screen.queryByTestId('t156-missed-1-reasonCode')).toBeNull();

  await press('Next departures', 1);
  await see(/No departure on this route/);
  await press('Next departures', 0);
  await gone(/No departure on this route/);
  await press(/^Book .* \(12 free\)$/, 0);
  await see(/Old Taxi Park Depot .* REBOOKED/);
  expect(screen.queryByText(/^Book/)).toBeNull();
});

test('two departures at the same minute can be told apart', async () => {
  const departure = {
    departure_date: '2027-01-04',
    planned_departure_at: '2027-01-04T06:00:00Z',
    free_slots: 3,
  };
  sandbox.answer('GET', `${MISSED}/next-departures`, 200, {
    departures: ['north', 'south'].map((schedule_id) => ({ ...departure, schedule_id })),
  });
  await open();
  await press('Next departures', 0);
  await press(/^Book .* south \(3 free\)$/);
  expect(sandbox.sentTo('POST', `${MISSED}/assign-next`)).toEqual([
    { scheduleId: 'south', departureDate: '2027-01-04' },
  ]);
});

test('a delay is recorded, with or without its cause', async () => {
  await open();
  await type('Schedule ID', 'schedule-kampala-jinja ');
  await type('Departure date (YYYY-MM-DD)', '2027-01-04');
  await type('DEPARTURE or ARRIVAL', 'arrival');
  expect(button('Record delay')).toBeDisabled();
  await type('Expected lateness (minutes)', '25');
  await press('Record delay');
  await see(/Jinja Bus Park Depot · 2027-01-04 · ARRIVAL · 25 min · cause not recorded/);
  const [first] = sandbox.sentTo('POST', '/operations/transport-delays');
  expect(first).toEqual({
    scheduleId: 'schedule-kampala-jinja',
    departureDate: '2027-01-04',
    milestone: 'ARRIVAL',
    delayMinutes: 25,
    reasonCode: null,
    reasonDetails: '',
  });
  await see('parcels rebooked: —');
  expect(screen.queryByText(/by city/)).toBeNull();
});

test('customs that cannot be read are not told as none', async () => {
  sandbox.answer('GET', '/operations/customs-assessments', 500, { error: 'Not now.' });
  await open('customs');
  await see('Could not load the assessments.');
  expect(screen.queryByText(/Open assessments/)).toBeNull();
});
