import {
  createNavigationContainerRef,
  DefaultTheme,
  NavigationContainer,
} from '@react-navigation/native';
import {
  AppLockGate,
  AppUpdateNotice,
  configureReleaseHosts,
  ErrorBoundary,
  useTheme,
} from '@vemora/ui';
import { useState } from 'react';
import { AuthProvider, useAuth } from '../core/AuthProvider';
import { defaultBaseUrl } from '../core/client';
import { personOf } from '../core/session';
import { productionAddress, releaseHosts } from '../core/settings';
import type { AppStackParams } from '../desk-kit/appStackParams';
import { documentTitle } from './navigation/documentTitle';
import { linking } from './navigation/linking';
import { RootNavigator } from './RootNavigator';
import { StaffPushBridge } from './StaffPushBridge';

configureReleaseHosts(releaseHosts);

const navigationRef = createNavigationContainerRef<AppStackParams>();

function Screens() {
  const { session } = useAuth();
  const [activeRoute, setActiveRoute] = useState<string>();
  const noteRoute = () => setActiveRoute(navigationRef.getCurrentRoute()?.name);
  const { surface } = useTheme();
  return (
    <NavigationContainer
      // Each person begins anew, at the address as it stands then.
      key={session && personOf(session)}
      ref={navigationRef}
      linking={linking}
      documentTitle={documentTitle}
      theme={{ ...DefaultTheme, colors: { ...DefaultTheme.colors, background: surface } }}
      onReady={noteRoute}
      onStateChange={noteRoute}
    >
      <RootNavigator activeRoute={activeRoute} />
      <StaffPushBridge navigationRef={navigationRef} />
    </NavigationContainer>
  );
}

/** The application's outermost frame. */
export const App = () => (
  <ErrorBoundary>
    <AppLockGate>
      <AuthProvider>
        <Screens />
      </AuthProvider>
    </AppLockGate>
    <AppUpdateNotice
      app="operations"
      appName="Vemora Operations"
      enabled={defaultBaseUrl === productionAddress}
    />
  </ErrorBoundary>
);
