/*
 * Runs the team screen against a service made for tests and checks what people see after each
 * step. Opening the screen waits for the first reading of the list, and a test can replace single
 * calls of the service to hold back or fail an answer.
 */
import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { heldAnswer } from '../testing/heldAnswer';
import { button, choose, press, see, settle, type } from '../testing/screenSteps';
import { TEAM_ROLES, teamService } from '../testing/teamService';
import { ManageUsers, type ManageUsersApi } from './ManageUsers';

async function open(changes: Partial<ManageUsersApi> = {}) {
  const team = teamService();
  // The changes are spread last, so a test's own call wins over the one from the service.
  const api = { ...team, update: jest.fn(team.update), ...changes };
  render(<ManageUsers api={api} roles={TEAM_ROLES} defaultRole="CASHIER" currentUserId="grace" />);
  await settle(() => {});
  return api;
}
const card = (id: string) => within(screen.getByTestId(`manage-users-row-${id}`));

test('a team takes in, changes and removes its people', async () => {
  const { update } = await open();
  expect(card('grace').getByText('You')).toBeOnTheScreen();
  expect(card('grace').queryByText('Remove')).toBeNull();
  expect(card('david').getByText('COOK')).toBeOnTheScreen();

  await press('Reactivate');
  expect(card('david').getByText('Active')).toBeOnTheScreen();
  await choose('Role of Grace Namuli', 'Owner');
  // This one call is the reactivation; choosing Owner sends nothing, as Grace already has that
  // role.
  expect(update).toHaveBeenCalledTimes(1);
  await choose('Role of Grace Namuli', 'Cashier');
  await settle(() => {});
  expect(update).toHaveBeenLastCalledWith('grace', { role: 'CASHIER' });

  await press('Remove');
  expect(screen.queryByText('David Okello')).toBeNull();

  await type('Name', '  ');
  await type('Phone number', '+256701234567');
  // Two spaces trim to an empty name, so a phone number alone is not enough.
  expect(button('Add user')).toBeDisabled();
  await type('Name', ' Amina Nakato ');
  await press('Add user');
  await see('Somebody in your team has this phone number.');
  // A refused addition keeps what was typed, spaces included, for the seller of the phone number
  // to be corrected.
  expect(screen.getByLabelText('Name')).toHaveDisplayValue(' Amina Nakato ');
  await type('Phone number', '+256703456789');
  await press('Add user');
  await see('Amina Nakato');
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('');
  expect(screen.queryByText(/Somebody/)).toBeNull();
});

test('a role may change while somebody is being added, who isn’t added twice for it', async () => {
  const added = heldAnswer();
  const add = jest.fn(() => added.answer);
  const { update } = await open({ add });
  await type('Name', 'Amina');
  await type('Phone number', '0703');
  await press('Add user');
  await choose('Role of David Okello', 'Cashier');
  await settle(() => {});
  expect(update).toHaveBeenCalledTimes(1);
  // The role change has ended by now but the addition has not, so this press must do nothing.
  fireEvent.press(button('Add user'));
  expect(add).toHaveBeenCalledTimes(1);
  await settle(() => added.give(undefined));
  expect(button('Remove')).toBeEnabled();
});

test('a team that can’t be read is no empty one, and is read again', async () => {
  // Only the first reading fails, and with an object that has no message, so the screen's own text
  // must appear.
  await open({ list: jest.fn(teamService().list).mockRejectedValueOnce({}) });
  expect(screen.getByText('Could not load users')).toBeOnTheScreen();
  expect(screen.queryByText('Loading…')).not.toBeOnTheScreen();
  await press('Try again');
  await see('David Okello');
});
