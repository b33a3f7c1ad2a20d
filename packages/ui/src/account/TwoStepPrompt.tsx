import { useState } from 'react';
import { useStillShown } from '../states/useStillShown';
import { accountApi, type SignInSession } from './accountApi';
import { deviceInfo } from './accountKit';
import { type AuthFrame, AuthHeading, AuthLogo, AuthScreen } from './authScreen/AuthScreen';
import { CodeEntry } from './authScreen/CodeEntry';
import { TextLink } from './authScreen/TextLink';
import { secondsFromNow } from './authScreen/useCountdown';
import { forgetCodeStep } from './google/pendingSignIn';
import type { TwoStepState } from './twoStep';

interface Props {
  Frame?: AuthFrame;
  state: TwoStepState;
  /** Leaves the prompt, to start the sign-in again. */
  onBack: () => void;
  onSignedIn: (answer: SignInSession) => void | Promise<void>;
}

/** Asks for the code that a sign-in needs besides the Google account. */
export function TwoStepPrompt({ Frame = AuthScreen, state, onBack, onSignedIn }: Props) {
  const { challengeToken, destination } = state;
  const [resendAt, setResendAt] = useState(state.resendAt);
  const [expired, setExpired] = useState(false);
  const [busy, setBusy] = useState(false);
  const stillShown = useStillShown();

  if (expired) {
    return (
      <Frame>
        <AuthLogo />
        <AuthHeading
          title="Start again"
          subtitle="This sign-in code has expired. Continue with Google to try again."
        />
        <TextLink onPress={onBack}>Continue with Google</TextLink>
      </Frame>
    );
  }

  const verify = async (code: string) => {
    const answer = await accountApi.verifyTwoStep(challengeToken, code, deviceInfo());
    if (stillShown()) await onSignedIn(answer);
  };

  const expire = () => {
    forgetCodeStep();
    setExpired(true);
  };

  const resend = async () => {
    const { resendAfterSeconds } = await accountApi.resendTwoStep(challengeToken);
    setResendAt(secondsFromNow(resendAfterSeconds));
  };

  return (
    <Frame>
      <AuthLogo />
      <AuthHeading
        title="Two-step verification"
        subtitle={
          destination ? `Enter the code sent to ${destination}.` : 'Enter the code we sent you.'
        }
      />
      <CodeEntry
        testID="two-step"
        label="Email code"
        sentMessage="Code sent"
        resendAt={resendAt}
        onVerify={verify}
        onResend={resend}
        onExpired={expire}
        onBusyChange={setBusy}
      />
      {!busy && <TextLink onPress={onBack}>Start again</TextLink>}
    </Frame>
  );
}
