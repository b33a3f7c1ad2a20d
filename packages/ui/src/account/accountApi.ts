import { type AppCode, accountKitConfig, type DeviceInfo } from './accountKit';
import type {
  CompanyInvitation,
  OnboardingApplication,
  OnboardingFormOptions,
} from './onboardingRecords';
import { pathSegment } from './pathSegment';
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
  destination: string;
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

export interface ResendAnswer {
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

/** A signed-in device. */
export interface DeviceSession {
  id: string;
  /** This very device. */
  current: boolean;
  deviceLabel?: string | null;
  platform?: string | null;
  app?: string | null;
  lastActiveAt?: string | null;
}

export interface SecurityEvent {
  id: string;
  type: string;
  at: string;
  deviceLabel?: string | null;
  platform?: string | null;
}

export type ContactChannel = 'EMAIL' | 'WHATSAPP';

export interface AccountContact {
  destination?: string | null;
  verified: boolean;
}

export interface SecurityOverview {
  signIn: { linked: boolean; destination?: string | null };
  twoStep: { enabled: boolean; destination?: string | null; availableChannels: string[] };
  sessions: DeviceSession[];
  contacts: { email: AccountContact; whatsapp: AccountContact };
  extraContacts?: { id: string; channel: string; destination: string }[];
  recentActivity: SecurityEvent[];
}

type Body = Record<string, unknown>;

const ACCOUNT = '/auth/vemora';

async function call<Answer>(
  method: 'GET' | 'POST' | 'PATCH' | 'DELETE',
  path: string,
  body?: Body,
): Promise<Answer> {
  const { request } = accountKitConfig();
  return (await (method === 'GET' ? request(path) : request(path, { method, body }))) as Answer;
}

const get = <Answer>(path: string) => call<Answer>('GET', ACCOUNT + path);
const post = <Answer = unknown>(path: string, body: Body = {}) =>
  call<Answer>('POST', ACCOUNT + path, body);
const remove = <Answer = unknown>(path: string) => call<Answer>('DELETE', ACCOUNT + path);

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

/** The "Sign-in & security" screen's calls. */
export const securitySettingsApi = {
  overview: () => get<SecurityOverview>('/security'),
  activity: () => get<SecurityEvent[]>('/security/activity'),
  sendTwoStepCode: (channel: string) =>
    post<ResendAnswer>('/security/two-step/send-code', { channel }),
  enableTwoStep: (channel: string, code: string) =>
    post('/security/two-step/enable', { channel, code }),
  disableTwoStep: () => post('/security/two-step/disable'),
  revokeSession: async (sessionId: string) =>
    remove(`/security/sessions/${pathSegment(sessionId)}`),
  signOutOthers: () => post<{ signedOut: number }>('/security/sessions/sign-out-others'),
  sendContactCode: (channel: ContactChannel, value: string) =>
    post<ResendAnswer>('/security/contact/send-code', { channel, value }),
  /** A phone number is saved without a code: give the empty text. */
  confirmContact: (channel: ContactChannel, value: string, code: string) =>
    post('/security/contact/confirm', { channel, value, code }),
  sendAddContactCode: (channel: ContactChannel, value: string) =>
    post<ResendAnswer>('/security/contacts/send-code', { channel, value }),
  addContact: (channel: ContactChannel, value: string, code: string) =>
    post('/security/contacts', { channel, value, code }),
  removeContact: async (id: string) => remove(`/security/contacts/${pathSegment(id)}`),
};

const applicationPath = (applicationId: string, rest = '') =>
  `/applications/${pathSegment(applicationId)}${rest}`;

const changeApplication = async (applicationId: string, step: string, body?: Body) =>
  post<OnboardingApplication>(applicationPath(applicationId, step), body);

const answerInvitation = async (invitations: string, memberId: string, accept: boolean) =>
  post(`/${invitations}/${pathSegment(memberId)}/${accept ? 'accept' : 'decline'}`);

/** Applications to join the staff or to become a partner. */
export const onboardingApi = {
  validateInvitationCode: (
    code: string,
    channel: 'MERCHANT' | 'DELIVERY_PARTNER' | 'PUDO_PARTNER',
  ) => call<{ valid: boolean }>('POST', '/invite-earn/validate', { code, channel }),
  mine: async () =>
    get<OnboardingApplication[]>(`/applications?app=${encodeURIComponent(accountKitConfig().app)}`),
  start: async (kind: string, data: Body) => {
    const workerInvite = pendingWorkerInvite();
    return post<OnboardingApplication>('/applications', {
      kind,
      data: workerInvite ? { ...data, workerInvite } : data,
    });
  },
  update: async (applicationId: string, data: Body, expectedVersion: number) =>
    call<OnboardingApplication>('PATCH', ACCOUNT + applicationPath(applicationId), {
      data,
      expectedVersion,
    }),
  uploadDocument: (applicationId: string, kind: string, dataBase64: string) =>
    changeApplication(applicationId, '/documents', { kind, dataBase64 }),
  submit: (applicationId: string) => changeApplication(applicationId, '/submit'),
  acceptAgreement: (applicationId: string, kind: string, version: number | string) =>
    changeApplication(applicationId, '/agreements/accept', { kind, version, accepted: true }),
  respondToChecklistItem: (
    applicationId: string,
    itemKey: string,
    entryKey?: string,
    note?: string,
    evidenceDocumentId?: string,
  ) =>
    changeApplication(applicationId, '/checklist/respond', {
      itemKey,
      entryKey,
      note,
      evidenceDocumentId,
    }),
  resubmit: (applicationId: string) => changeApplication(applicationId, '/resubmit'),
  appeal: (applicationId: string, text: string) =>
    changeApplication(applicationId, '/appeal', { text }),
  sendContactCode: async (
    applicationId: string,
    channel: ContactChannel,
    value: string,
    merchantKey?: string,
    facilityKey?: string,
  ) =>
    post<ResendAnswer>(applicationPath(applicationId, '/contacts/send-code'), {
      channel,
      value,
      merchantKey,
      facilityKey,
    }),
  verifyContact: (
    applicationId: string,
    channel: ContactChannel,
    value: string,
    code: string,
    merchantKey?: string,
    facilityKey?: string,
  ) =>
    changeApplication(applicationId, '/contacts/verify', {
      channel,
      value,
      code,
      merchantKey,
      facilityKey,
    }),
  addPayout: (applicationId: string, account: Body) =>
    changeApplication(applicationId, '/payout-accounts', account),
  removePayout: async (applicationId: string, accountId: string) =>
    remove<OnboardingApplication>(
      applicationPath(applicationId, `/payout-accounts/${pathSegment(accountId)}`),
    ),
  invitations: () => get<CompanyInvitation[]>('/company-invitations'),
  respondInvitation: (memberId: string, accept: boolean) =>
    answerInvitation('company-invitations', memberId, accept),
  pudoInvitations: () => get<CompanyInvitation[]>('/pudo-company-invitations'),
  respondPudoInvitation: (memberId: string, accept: boolean) =>
    answerInvitation('pudo-company-invitations', memberId, accept),
  deliveryInvitations: () => get<CompanyInvitation[]>('/delivery-company-invitations'),
  respondDeliveryInvitation: (memberId: string, accept: boolean) =>
    answerInvitation('delivery-company-invitations', memberId, accept),
};

export const onboardingOptionsApi = {
  options: () => get<OnboardingFormOptions>('/applications/options'),
  merchantRegistration: () =>
    get<OnboardingFormOptions>('/applications/options?merchantRegistration=1'),
};
