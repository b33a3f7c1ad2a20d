import { useEffect, useEffectEvent } from 'react';
import { Platform } from 'react-native';
import { handOffToBrowser, returnAddress } from '../../platform/browserHandOff';
import { onDeepLink, startingLink } from '../../platform/deepLinks';
import type { GoogleLinkDemand, GoogleSignupDemand, SignInAnswer } from '../accountApi';
import type { AppCode } from '../accountKit';
import type { AccountEntry } from '../accountStack';
import {
  deletePendingSignIn,
  type GooglePurpose,
  keptCodeStep,
  pendingPurpose,
  readPendingSignIn,
  savePendingSignIn,
} from './pendingSignIn';

const RETURN_PATH = 'google-auth';
const CODE_PARAMETER = 'vemora_google_code=';

/** The deep link by which a phone's browser comes back to each application. */
export const GOOGLE_NATIVE_RETURN: Record<AppCode, string> = {
  CUSTOMER: `vemora://${RETURN_PATH}`,
  MERCHANT: `vemora-merchants://${RETURN_PATH}`,
  RIDER: `vemora-delivery://${RETURN_PATH}`,
  OPERATOR: `vemora-operations://${RETURN_PATH}`,
  PARTNER_ORG_USER: `vemora-pudo://${RETURN_PATH}`,
  VEMORA_AGENT: `vemora-agents://${RETURN_PATH}`,
};

export const googleReturnUri = (app: AppCode): string => returnAddress(GOOGLE_NATIVE_RETURN[app]);

/** Whether this platform can send a person to Google and take them back: phones and browsers can. */
export const googlePlatformSupported = (): boolean => true;

/** Posts a step of the exchange; its path and answer are the step's own. */
export type GooglePost = (path: string, body: Record<string, unknown>) => Promise<unknown>;

export interface GoogleStartAnswer {
  finishToken: string;
  /** Google's page, to open in the browser. */
  authorizationUrl: string;
}

export type GoogleFinishAnswer =
  | { status: 'CANCELLED' }
  | { status: 'SIGNED_IN'; result: SignInAnswer }
  | ({ status: 'SIGNUP_REQUIRED' } & GoogleSignupDemand)
  | ({ status: 'LINK_REQUIRED' } & GoogleLinkDemand);

const START_PATH: Record<GooglePurpose, string> = {
  LOGIN: '/google/start',
  LINK: '/security/google/link',
};

/** Sends the person to Google's page. */
export async function beginGoogle(
  post: GooglePost,
  app: AppCode,
  purpose: GooglePurpose,
  extra: Record<string, unknown> = {},
): Promise<void> {
  const body = { ...extra, app, returnUri: googleReturnUri(app) };
  const start = (await post(START_PATH[purpose], body)) as GoogleStartAnswer;
  if (!(await savePendingSignIn(app, start.finishToken, purpose))) {
    throw new Error('Could not prepare Google sign-in on this device. Try again.');
  }
  await handOffToBrowser(start.authorizationUrl);
}

/** A return that no screen has taken yet. Each return is an object of its own. */
let waiting: { code: string | undefined } | undefined;
let started: Promise<void> | undefined;
const listeners = new Set<() => void>();

function returnCode(link: string): string | undefined {
  const query = /^[^?#]*\?([^#]*)/.exec(link)?.[1] ?? '';
  const pair = query.split('&').find((part) => part.startsWith(CODE_PARAMETER)) ?? '';
  try {
    return decodeURIComponent(pair.slice(CODE_PARAMETER.length).replace(/\+/g, ' ')) || undefined;
  } catch {
    return undefined;
  }
}

function receiveLink(link: string | null): void {
  if (!link?.includes(`://${RETURN_PATH}`)) return;
  waiting = { code: returnCode(link) };
  for (const listener of [...listeners]) listener();
}

/** Calls the listener at every return from Google. Gives back the way to stop listening. */
export function onGoogleReturn(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Whether a return waits that can still be finished. */
export const googleReturnPending = async (app: AppCode): Promise<boolean> =>
  waiting !== undefined && (await readPendingSignIn(app)) !== undefined;

/**
 * Whether somebody is in the middle of signing in: just back from Google, or about to type a code. That is newer
 * than any session that the device has stored, which may be another person's. It waits for the link that
 * started the application.
 */
export async function isReturningToSignIn(app: AppCode): Promise<boolean> {
  await started;
  const purpose = waiting && (await pendingPurpose(app));
  // A phone may start with a link that was used before: Android does, from its list of recent applications.
  if (!purpose && Platform.OS !== 'web') waiting = undefined;
  if (!waiting) return (await keptCodeStep(app)) !== undefined;
  // Without a record of it the sign-in screen says that it has to begin again.
  return purpose !== 'LINK';
}

/** The screen on which somebody still has a code to type, unless they have been with Google once more since. */
export async function codeStepToGoOn(app: AppCode): Promise<AccountEntry | undefined> {
  await started;
  return waiting ? undefined : keptCodeStep(app);
}

/**
 * Forgets what somebody has begun at Google, or the next person would finish it: also where nobody has come
 * back yet, since a browser's Back and Forward lead there again.
 */
export async function dropGoogleReturn(app: AppCode): Promise<void> {
  waiting = undefined;
  await deletePendingSignIn(app);
}

type TakenReturn = { finishToken: string; code: string | undefined } | 'lost' | undefined;

/**
 * Takes the waiting return for a screen of this purpose; nothing when it isn't that screen's. It stands
 * outside the hook below, since compiled components take a module's variables as constants.
 */
async function takeReturn(
  app: AppCode,
  purpose: GooglePurpose,
  stillShown: () => boolean,
): Promise<TakenReturn> {
  const noted = waiting;
  if (!noted) return undefined;
  const pending = await readPendingSignIn(app);
  // Another screen may have taken it meanwhile, or a newer one come, which has its own call.
  if (!stillShown() || waiting !== noted) return undefined;
  if (!pending) {
    if (purpose === 'LINK') return undefined;
    waiting = undefined;
    return 'lost';
  }
  if (pending.purpose !== purpose) return undefined;
  // Cleared before the slow deletion, so that no second screen finishes the same return.
  waiting = undefined;
  await deletePendingSignIn(app);
  return { finishToken: pending.finishToken, code: noted.code };
}

/** Hands each return of the given purpose to the screen that shows this, also one that came before. */
export function useGoogleReturn(
  app: AppCode,
  purpose: GooglePurpose,
  onReturn: (finishToken: string, returnCode: string) => void,
  onLost?: () => void,
): void {
  const finish = useEffectEvent(onReturn);
  const lose = useEffectEvent(() => onLost?.());

  useEffect(() => {
    let shown = true;
    const take = async () => {
      const taken = await takeReturn(app, purpose, () => shown);
      if (!taken || !shown) return;
      if (taken !== 'lost' && taken.code) finish(taken.finishToken, taken.code);
      else lose();
    };
    take();
    const stop = onGoogleReturn(take);
    return () => {
      shown = false;
      stop();
    };
  }, [app, purpose]);
}

// The intake stands from the moment the kit loads. The link that started the application counts too:
// phones may end an application while its person is in the browser, and in a browser the page itself left.
try {
  onDeepLink(receiveLink);
  started = startingLink().then(receiveLink, () => {});
} catch {
  // Without links nobody comes back; the sign-in screen says so.
}
