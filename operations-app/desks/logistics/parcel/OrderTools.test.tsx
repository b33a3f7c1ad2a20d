import { act, fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, type } from '../../../testing/steps';
import { Logistics } from '../Logistics';

const sandbox = installSandbox();
const GROUPS = '/operations/logistics/groups';
const PARCEL = 'Parcel (fulfilment group) ID';

const open = (groupId?: string) =>
  renderDesk(<Logistics />, sandbox.signInAs('fulfilment-officer'), {
    route: 'Logistics',
    params: { groupId, tab: groupId ? undefined : 'order' },
  });

test('a parcel is split between two vehicles, and their legs take the place of the form', async () => {
  await open('group-1004-1');
  await see(/^Not split\./);
  for (const [index, agent] of ['agent-9', 'agent-4'].entries()) {
    await type('Rider/agent ID', agent, index);
    await type('Vehicle ID', `van-${index}`, index);
  }
  await type('Cement, 50 kg (of 3)', '3', 0);
  await type('Paint, white, 4 l (of 1)', '1o', 1);
  await see('Enter a number, 0 or above.');
  await type('Why split (required)', 'Too heavy');
  expect(button('Create split plan')).toBeDisabled();
  await type('Paint, white, 4 l (of 1)', '0', 1);
  await press('Create split plan');
  await see('Every vehicle needs an item.');

  await type('Paint, white, 4 l (of 1)', '1', 1);
  await press('Create split plan');
  await see('Leg 2 · 1× Paint, white, 4 l');
  await see('Split plan created. Delivery Partners and the customer were notified.');
  expect(screen.queryByText(/^Not split\./)).toBeNull();
});

test('there are never fewer than two vehicles', async () => {
  await open('group-1004-1');
  await see('Vehicle 2');
  expect(screen.queryByText('Remove last vehicle')).toBeNull();
  await press('Add vehicle');
  await press('Remove last vehicle');
  expect(screen.queryByText('Vehicle 3')).toBeNull();
  expect(screen.queryByText('Remove last vehicle')).toBeNull();
});

test('a failed leg goes to another delivery partner, once the merchant has the goods', async () => {
  await open('group-1003-1');
  await see('Leg 2 · 1× Irish potatoes, 5 kg');
  // The first leg has arrived and can't be changed.
  expect(
    screen.getAllByRole('button', { name: /^(Resume|Reassign|Mark leg failed)$/ }),
  ).toHaveLength(3);
  await type('Reason (required)', 'Engine trouble', 0);
  expect(button('Resume')).toBeEnabled();
  expect(button('Reassign')).toBeDisabled();
  await type('Reassign to rider/agent ID', 'agent-4');
  await type('Reassign to vehicle ID', 'van-4');
  await press('Reassign');
  await see('The parcel was collected: say how the merchant got it back.');
  await type(/^Merchant handover evidence/, 'Receipt 12');
  await press('Reassign');
  await see('Leg updated.');
  await see(/^Delivery Partner AGENT-4 · vehicle VAN-4 · held by merchant/);
  expect(screen.getAllByRole('button', { name: 'Mark leg failed' })).toHaveLength(2);
});

test('a pickup point is offered only while it is known to have room', async () => {
  const { queries } = await open('group-1005-1');
  await press('Kololo Pharmacy (1 free)');
  await type('Reason (required)', 'Nobody at home', 0);
  expect(button('Offer to customer')).toBeEnabled();
  const readAgain = () => act(() => queries.refetchQueries({ queryKey: ['logistics-stations'] }));

  sandbox.answerOnce('GET', `${GROUPS}/group-1005-1/reroute-stations`, 200, []);
  await readAgain();
  await see('No PUDO station can take this parcel right now.');
  expect(button('Offer to customer')).toBeDisabled();

  await readAgain();
  await press('Offer to customer');
  await see('Offered. The customer was told in the app and order chat.');
  await gone(/Kololo Pharmacy/);
  expect(sandbox.sentTo('POST', `${GROUPS}/group-1005-1/reroute`)).toEqual([
    { stationId: 'pudo-102', reason: 'Nobody at home' },
  ]);
});

test('a return that is opened here waits in the queue', async () => {
  await open('group-1005-1');
  await see(/^Return to seller$/);
  await type('Reason (required)', 'Refused', 1);
  await press('Open return');
  await see('Return opened. Approve it from the queue.');
  fireEvent.press(screen.getByRole('tab', { name: 'Needs action' }));
  await see('Return to seller · order 00001005');
});

test('another parcel begins with empty fields, and an emptied field puts it away', async () => {
  await open();
  expect(button('Open parcel')).toBeDisabled();
  await type(PARCEL, ' group-1004-1 ');
  await press('Open parcel');
  await see(/^Vehicles for parcel P-1004-1/);
  await type('Leg ID', 'leg-1004-1');
  await type(PARCEL, 'group-1005-1');
  expect(screen.getByText(/^Vehicles for parcel P-1004-1/)).toBeOnTheScreen();
  fireEvent(screen.getByLabelText(PARCEL), 'submitEditing');
  await see(/^Vehicles for parcel P-1005-1/);
  expect(screen.getByLabelText('Leg ID')).toHaveDisplayValue('');
  await type(PARCEL, ' ');
  fireEvent(screen.getByLabelText(PARCEL), 'submitEditing');
  await gone(/^Vehicles for parcel/);
  expect(screen.getByRole('tab', { name: 'Parcel tools' })).toBeSelected();
});

test('a seat whose booking was never answered is not booked twice unasked', async () => {
  const BOOK = '/operations/logistics/legs/leg-1004-1/book';
  await open('group-1004-1');
  await type('Leg ID', 'leg-1004-1');
  await type('Schedule ID', 'schedule-1');
  await type('Departure date (YYYY-MM-DD)', '2027-01-04');
  sandbox.answer('POST', BOOK, 504);
  await press('Book');
  await see(/may have gone through/);
  await press('Book');
  await see(/Check that first/);
  expect(sandbox.sentTo('POST', BOOK)).toHaveLength(1);
});
