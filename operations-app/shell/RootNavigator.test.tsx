import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react-native';
import { secureStore } from '@vemora/ui';
import { type AuthContextValue, AuthProvider, useAuth } from '../core/AuthProvider';
import type { AppStackParams } from '../desk-kit/appStackParams';
import { installSandbox } from '../testing/sandboxFetch';
import { RootNavigator } from './RootNavigator';
import { queryCache } from './start/queryCache';

const sandbox = installSandbox();
const navigation = createNavigationContainerRef<AppStackParams>();
let auth: AuthContextValue;

function Auth() {
  auth = useAuth();
  return null;
}

test('x', async () => {
  const session = sandbox.signInAs('ceo');
  await secureStore.set('vemora_ops_session', JSON.stringify(session), 'whileUnlocked');
  render(
    <QueryClientProvider client={queryCache}>
      <AuthProvider>
        <Auth />
        <NavigationContainer ref={navigation}>
          <RootNavigator activeRoute="Home" />
        </NavigationContainer>
      </AuthProvider>
    </QueryClientProvider>,
  );
  await screen.findByText('All workspaces');
  act(() => navigation.navigate('TradeHome'));
  await screen.findByText('Specialist commerce');
  await act(async () => {await new Promise(r => setTimeout(r, 300))});
  console.log(JSON.stringify(navigation.getRootState()));
  await act(() => auth.login(sandbox.signInAs('admin')));
  await act(async () => {await new Promise(r => setTimeout(r, 300))});
  console.log(JSON.stringify(navigation.getRootState()));
  console.log(screen.getAllByText(/./).map((t) => String(t.props.children)).join(' | '));
});
