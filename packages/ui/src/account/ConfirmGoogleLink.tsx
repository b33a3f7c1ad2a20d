import { useState } from 'react';
import { ThemedText } from '../components/Text';
import { useStillShown } from '../states/useStillShown';
import { accountApi, type GoogleLinkDemand } from './accountApi';
import { deviceInfo } from './accountKit';
import { useAccountLogin, useAccountNavigation, useAccountParams } from './accountNav';
import { type AuthFrame, AuthHeading, AuthLogo, AuthScreen } from './authScreen/AuthScreen';
import { CodeEntry } from './authScreen/CodeEntry';
import { TextLink } from './authScreen/TextLink';
import { secondsFromNow } from './authScreen/useCountdown';
import { forgetCodeStep } from './google/pendingSignIn';
import { StartAgain } from './registration/StartAgain';
import { twoStepFrom } from './twoStep';

const isUsable = (link: GoogleLinkDemand | undefined): link is GoogleLinkDemand =>
  !!link?.linkToken &&
  !!link.destination &&
  Number.isFinite(link.resendAfterSeconds) &&
  link.resendAfterSeconds >= 0;

interface Props {
  Frame?: AuthFrame;
}

/** Links a Google account to the account that its address already belongs to, by a code sent there. */
export function ConfirmGoogleLink({ Frame = AuthScreen }: Props) {
  const nav = useAccountNavigation();
  const { params } = useAccountParams();
  const { login } = useAccountLogin();
  const link = params?.link;
  const [resendAt, setResendAt] = useState(() => secondsFromNow(link?.resendAfterSeconds ?? 0));
  const [expired, setExpired] = useState(false);
  const [busy, setBusy] = useState(false);
  const stillShown = useStillShown();
  const toSignIn = () => nav.replace('SignIn');

  if (expired || !isUsable(link)) {
    return (
      <Frame>
        <StartAgain
          why="This code has expired or the sign-in could not be completed. Continue with Google to try again."
          testID="confirm-google-link-restart"
        />
      </Frame>
    );
  }

  const verify = async (code: string) => {
    const answer = await accountApi.verifyGoogleLink(link.linkToken, code, deviceInfo());
    if (!stillShown()) return;
    if (answer.twoStepRequired) nav.replace('SignIn', { twoStep: twoStepFrom(answer) });
    else await login(answer);
  };

  const expire = () => {
    forgetCodeStep();
    setExpired(true);
  };

  const resend = async () => {
    const { resendAfterSeconds } = await accountApi.resendGoogleLink(link.linkToken);
    setResendAt(secondsFromNow(resendAfterSeconds));
  };

  return (
    <Frame>
      <AuthLogo />
      <AuthHeading
        title="Verify your email"
        subtitle={`Enter the code sent to ${link.destination} to link your existing Vemora account.`}
      />
      <CodeEntry
        testID="confirm-google-link"
        label="Email code"
        sentMessage="Code sent"
        resendAt={resendAt}
        onVerify={verify}
        onResend={resend}
        onExpired={expire}
        onBusyChange={setBusy}
      />
      <ThemedText tone="muted" style={{ textAlign: 'center' }}>
        No access to this email? Contact Vemora Support.
      </ThemedText>
      {!busy && (
        <TextLink testID="confirm-google-link-cancel" onPress={toSignIn}>
          Cancel
        </TextLink>
      )}
    </Frame>
  );
}
