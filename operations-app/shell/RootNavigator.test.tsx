import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider, useQuery } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { secureStore } from '@vemora/ui';
import { Text } from 'react-native';
import { type AuthContextValue, AuthProvider, useAuth } from '../core/AuthProvider';
import { apiFetch } from '../core/client';
import { installSandbox } from '../testing/installSandbox';
import { storeSession } from '../testing/storeSession';
import { RootNavigator } from './RootNavigator';
import { queryCache } from './start/queryCache';

const sandbox = installSandbox();
const DASHBOARD = '/operations/dashboard';

/** Stands for a screen whose read says nothing of whom it is for, as most do. */
function MockScreen() {
  const read = useQuery({
    queryKey: ['dashboard-summary'],
    queryFn: () => apiFetch<string>(DASHBOARD),
  });
  return <Text>{read.data ?? 'Nothing read yet'}</Text>;
}
jest.mock('./navigation/AppStack', () => ({ AppStack: MockScreen }));

let auth: AuthContextValue;
function Auth() {
  auth = useAuth();
  return null;
}

const open = () =>
  render(
    <QueryClientProvider client={queryCache}>
      <AuthProvider>
        <Auth />
        <NavigationContainer>
          <RootNavigator activeRoute={undefined} />
        </NavigationContainer>
      </AuthProvider>
    </QueryClientProvider>,
  );

afterEach(() => queryCache.clear());

test('a session that takes the place of another sees nothing of what that one had read', async () => {
  await storeSession(sandbox.signInAs('ceo'));
  sandbox.answer('GET', DASHBOARD, 200, 'Figures of the first');
  open();
  await screen.findByText('Figures of the first');

  sandbox.answer('GET', DASHBOARD, 200, 'Figures of the second');
  await act(() => auth.login(sandbox.signInAs('support-officer')));
  expect(screen.queryByText('Figures of the first')).toBeNull();
  await screen.findByText('Figures of the second');
});

test('a stored sign-in that cannot be read can be tried again or forgotten', async () => {
  await storeSession(sandbox.signInAs('ceo'));
  const reading = jest.spyOn(secureStore, 'get').mockRejectedValue(new Error('locked'));
  open();
  expect(screen.getByRole('header', { name: 'Opening Vemora…' })).toBeOnTheScreen();
  await screen.findByRole('header', { name: 'Could not open your account' });
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await waitFor(() => expect(reading).toHaveBeenCalledTimes(2));

  fireEvent.press(await screen.findByRole('button', { name: 'Clear saved sign-in' }));
  await screen.findByText('Please sign in again.');
  reading.mockRestore();
});
