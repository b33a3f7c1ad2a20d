import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { InlineAlert } from '../components/InlineAlert';
import { loadedLater } from '../states/loadedLater';
import { spacing } from '../theme/tokens';
import { accountApi } from './accountApi';
import { accountKitConfig, appDisplayName, deviceInfo } from './accountKit';
import {
  useAccountLogin,
  useAccountNavigation,
  useAccountParams,
  useLoginFooter,
} from './accountNav';
import { type AuthFrame, AuthHeading, AuthLogo, AuthScreen } from './authScreen/AuthScreen';
import { LegalLine } from './authScreen/LegalLine';
import { ContinueWithGoogle } from './google/ContinueWithGoogle';
import type { GoogleFinishAnswer } from './google/googleReturn';
import { sameRegistrationDraft } from './registrationDraft';
import { twoStepFrom } from './twoStep';

export { messageOf } from './authScreen/messageOf';

const TwoStepPrompt = loadedLater(async () => (await import('./TwoStepPrompt')).TwoStepPrompt);

interface Props {
  Frame?: AuthFrame;
  /** Shown under the Google button. */
  intro?: ReactNode;
}

/** Where a signed-out person lands. Google is the only way in; its answer decides what follows. */
export function SignIn({ Frame = AuthScreen, intro }: Props) {
  const { app } = accountKitConfig();
  const forCustomers = app === 'CUSTOMER';
  const nav = useAccountNavigation();
  const { params } = useAccountParams();
  const { login } = useAccountLogin();
  const footer = useLoginFooter();
  const [error, setError] = useState(params?.ended);
  const [cancelled, setCancelled] = useState(false);
  const recovering = params?.registrationRecovery === true;

  // Whoever came back from a registration must not find this screen beneath the next one.
  const open = recovering ? nav.replace : nav.navigate;

  const follow = (answer: GoogleFinishAnswer): void | Promise<void> => {
    switch (answer.status) {
      case 'CANCELLED':
        return setCancelled(true);
      case 'SIGNED_IN':
        if (!answer.result.twoStepRequired) return login(answer.result);
        return nav.replace('SignIn', { twoStep: twoStepFrom(answer.result) });
      case 'SIGNUP_REQUIRED': {
        const { googleSignupToken, email, fullName, registrationIdentity } = answer;
        const registrationDraft = forCustomers
          ? sameRegistrationDraft(params?.registrationDraft, registrationIdentity, email)
          : undefined;
        return open('CompleteRegistration', {
          google: { googleSignupToken, email, fullName, registrationIdentity },
          registrationDraft,
        });
      }
      case 'LINK_REQUIRED': {
        const { linkToken, destination, resendAfterSeconds } = answer;
        return open('ConfirmGoogleLink', { link: { linkToken, destination, resendAfterSeconds } });
      }
    }
  };

  if (params?.twoStep) {
    return (
      <TwoStepPrompt
        Frame={Frame}
        state={params.twoStep}
        onBack={() => nav.replace('SignIn')}
        onSignedIn={login}
      />
    );
  }

  return (
    <Frame>
      <AuthLogo />
      {forCustomers ? (
        <AuthHeading
          title="Welcome to Vemora"
          subtitle="Use your Google account to join Vemora or sign in again."
        />
      ) : (
        <AuthHeading title={`Sign in to ${appDisplayName(app)}`} />
      )}
      {forCustomers && recovering && (
        <InlineAlert tone="info">
          Continue with the same Google account. If your account was created, you will sign in.
          Otherwise you can finish registration.
        </InlineAlert>
      )}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {cancelled && (
        <InlineAlert tone="info">
          Sign-in was cancelled. Tap Continue with Google to try again.
        </InlineAlert>
      )}
      <ContinueWithGoogle
        app={app}
        post={accountApi.googlePost}
        device={deviceInfo}
        onResult={follow}
        onError={(text) => {
          setCancelled(false);
          setError(text);
        }}
        onUnavailable={
          <InlineAlert tone="info">
            Sign-in is unavailable on this device. Open Vemora in a browser or the mobile app.
          </InlineAlert>
        }
      />
      {intro}
      <View style={{ marginTop: spacing(2) }}>
        <LegalLine />
      </View>
      {footer}
    </Frame>
  );
}
