import { NavigationContainer, NavigationIndependentTree, useTheme } from '@react-navigation/native';
import { Button, InlineAlert, loadedLater, SecurityProvider, ThemedText, TOKENS } from '@vemora/ui';
import { ActivityIndicator, View } from 'react-native';
import { useAuth } from '../core/AuthProvider';
import { securityApi } from '../core/securityClient';
import { HoldsMessages } from '../desk-kit/outcome/FloatingMessages';
import { Login } from './Login';
import { Layout } from './layout/Layout';
import { AppStack } from './navigation/AppStack';
import { documentTitle } from './navigation/documentTitle';
import { createStack } from './navigation/stack';

const Stack = createStack();

/** Workers never see it. */
const ApplicantShell = loadedLater(async () => (await import('./ApplicantShell')).ApplicantShell);

/**
 * A navigation of its own: the console's, with the address that somebody has opened, stays untouched
 * until they are signed in.
 */
const LoginStack = () => (
  <NavigationIndependentTree>
    <NavigationContainer documentTitle={documentTitle} theme={useTheme()}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Login" component={Login} options={{ title: 'Sign in' }} />
      </Stack.Navigator>
    </NavigationContainer>
  </NavigationIndependentTree>
);

/** While the stored sign-in is being restored, and when that failed. */
function Opening() {
  const { loading, restoreFailed, retryRestore, resetRestore } = useAuth();
  return (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        gap: TOKENS.space[4],
        padding: TOKENS.space[5],
      }}
    >
      {loading && <ActivityIndicator size="large" />}
      <ThemedText variant="heading">
        {loading ? 'Opening Vemora…' : 'Could not open your account'}
      </ThemedText>
      {restoreFailed && (
        <>
          <Button onPress={retryRestore}>Try again</Button>
          <Button variant="secondary" onPress={resetRestore}>
            Clear saved sign-in
          </Button>
        </>
      )}
    </View>
  );
}

interface Props {
  activeRoute: string | undefined;
}

/** What a person sees first, by the state of their sign-in. */
export function RootNavigator({ activeRoute }: Props) {
  const { session, loading, restoreFailed, notice, logout } = useAuth();
  if (loading || restoreFailed) return <Opening />;
  if (!session) return <LoginStack />;
  // Screens keep what they have read for as long as they stand: each session gets new ones.
  if (session.actorType === 'CUSTOMER') return <ApplicantShell key={session.token} />;
  return (
    <SecurityProvider key={session.token} api={securityApi} onSignOut={logout}>
      <HoldsMessages>
        <Layout activeRoute={activeRoute}>
          {notice ? <InlineAlert tone="alert">{notice}</InlineAlert> : null}
          <AppStack />
        </Layout>
      </HoldsMessages>
    </SecurityProvider>
  );
}
