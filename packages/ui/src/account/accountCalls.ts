import { accountKitConfig } from './accountKit';

// The roads by which the account kit reaches the service, through the application that hosts it.

export type Body = Record<string, unknown>;

/** The answer to every request for another code. */
export interface ResendAnswer {
  resendAfterSeconds: number;
}

/** Takes a whole path. Those of the account service have shorter ways below. */
export async function call<Answer>(
  path: string,
  options?: { method: 'POST' | 'PATCH' | 'DELETE'; body?: Body },
): Promise<Answer> {
  return (await accountKitConfig().request(path, options)) as Answer;
}

/** For the few addresses that don't belong to the account service. */
export const postElsewhere = <Answer = unknown>(path: string, body: Body) =>
  call<Answer>(path, { method: 'POST', body });

const ACCOUNT = '/auth/vemora';

export const get = <Answer>(path: string) => call<Answer>(ACCOUNT + path);
export const post = <Answer = unknown>(path: string, body: Body = {}) =>
  call<Answer>(ACCOUNT + path, { method: 'POST', body });
export const patch = <Answer = unknown>(path: string, body: Body) =>
  call<Answer>(ACCOUNT + path, { method: 'PATCH', body });
export const remove = <Answer = unknown>(path: string) =>
  call<Answer>(ACCOUNT + path, { method: 'DELETE' });
