import {
  createNavigationContainerRef,
  NavigationContainer,
  useIsFocused,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { ScreenInFront, setOnline } from '@vemora/ui';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { AuthProvider, useAuth } from '../core/AuthProvider';
import { setAuthToken } from '../core/client';
import type { OperationsSession } from '../core/session';
import type { AppStackParams, RouteName } from '../desk-kit/appStackParams';
import { FloatingMessages, HoldsMessages } from '../desk-kit/outcome/FloatingMessages';
import { placeRouter } from '../desk-kit/place/placeRouter';
import { ROUTE_NAMES } from '../shell/navigation/routeNames';
import { queryCache } from '../shell/start/queryCache';
import { settle } from './steps';
import { storeSession } from './storeSession';

type StackParams = { [Name in RouteName]: object | undefined };
const Stack = createNativeStackNavigator<StackParams>();

interface Options<Name extends RouteName> {
  /** The route under which the screen stands. */
  route?: Name;
  /** What the screen was opened with. */
  params?: AppStackParams[Name];
}

let queries: QueryClient | undefined;

// Answers come when they like, also while a test isn't waiting for one.
notifyManager.setNotifyFunction((notify) => act(notify));

afterEach(() => {
  queries?.clear();
  setAuthToken(null);
  setOnline(true);
});

function SignedIn({ children }: { children: ReactElement }) {
  return useAuth().session ? <View testID="signed-in">{children}</View> : null;
}

const Frame = ({ children }: { children: ReactElement }) => (
  <ScreenInFront value={useIsFocused()}>{children}</ScreenInFront>
);

/**
 * Draws a desk as the application does: signed in, with a cache of its own and a navigator in which
 * every other route is an empty page.
 *
 * @param session From the test's sandbox: `sandbox.signInAs('finance-officer')`.
 */
export async function renderDesk<Name extends RouteName = 'Home'>(
  desk: ReactElement,
  session: OperationsSession,
  { route, params }: Options<Name> = {},
) {
  const standsAt: RouteName = route ?? 'Home';
  const navigation = createNavigationContainerRef<StackParams>();
  const defaults = queryCache.getDefaultOptions();
  const client = new QueryClient({
    defaultOptions: {
      ...defaults,
      // Tries again as the application does, without the wait, and leaves no timer behind.
      queries: { ...defaults.queries, retryDelay: 0, gcTime: Number.POSITIVE_INFINITY },
    },
  });
  queries = client;
  await storeSession(session);

  render(
    <QueryClientProvider client={client}>
      <AuthProvider>
        <SignedIn>
          <NavigationContainer ref={navigation}>
            <HoldsMessages>
              <FloatingMessages />
              <Stack.Navigator
                initialRouteName={standsAt}
                UNSTABLE_router={placeRouter}
                screenOptions={{ headerShown: false }}
                screenLayout={({ children }) => <Frame>{children}</Frame>}
              >
                {ROUTE_NAMES.map((name) => (
                  <Stack.Screen
                    key={name}
                    name={name}
                    initialParams={name === standsAt ? params : undefined}
                  >
                    {() => (name === standsAt ? desk : null)}
                  </Stack.Screen>
                ))}
              </Stack.Navigator>
            </HoldsMessages>
          </NavigationContainer>
        </SignedIn>
      </AuthProvider>
    </QueryClientProvider>,
  );
  await waitFor(() => screen.getByTestId('signed-in'));

  return {
    queries: client,
    /** Waits until nothing is being read any more, and shows what came of it. */
    allRead: async () => {
      await waitFor(() => expect(client.isFetching()).toBe(0));
      // A read that has ended is told to the screen in a turn of its own.
      await settle(() => {});
    },
    /** The screen that is open now, and what it was opened with. */
    opened: () => {
      const current = navigation.getCurrentRoute();
      return { name: current?.name, params: current?.params };
    },
    goBack: () => act(async () => navigation.goBack()),
  };
}
