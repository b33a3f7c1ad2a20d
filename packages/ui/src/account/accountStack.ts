import type { AccountParams } from './accountNav';

export interface AccountEntry {
  screen: string;
  params?: AccountParams;
}

/** The screens on the way into an account; the last one shows. */
export type AccountStack = readonly AccountEntry[];

export const FIRST_STACK: AccountStack = [{ screen: 'SignIn' }];

/** Hosts may call the sign-in screen by these names too. */
const OTHER_SIGN_IN_NAMES: readonly string[] = [
  'Welcome',
  'Login',
  'SignupDetails',
  'SignupContact',
  'ForgotPassword',
];

const entryOf = (name: string, params?: AccountParams): AccountEntry => ({
  screen: OTHER_SIGN_IN_NAMES.includes(name) ? 'SignIn' : name,
  params,
});

/** Returns to the screen if it is among those below, with new parameters; otherwise puts it on top. */
export function navigated(stack: AccountStack, name: string, params?: AccountParams): AccountStack {
  const entry = entryOf(name, params);
  const position = stack.map(({ screen }) => screen).lastIndexOf(entry.screen);
  return [...stack.slice(0, position < 0 ? stack.length : position), entry];
}

/**
 * Puts the screen in place of the one that shows.
 *
 * @param restarts whether going to the sign-in screen forgets everything beneath it
 */
export function replaced(
  stack: AccountStack,
  name: string,
  params: AccountParams | undefined,
  restarts: boolean,
): AccountStack {
  const entry = entryOf(name, params);
  return restarts && entry.screen === 'SignIn' ? [entry] : [...stack.slice(0, -1), entry];
}

export const wentBack = (stack: AccountStack): AccountStack =>
  stack.length > 1 ? stack.slice(0, -1) : stack;
