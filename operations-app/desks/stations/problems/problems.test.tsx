import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../../sandbox/src/data/people';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, settle, type } from '../../../testing/steps';
import { StationDelivery } from '../StationDelivery';

const sandbox = installSandbox();
const STATION = '/operations/station-compliance/stations';
const REASON = 'Reason for this decision';
const LONG = ' The shop has closed ';

/** Each parcel that can go elsewhere has one, in the order of the parcels. */
const redirects = () => screen.getAllByRole('button', { name: 'Review redirect' });
const reviewFirstRedirect = () => press('Review redirect', 0);

const open = (params: AppStackParams['StationDelivery'], person: PersonId = 'intercity-officer') =>
  renderDesk(<StationDelivery />, sandbox.signInAs(person), { route: 'StationDelivery', params });

test('a problem is resolved with words on how', async () => {
  await open({ tab: 'compliance' });
  await see('parcel refused');
  const openForm = () => press('Resolve problem', 1);
  await openForm();
  await type('How was this problem resolved?', ' Done ');
  expect(button('Record resolution')).toBeDisabled();
  await type('How was this problem resolved?', ' A second shelf ');
  await openForm();
  sandbox.answerOnce('POST', '/operations/station-compliance/incidents/incident-2/resolve', 409, {
    error: 'Not now.',
  });
  const letThrough = sandbox.holdAnswer();
  await press('Record resolution');
  // Another problem's form would take the place of words that may be refused.
  for (const other of screen.getAllByRole('button', { name: 'Resolve problem' })) {
    expect(other).toBeDisabled();
  }
  await letThrough();
  await see('Not now.');
  await press('Record resolution');
  await see('Incident resolved.');
  await waitFor(() => expect(screen.queryByLabelText('How was this problem resolved?')).toBeNull());
  expect(
    sandbox.sentTo('POST', '/operations/station-compliance/incidents/incident-2/resolve'),
  ).toEqual(Array(2).fill({ resolution: 'A second shelf' }));
});

test('a station is suspended and its parcel goes elsewhere', async () => {
  const { opened } = await open({ tab: 'compliance', stationId: 'pudo-101' });
  await see('Ntinda Corner Shop');
  expect(screen.queryByLabelText('Find new destination')).toBeNull();
  await type(REASON, 'Too short');
  expect(button('Review status change')).toBeDisabled();
  await type(REASON, LONG);
  await choose('Change account status', 'Reinstate');
  expect(button('Review status change')).toBeDisabled();
  await choose('Change account status', 'Suspend (no new parcels)');
  await press('Review status change');
  await see('suspended — Ntinda Corner Shop?');
  await see(/^Current: ACTIVE\. New: SUSPENDED\..* Reason: The shop has closed$/);
  await press('Confirm decision');
  await see('PUDO status saved.');
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('');
  expect(sandbox.sentTo('PUT', `${STATION}/pudo-101/status`)).toEqual([
    { status: 'SUSPENDED', expectedStatus: 'ACTIVE', reason: 'The shop has closed' },
  ]);

  await type(REASON, LONG);
  await see('Choose another collection point for parcels not yet received.');
  await waitFor(() => expect(screen.queryByText('Ntinda Corner Shop · Kampala')).toBeNull());
  expect(redirects()[0]).toBeDisabled();
  await press('Kololo Pharmacy · Kampala');
  await see('New destination: Kololo Pharmacy');
  await reviewFirstRedirect();
  await see(/^From Ntinda Corner Shop to Kololo Pharmacy\./);
  await press('Confirm decision');
  await see('Parcel destination changed. Custody moves only at the next PIN handover.');
  await gone(/^VM-1014 · /);
  expect(sandbox.sentTo('POST', '/operations/station-compliance/legs/leg-1/redirect')).toEqual([
    { stationId: 'pudo-102', expectedStationId: 'pudo-101', reason: 'The shop has closed' },
  ]);

  await press('Back to collection points');
  await see('Problems to resolve');
  expect(opened().params).not.toHaveProperty('stationId', 'pudo-101');
});

test('the next station opens at once, also while the list is read again', async () => {
  const { opened, queries } = await open({ tab: 'compliance' });
  await press('Ntinda Corner Shop · Kampala');
  await see('Ntinda Corner Shop');
  const { answer, give } = heldAnswer<void>();
  const toService = globalThis.fetch;
  globalThis.fetch = (...request) => answer.then(() => toService(...request));
  fireEvent.press(button('Back to collection points'));
  await act(() => new Promise((goOn) => setTimeout(goOn)));
  expect(queries.isFetching({ queryKey: ['pudo-station-picker'] })).toBe(1);
  fireEvent.press(button('Kololo Pharmacy · Kampala'));
  expect(opened().params).toMatchObject({ stationId: 'pudo-102' });
  await settle(() => give());
});

test('only parcels that the station has not received can go elsewhere', async () => {
  await open({ tab: 'compliance', stationId: 'pudo-104' });
  await see(/ · at station · received$/);
  const onTheirWay = screen.getAllByText(/ · (with delivery partner|at merchant) · /);
  expect(redirects()).toHaveLength(onTheirWay.length);
});

test('a decision goes no more once the station has changed', async () => {
  await open({ tab: 'compliance', stationId: 'pudo-101' });
  await see('Ntinda Corner Shop');
  await type(REASON, LONG);
  await press('Review status change');
  await expectHeld(sandbox, {
    change: () => {
      sandbox.world.stations.find('pudo-101').status = 'REMOVED';
    },
    send: () => press('Confirm decision'),
    says: /^This changed meanwhile/,
  });
  expect(button('Confirm decision')).toBeDisabled();
});

test('a refused redirect keeps reason and destination, and reads the station again', async () => {
  await open({ tab: 'compliance', stationId: 'pudo-104' });
  await see('Nakasero Newsagent');
  await type(REASON, LONG);
  await press('Walukuba Bookshop · Jinja');
  await reviewFirstRedirect();
  const read = () => sandbox.sentTo('GET', `${STATION}/pudo-104/parcels`).length;
  const before = read();
  await press('Confirm decision');
  await see('Walukuba Bookshop is outside the delivery city of this parcel.');
  expect(screen.queryByRole('button', { name: 'Confirm decision' })).toBeNull();
  await see('New destination: Walukuba Bookshop');
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue(LONG);
  // Once before it went out, and once after the refusal.
  expect(read()).toBe(before + 2);
});

test('a station that the screen was opened with waits in its tab', async () => {
  await open({ stationId: 'pudo-104' });
  await see(/→ Ntinda Corner Shop$/);
  await settle(() => {
    fireEvent.press(screen.getByText('PUDO problems'));
  });
  await see('Nakasero Newsagent');
});
