import { type Body, get, post, type ResendAnswer } from './accountCalls';
import { type AppCode, accountKitConfig, type DeviceInfo } from './accountKit';
import { clearReferralLink, pendingReferral, rememberReferralCode } from './referralCapture';
import type { RegistrationDetails } from './registrationDraft';
import { clearWorkerInvite, pendingWorkerInvite } from './workerInvite';

/** A finished sign-in. */
export interface SignInSession {
  /** The bearer token of every later call. */
  token: string;
  actor: { id: string; type: AppCode };
  /** ISO time. */
  expiresAt: string;
  twoStepRequired?: false;
}

/** A sign-in that still needs the code which was sent to `destination`. */
export interface TwoStepDemand {
  twoStepRequired: true;
  challengeToken: string;
  channel: string;
  /** The contact that the code went to, masked. */
  destination?: string;
  resendAfterSeconds: number;
}

export type SignInAnswer = SignInSession | TwoStepDemand;

/** A Google account that has no Vemora account yet. */
export interface GoogleSignupDemand {
  googleSignupToken: string;
  email: string;
  fullName?: string | null;
  /** Recognises the same Google account in a later answer. */
  registrationIdentity?: string;
}

/** A Google account whose address belongs to a Vemora account that was never linked to it. */
export interface GoogleLinkDemand {
  linkToken: string;
  destination: string;
  resendAfterSeconds: number;
}

export interface AdministrativeUnits {
  regions: { region: string; name: string }[];
  units: {
    unitId: string;
    name: string;
    /** "CITY" marks a city. */
    type: string;
    region: string;
  }[];
}

/** Carries a session of the host application once the applicant has been approved. */
export type AppSessionAnswer = ({ upgraded: true } & SignInSession) | { upgraded: false };

/** Applications whose own later applications carry the referral code of the sign-up. */
const REFERRING_APPS: readonly AppCode[] = ['MERCHANT', 'RIDER', 'PARTNER_ORG_USER'];

/**
 * Makes an account for a Google account. A typed invitation code beats the invite of a worker, which
 * beats a referral link; all three stay as they were until the account stands.
 */
async function googleSignup(
  googleSignupToken: string,
  details: RegistrationDetails,
  device: DeviceInfo,
): Promise<SignInSession> {
  const workerInvite = pendingWorkerInvite();
  const referral = pendingReferral();
  const invitationCode = details.invitationCode?.trim() || workerInvite || referral.code;

  const answer = await post<SignInSession>('/google/signup', {
    googleSignupToken,
    ...details,
    invitationCode,
    referralVisitorToken: referral.visitorToken,
    device,
  });

  clearWorkerInvite();
  const refers = REFERRING_APPS.includes(accountKitConfig().app);
  if (refers && invitationCode && invitationCode.toUpperCase() !== workerInvite) {
    rememberReferralCode(invitationCode);
  } else {
    clearReferralLink();
  }
  return answer;
}

/** Signing in and signing up. */
export const accountApi = {
  countries: () => get<unknown>('/countries'),
  administrativeUnits: () => get<AdministrativeUnits>('/administrative-units'),
  /** The steps of the Google exchange know their own paths and answers. */
  googlePost: (path: string, body: Body) => post(path, body),
  googleGet: (path: string) => get<unknown>(path),
  googleSignup,
  verifyGoogleLink: (linkToken: string, code: string, device: DeviceInfo) =>
    post<SignInAnswer>('/google/link/verify', { linkToken, code, device }),
  resendGoogleLink: (linkToken: string) => post<ResendAnswer>('/google/link/resend', { linkToken }),
  verifyTwoStep: (challengeToken: string, code: string, device: DeviceInfo) =>
    post<SignInSession>('/login/two-step', { challengeToken, code, device }),
  resendTwoStep: (challengeToken: string) =>
    post<ResendAnswer>('/login/two-step/resend', { challengeToken }),
  /** Asks whether the applicant has been approved meanwhile. */
  appSession: async (device: DeviceInfo) =>
    post<AppSessionAnswer>('/app-session', { app: accountKitConfig().app, device }),
};
