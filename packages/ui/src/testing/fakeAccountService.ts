import { type AppCode, configureAccountKit } from '../account/accountKit';

type Body = Record<string, unknown>;
/** An answer, an error to fail with, or what works either out from the call's body. */
type Answer = unknown;

/** Connects the account screens with a service in memory, for tests. Its answers may change meanwhile. */
export function fakeAccountService(app: AppCode, answers: Record<string, Answer>) {
  const sent: { path: string; body?: Body }[] = [];
  configureAccountKit({
    app,
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (address, options) => {
      const path = address.replace('/auth/vemora', '');
      sent.push({ path, body: options?.body });
      const answer = answers[path];
      const settled = typeof answer === 'function' ? await answer(options?.body) : answer;
      if (settled instanceof Error) throw settled;
      if (settled === undefined) throw new Error(`No answer for ${path}`);
      return settled;
    },
  });
  return {
    answers,
    /** The bodies that were sent to a path, in order. */
    sentTo: (path: string) => sent.filter((call) => call.path === path).map(({ body }) => body),
  };
}

export const SESSION = {
  token: 'session-token',
  actor: { id: 'worker-1', type: 'OPERATOR' },
  expiresAt: '2999-01-01T00:00:00Z',
} as const;

export const GOOGLE_ACCOUNT = {
  googleSignupToken: 'signup',
  email: 'sarah@vemora.example',
  fullName: 'Sarah Namukasa',
  registrationIdentity: 'a'.repeat(64),
};

export const LOCATIONS = {
  regions: [
    { region: 'E', name: 'Eastern' },
    { region: 'N', name: 'Northern' },
  ],
  units: [
    { unitId: 'tororo', name: 'Tororo', type: 'DISTRICT', region: 'E' },
    { unitId: 'mbale', name: 'Mbale', type: 'CITY', region: 'E' },
  ],
};
