import { ApiError } from './apiError';

/** Who is signed in on this device. */
export interface OperationsSession {
  /** The bearer token. */
  token: string;
  operatorId: string;
  /** An ISO time. */
  expiresAt: string;
  /** Staff, or somebody who applies to join the staff. */
  actorType: 'OPERATOR' | 'CUSTOMER';
}

/** Tells people apart, over all their sign-ins. Staff and applicants have ids of their own. */
export const personOf = ({ actorType, operatorId }: OperationsSession): string =>
  `${actorType}:${operatorId}`;

const LONGEST_DELAY_MS = 3_600_000;

const hasText = (value: unknown): boolean => typeof value === 'string' && value.trim() !== '';

/** Whether a value is a session that can still be used. Nothing else is ever adopted or stored. */
export function isRestorableSession(value: unknown, now = Date.now()): value is OperationsSession {
  if (typeof value !== 'object' || value === null) return false;
  const { token, operatorId, expiresAt, actorType } = value as Record<string, unknown>;
  return (
    hasText(token) &&
    hasText(operatorId) &&
    typeof expiresAt === 'string' &&
    Date.parse(expiresAt) > now &&
    (actorType === 'OPERATOR' || actorType === 'CUSTOMER')
  );
}

/** The session that a text holds, or nothing. */
export function parsedSession(text: string | null): OperationsSession | undefined {
  try {
    const value: unknown = text === null ? null : JSON.parse(text);
    return isRestorableSession(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

export function requireRestorableSession(value: unknown): OperationsSession {
  if (isRestorableSession(value)) return value;
  throw new Error('Could not sign in. Continue with Google to try again.');
}

/** What the account service answers to a sign-in, as far as a session needs it. */
export interface SignInResponse {
  token?: unknown;
  actor?: { id?: unknown; type?: unknown } | null;
  expiresAt?: unknown;
}

export function operationsSessionFromResponse(answer: SignInResponse): OperationsSession {
  const session = {
    token: answer.token,
    operatorId: answer.actor?.id,
    expiresAt: answer.expiresAt,
    actorType: answer.actor?.type,
  };
  // Nobody is given a session that is over: here it only seems so. The screens show a refusal's own words.
  if (!isRestorableSession(session) && isRestorableSession(session, 0)) {
    throw new ApiError(400, 'The date or time of this device is wrong. Correct it and try again.');
  }
  return requireRestorableSession(session);
}

/**
 * Milliseconds until the session ends, or until it is time to look again: platforms can't hold a
 * timer of many weeks, and fire it at once instead.
 */
export function sessionExpiryDelay(expiresAt: string, now = Date.now()): number {
  const delay = Date.parse(expiresAt) - now;
  return Number.isNaN(delay) ? 0 : Math.min(Math.max(delay, 0), LONGEST_DELAY_MS);
}
