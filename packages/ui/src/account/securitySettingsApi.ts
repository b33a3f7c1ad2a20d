import { get, post, type ResendAnswer, remove } from './accountCalls';
import { pathSegment } from './pathSegment';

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
  verified?: boolean;
}

export interface SecurityOverview {
  signIn: { linked: boolean; destination?: string | null };
  twoStep: { enabled: boolean; destination?: string | null; availableChannels?: string[] };
  sessions: DeviceSession[];
  contacts: { email?: AccountContact; whatsapp?: AccountContact };
  extraContacts?: { id: string; channel: string; destination: string }[];
  recentActivity: SecurityEvent[];
}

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
  signOutOthers: () => post<{ signedOut?: number } | null>('/security/sessions/sign-out-others'),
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
