import { fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../testing/installSandbox';
import { renderDesk } from '../testing/renderDesk';
import { PasswordSecurityScreen } from './PasswordSecurityScreen';

const sandbox = installSandbox();

test('a worker signs the other devices out and stays signed in here', async () => {
  await renderDesk(<PasswordSecurityScreen />, sandbox.signInAs('risk-officer'), {
    route: 'PasswordSecurity',
  });
  fireEvent.press(await screen.findByRole('button', { name: /^Manage devices/ }));
  fireEvent.press(screen.getByRole('button', { name: 'Sign out of all other devices' }));
  fireEvent.press(screen.getByRole('button', { name: 'Sign out other devices' }));
  expect(await screen.findByText('2 other devices were signed out.')).toBeOnTheScreen();
  expect(screen.getByText('This device · Operations')).toBeOnTheScreen();
});
