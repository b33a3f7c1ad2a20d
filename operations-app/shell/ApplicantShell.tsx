import './start/accountKitSetup';
import {
  InlineAlert,
  PartnerApplicantHome,
  SecurityProvider,
  useSafeInsets,
  useTheme,
} from '@vemora/ui';
import { Activity, useState } from 'react';
import { View } from 'react-native';
import { useAuth } from '../core/AuthProvider';
import { securityApi } from '../core/securityClient';
import { operationsSessionFromResponse } from '../core/session';
import { SecurityPage } from './SecurityPage';

/** All that somebody sees who is signed in but no worker yet. */
export function ApplicantShell() {
  const { login, logout, notice } = useAuth();
  const [view, setView] = useState<'home' | 'security'>('home');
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
      {/* What is half typed there stays, and the home asks for news whenever it is shown again. */}
      <Activity mode={view === 'home' ? 'visible' : 'hidden'}>
        <PartnerApplicantHome
          header={notice ? <InlineAlert tone="info">{notice}</InlineAlert> : undefined}
          onOpenSecurity={() => setView('security')}
          onSignOut={logout}
          // Not async: an answer without a session must fail here, where the home tells it.
          onApproved={(answer) => login(operationsSessionFromResponse(answer))}
        />
      </Activity>
      {view === 'security' && (
        <SecurityProvider api={securityApi}>
          <SecurityPage goBack={() => setView('home')} />
        </SecurityProvider>
      )}
    </View>
  );
}
