import { type ReactNode, useEffect, useState } from 'react';
import { loadedLater } from '../states/loadedLater';
import type { SignInSession } from './accountApi';
import { accountKitConfig } from './accountKit';
import { type AccountNavigation, AccountNavProvider } from './accountNav';
import { FIRST_STACK, navigated, replaced, wentBack } from './accountStack';
import { codeStepToGoOn } from './google/googleReturn';
import { forgetCodeStep, keepCodeStep } from './google/pendingSignIn';
import { SignIn } from './SignIn';

// Most people need neither.
const CompleteRegistration = loadedLater(
  async () => (await import('./CompleteRegistration')).CompleteRegistration,
);
const ConfirmGoogleLink = loadedLater(
  async () => (await import('./ConfirmGoogleLink')).ConfirmGoogleLink,
);

interface Props {
  /** Receives the finished sign-in. When it fails, the screen that called it says so. */
  onSignedIn: (answer: SignInSession) => void | Promise<void>;
  /** Shown at the foot of the sign-in screen. */
  loginFooter?: ReactNode;
  /** Shown on the sign-in screen under the Google button. */
  intro?: ReactNode;
}

/** The whole way into an account, for the place where a signed-out person lands. */
export function VemoraAccountFlow({ onSignedIn, loginFooter, intro }: Props) {
  const [stack, setStack] = useState(FIRST_STACK);
  const top = stack.at(-1);

  useEffect(() => {
    const { app } = accountKitConfig();
    if (stack !== FIRST_STACK) {
      keepCodeStep(app, stack.at(-1));
      return;
    }
    codeStepToGoOn(app).then((kept) => {
      if (kept) setStack((current) => (current === FIRST_STACK ? [...current, kept] : current));
    });
  }, [stack]);

  const signIn = (answer: SignInSession) => {
    forgetCodeStep();
    return onSignedIn(answer);
  };

  const nav: AccountNavigation = {
    navigate: (screen, params) => setStack((current) => navigated(current, screen, params)),
    replace: (screen, params) => {
      const restarts = accountKitConfig().app === 'CUSTOMER';
      setStack((current) => replaced(current, screen, params, restarts));
    },
    goBack: () => setStack(wentBack),
  };

  return (
    <AccountNavProvider value={{ nav, params: top?.params, login: signIn, loginFooter }}>
      <AccountScreen name={top?.screen} intro={intro} />
    </AccountNavProvider>
  );
}

/** Two entries of the same screen share what it holds: only its parameters change. */
function AccountScreen({ name, intro }: { name?: string; intro: ReactNode }) {
  switch (name) {
    case 'CompleteRegistration':
      return <CompleteRegistration />;
    case 'ConfirmGoogleLink':
      return <ConfirmGoogleLink />;
    default:
      return <SignIn intro={intro} />;
  }
}
