import './start/accountKitSetup';
import { useIsFocused } from '@react-navigation/native';
import {
  InlineAlert,
  PartnerApplicantHome,
  ScreenContainer,
  SecurityProvider,
  useSafeInsets,
  useTheme,
} from '@vemora/ui';
import { Activity } from 'react';
import { View } from 'react-native';
import { useAuth } from '../core/AuthProvider';
import { securityApi } from '../core/securityClient';
import { operationsSessionFromResponse } from '../core/session';
import type { AppStackParams } from '../desk-kit/appStackParams';
import { useAppNavigation } from '../desk-kit/navigation';
import { createStack } from './navigation/stack';
import { PasswordSecurityScreen } from './PasswordSecurityScreen';

const Stack = createStack<Pick<AppStackParams, 'Home' | 'PasswordSecurity'>>();

/** All that somebody sees who is signed in but no worker yet. */
export function ApplicantShell() {
  const { surface } = useTheme();
  const { top, bottom, left, right } = useSafeInsets();
  return (
    <View
      style={{
        flex: 1,
        paddingTop: top,
        paddingBottom: bottom,
        paddingLeft: left,
        paddingRight: right,
        backgroundColor: surface,
      }}
    >
      <Stack.Navigator initialRouteName="Home" screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen
          name="PasswordSecurity"
          component={Security}
          options={{ title: 'Password & Security' }}
        />
      </Stack.Navigator>
    </View>
  );
}

function Home() {
  const { login, logout, notice } = useAuth();
  const { goTo } = useAppNavigation();
  return (
    // What is half typed there stays, and the home asks for news whenever it is shown again.
    <Activity mode={useIsFocused() ? 'visible' : 'hidden'}>
      <PartnerApplicantHome
        header={notice ? <InlineAlert tone="info">{notice}</InlineAlert> : undefined}
        onOpenSecurity={() => goTo('PasswordSecurity')}
        onSignOut={logout}
        // Not async: an answer without a session must fail here, where the home tells it.
        onApproved={(answer) => login(operationsSessionFromResponse(answer))}
      />
    </Activity>
  );
}

const Security = () => (
  <SecurityProvider api={securityApi} onSignOut={useAuth().logout}>
    <ScreenContainer mode="fixed" padded={false}>
      <PasswordSecurityScreen />
    </ScreenContainer>
  </SecurityProvider>
);
