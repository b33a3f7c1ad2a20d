import { act, fireEvent, screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { StationRequirement } from '../../api/stations/stations';
import type { VehicleEligibility } from '../../api/stations/vehicleEligibility';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../testing/steps';
import { StationDelivery } from './StationDelivery';

const sandbox = installSandbox();
const REASON = 'Reason for this change';
const ELIGIBILITY = '/operations/vehicle-eligibility';
const HOURS = '/operations/station-requirements';
const PICKER = '/operations/partners/nodes?page=';

const open = (params?: AppStackParams['StationDelivery'], person: PersonId = 'country-ceo') =>
  renderDesk(<StationDelivery />, sandbox.signInAs(person), { route: 'StationDelivery', params });

test.each<[PersonId, string[]]>([
  ['fulfilment-officer', ['Parcels on the way']],
  ['pudo-officer', ['Parcels on the way', 'PUDO problems', 'Required hours']],
  ['delivery-officer', ['Parcels on the way', 'Vehicles']],
])('%s sees the tabs of their modules, whatever the address names', async (person, names) => {
  await open({ tab: person === 'pudo-officer' ? 'vehicles' : 'compliance' }, person);
  await see('Parcels on the way');
  const all = ['Parcels on the way', 'PUDO problems', 'Required hours', 'Vehicles'];
  expect(all.filter((name) => screen.queryByText(name))).toEqual(names);
  expect(await screen.findAllByText(/^Picked up/)).not.toHaveLength(0);
});

test('access that cannot be read shows no tab; once read, a later failure keeps what was typed', async () => {
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'Out of order.' });
  const { queries } = await open({ tab: 'vehicles' });
  await see("Couldn't load your access");
  expect(screen.queryByText('Vehicles')).toBeNull();
  sandbox.answer('GET', '/operations/workforce/me', 200, {
    ...sandbox.world.people['country-ceo'].profile,
    operatorId: sandbox.world.people['country-ceo'].id,
  });
  await press('Try again');
  await see('Merchant to PUDO');
  await type(REASON, 'Vans are back');
  expect(screen.getAllByRole('button', { name: 'Enable' })[0]).toBeEnabled();
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'Out of order.' });
  await settle(() => queries.refetchQueries({ queryKey: ['workforce-me'] }));
  await see("Couldn't load your access");
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('Vans are back');
  expect(screen.getAllByRole('button', { name: 'Enable' })[0]).toBeDisabled();
});

test('parcels on their way say how long, and which are late', async () => {
  await open();
  await see(/→ Ntinda Corner Shop$/);
  expect(screen.getAllByText('Overdue')).toHaveLength(1);
  await see('Picked up 131 min ago · alert after 90 min');
  await see('Picked up ? min ago · alert after 60 min');
  await see('Picked up 12 min ago');
});

describe('vehicles', () => {
  const waits = () => screen.getAllByLabelText('Wait (min)');

  test('a class is turned on with the wait as it shows, for the city as typed', async () => {
    await open({ tab: 'vehicles' });
    await see('Merchant to PUDO');
    await type(REASON, ' ok');
    await type('City id (empty = national defaults)', 'kampala');
    await see('Tricycle: on, waits 5 min');
    // Merchant to PUDO is the second leg, and the van its third class.
    const van = 7;
    expect(screen.getAllByRole('button', { name: 'Enable' })[van]).toBeDisabled();
    await type(REASON, ' Busy ');
    await press('Disable', van);
    await see('Saved.');
    await see('Van: off');
    expect(screen.getByLabelText(REASON)).toHaveDisplayValue(' Busy ');
    await type('Wait (min)', '1o', van);
    expect(screen.getAllByRole('button', { name: 'Enable' })[van]).toBeDisabled();
    await type('Wait (min)', '', van);
    await type(REASON, 'Quiet again');
    await press('Enable', van);
    const rule = { cityId: 'kampala', legKind: 'MERCHANT_TO_PUDO', vehicleClass: 'VAN' };
    expect(sandbox.sentTo('PUT', ELIGIBILITY)).toEqual([
      { ...rule, enabled: false, offerDelayMinutes: 10, reason: 'Busy' },
      { ...rule, enabled: true, offerDelayMinutes: 0, reason: 'Quiet again' },
    ]);
    // Waits belong to the city that they were typed for.
    await type('Wait (min)', '45', 0);
    await type('City id (empty = national defaults)', '');
    await see('Van: on, waits 10 min');
    expect(waits()[0]).toHaveDisplayValue('0');
  });

  test('a refusal is said, and a city that does not exist leaves the field', async () => {
    await open({ tab: 'vehicles' });
    await see('Merchant to PUDO');
    await type(REASON, 'Busy');
    sandbox.answer('PUT', ELIGIBILITY, 500, {});
    await press('Enable', 0);
    await see(/500/);
    await type('City id (empty = national defaults)', 'atlantis');
    await see('There is no city "atlantis".');
    expect(screen.getByLabelText('City id (empty = national defaults)')).toHaveDisplayValue(
      'atlantis',
    );
    expect(screen.queryByText('Merchant to PUDO')).toBeNull();
  });
});

test('a Country CEO sets the closing time; others only see it', async () => {
  await open({ tab: 'hours' });
  await see(/^Every PUDO: daily 08:00 to 20:00 \(default - no closing time set yet/);
  await type(REASON, 'Safe');
  await type('Required closing time (HH:MM)', ' 19:30 ');
  expect(button('Save closing time')).toBeDisabled();
  await type(REASON, ' Safer at dusk ');
  await type('Required closing time (HH:MM)', '9:30');
  expect(button('Save closing time')).toBeDisabled();
  await type('Required closing time (HH:MM)', ' 19:30 ');
  await press('Save closing time');
  await see('Required hours saved.');
  await see('Every PUDO: daily 08:00 to 19:30');
  await see(/ · closes 19:30 · Safer at dusk$/);
  expect(sandbox.sentTo('PUT', HOURS)).toEqual([{ closesAt: '19:30', reason: 'Safer at dusk' }]);
  expect(screen.getByLabelText('Required closing time (HH:MM)')).toHaveDisplayValue(' 19:30 ');
});

test.each([
  {
    tab: 'hours',
    label: 'Required closing time (HH:MM)',
    typed: '19:30',
    change: () =>
      changeAnswer<StationRequirement>(sandbox, HOURS, (now) => {
        now.closes_at = '21:00';
      }),
    save: 'Save closing time',
  },
  {
    tab: 'vehicles',
    label: 'Wait (min)',
    typed: '5',
    change: () =>
      changeAnswer<VehicleEligibility>(sandbox, ELIGIBILITY, ({ current }) => {
        for (const { classes } of current) for (const one of classes) one.offerDelayMinutes = 99;
      }),
    save: 'Enable',
  },
])('$tab that a colleague has set meanwhile are not replaced unseen', async (one) => {
  const { queries } = await open({ tab: one.tab });
  await screen.findAllByLabelText(one.label);
  await type(REASON, 'Safer at dusk');
  await type(one.label, one.typed, 0);
  await expectHeld(sandbox, {
    change: async () => {
      await one.change();
      await settle(() => queries.refetchQueries({ type: 'active' }));
    },
    send: () => press(one.save, 0),
    says: /^This has changed meanwhile/,
  });
});

test('whoever may not set the hours has no field for them', async () => {
  await open({ tab: 'hours' }, 'pudo-officer');
  await see(/^Every PUDO: daily/);
  expect(screen.queryByLabelText(REASON)).toBeNull();
  expect(screen.queryByLabelText('Required closing time (HH:MM)')).toBeNull();
});

test('a page of stations that cannot be read leads back to the one before', async () => {
  sandbox.answer('GET', `${PICKER}2&type=PUDO_STATION`, 500, { error: 'Out of order.' });
  await open({ tab: 'compliance' });
  await see('Kololo Pharmacy · Kampala');
  await press('Next');
  await see("Couldn't load the collection points");
  await press('Previous');
  await see('Kololo Pharmacy · Kampala');
});

test('a reload leads to the same page of stations', async () => {
  await open({ tab: 'compliance', page: '2' });
  await see('Kitoro Grocers · Entebbe');
  await see('2 / 2');
});

test('stations are found by name, page by page', async () => {
  const { queries } = await open({ tab: 'compliance' });
  await see('1 / 2');
  expect(button('Previous')).toBeDisabled();
  await press('Next');
  await see('Kitoro Grocers · Entebbe');
  await type('Find a collection point by name', ' kolo ');
  fireEvent(screen.getByLabelText('Find a collection point by name'), 'submitEditing');
  await see('Kololo Pharmacy · Kampala');
  await gone('Kitoro Grocers · Entebbe');
  expect(sandbox.sentTo('GET', `${PICKER}1&q=kolo&type=PUDO_STATION`)).toHaveLength(1);
  await type('Find a collection point by name', 'nobody');
  fireEvent(screen.getByLabelText('Find a collection point by name'), 'submitEditing');
  await see('No PUDO matches.');
  await act(() => queries.cancelQueries());
});
