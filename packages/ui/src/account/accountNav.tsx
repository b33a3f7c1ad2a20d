import { createContext, type ReactNode, useContext } from 'react';
import type { GoogleLinkDemand, GoogleSignupDemand, SignInSession } from './accountApi';
import type { RegistrationDraft } from './registrationDraft';
import type { TwoStepState } from './twoStep';

/** What one account screen tells the next. Each screen reads its own few. */
export interface AccountParams {
  /** To the sign-in screen: the person comes back from a sign-up whose outcome is uncertain. */
  registrationRecovery?: boolean;
  /** To the sign-in screen: why the way that led there has ended. */
  ended?: string;
  /** To the sign-in screen: the code that the sign-in still needs. */
  twoStep?: TwoStepState;
  /** To the sign-in screen and back to the registration form. */
  registrationDraft?: RegistrationDraft;
  /** To the registration form. */
  google?: GoogleSignupDemand;
  /** To the confirmation of a Google link. */
  link?: GoogleLinkDemand;
}

export interface AccountNavigation {
  navigate(screen: string, params?: AccountParams): void;
  replace(screen: string, params?: AccountParams): void;
  goBack(): void;
}

export interface AccountNavValue {
  nav: AccountNavigation;
  params?: AccountParams;
  /** Receives a finished sign-in. Screens wait for it, so that a refusal can be shown. */
  login(answer: SignInSession): void | Promise<void>;
  /** Shown at the foot of the sign-in screen. */
  loginFooter?: ReactNode;
}

const nothing = () => {};

const AccountNavContext = createContext<AccountNavValue>({
  nav: { navigate: nothing, replace: nothing, goBack: nothing },
  login: nothing,
});

interface Props {
  value: AccountNavValue;
  children?: ReactNode;
}

/** Lets the account screens inside it move, read their parameters and hand over a sign-in. */
export function AccountNavProvider({ value, children }: Props) {
  return <AccountNavContext.Provider value={value}>{children}</AccountNavContext.Provider>;
}

export const useAccountNavigation = (): AccountNavigation => useContext(AccountNavContext).nav;

export const useAccountParams = (): Pick<AccountNavValue, 'params'> => ({
  params: useContext(AccountNavContext).params,
});

export const useAccountLogin = (): Pick<AccountNavValue, 'login'> => ({
  login: useContext(AccountNavContext).login,
});

export const useLoginFooter = (): ReactNode => useContext(AccountNavContext).loginFooter;
