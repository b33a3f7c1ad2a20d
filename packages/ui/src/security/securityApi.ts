import type { SecurityMethod } from './securityMethods';

/** Sends one call to the service and gives its parsed answer, or fails with the service's message. */
export type SecurityRequest = (
  path: string,
  options?: { method?: 'POST' | 'PUT'; body?: unknown },
) => Promise<unknown>;

/** How an account locks the application, and how its owner proves who they are. */
export interface SecurityApi {
  /** The account's method; a newer service may know more of them than we do. */
  get: () => Promise<string>;
  setMethod: (method: SecurityMethod) => Promise<unknown>;
  /** Stores a new secret at the service and makes its method the account's. */
  setSecret: (kind: 'PIN' | 'PATTERN', secret: string) => Promise<unknown>;
  /** Has a one-time code sent; gives a hint of the phone that it went to. */
  requestCode: () => Promise<string | undefined>;
  /** Settles when the secret or the code was right. */
  stepUp: (proof: { secret: string } | { code: string }) => Promise<unknown>;
}

const textField = (answer: unknown, field: string): string | undefined => {
  const value = (answer as Record<string, unknown> | null | undefined)?.[field];
  return typeof value === 'string' ? value : undefined;
};

export const createSecurityApi = (request: SecurityRequest): SecurityApi => ({
  async get() {
    const method = textField(await request('/auth/security'), 'method');
    if (!method) throw new Error('Could not read the answer. Try again.');
    return method;
  },
  setMethod: (method) => request('/auth/security/method', { method: 'PUT', body: { method } }),
  setSecret: (kind, secret) =>
    request('/auth/security/secret', { method: 'PUT', body: { kind, secret } }),
  requestCode: async () =>
    textField(await request('/auth/step-up/request-code', { method: 'POST' }), 'phone_hint'),
  stepUp: (proof) => request('/auth/step-up', { method: 'POST', body: proof }),
});
