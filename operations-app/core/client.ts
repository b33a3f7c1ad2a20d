import {
  cachedGet,
  challengeFromError,
  checkConnection,
  isOnline,
  NetworkUnavailableError,
  REQUEST_TIMEOUTS_MS,
  requireOnline,
  resolveAuthChallenge,
  trackedFetchText,
} from '@vemora/ui';
import { ApiError, apiErrorFrom } from './apiError';
import {
  requiresLiveAdministrationRead,
  requiresLiveCommunicationRead,
  requiresLiveFinancialRead,
  requiresLiveIntegrityRead,
  requiresLiveOperationalRead,
} from './liveReads';
import { nullsLeftOut } from './nullsLeftOut';
import { refuseMisleadingPath } from './requestPath';
import {
  captureSessionGuard,
  getAuthToken,
  getBaseUrl,
  reportRejectedSession,
} from './serviceAccess';
import { defaultAddress } from './settings';
import { startOfflineLayer } from './startOfflineLayer';

export { ApiError, type ApiErrorBody } from './apiError';
export { endOperationsSession } from './endOperationsSession';
export {
  captureSessionGuard,
  getAuthToken,
  getBaseUrl,
  getOwner,
  resolveApiUrl,
  setAuthToken,
  setBaseUrl,
  setSessionRejectedHandler,
} from './serviceAccess';
export { defaultAddress as defaultBaseUrl };

startOfflineLayer();

/** Defaults of the query cache for writes: the client itself decides whether they can be sent. */
export const operationsMutationDefaults = { networkMode: 'always', retry: false } as const;

export interface ApiOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Sent as JSON; null is sent too. */
  body?: unknown;
  /** The answer must come from the service now, never from the device's copy. */
  live?: boolean;
  /** The answer tells null from a missing value, or is shown as the service wrote it. */
  asWritten?: boolean;
}

const LIVE_READS = [
  requiresLiveFinancialRead,
  requiresLiveIntegrityRead,
  requiresLiveCommunicationRead,
  requiresLiveAdministrationRead,
  requiresLiveOperationalRead,
  (path: string) => path.startsWith('/auth/'),
];

/** Sign-in calls answer 401 to a wrong code; that says nothing about the session. */
const SIGN_IN_PATH = /^\/auth\/(vemora|consumer)\/(login|passkey|token)/;

function refuseOtherAccount(sameAccount: () => boolean): void {
  if (!sameAccount()) throw new Error('Account changed. Open the page again.');
}

/** Sends one request as the account that is signed in now, and drops the answer if it has changed. */
async function send(
  path: string,
  method: string,
  request: { headers?: Record<string, string>; body?: string } = {},
) {
  const sameAccount = captureSessionGuard();
  if (method !== 'GET' && !isOnline()) {
    // One lost answer looks like no connection until the next look at it, and the line may be back by now.
    await checkConnection();
    refuseOtherAccount(sameAccount);
    requireOnline('do this');
  }
  const token = getAuthToken();
  const headers = { ...request.headers, ...(token && { Authorization: `Bearer ${token}` }) };
  const { response, text } = await trackedFetchText(
    getBaseUrl() + path,
    { method, headers, body: request.body },
    { timeoutMs: method === 'GET' ? REQUEST_TIMEOUTS_MS.read : REQUEST_TIMEOUTS_MS.write },
  );
  // Before the status is looked at: a late 401 of the last account must not sign this one out.
  refuseOtherAccount(sameAccount);
  return { status: response.status, ok: response.ok, text, sameAccount, signedIn: Boolean(token) };
}

/** The parsed answer; null for an empty one, undefined for one that is not JSON. */
function parsed(text: string): unknown {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return undefined;
  }
}

/** Sends a request, and once more when the worker has met what the service demanded for it. */
async function sendMeetingDemands(...request: Parameters<typeof send>) {
  const first = await send(...request);
  const demand = first.ok ? undefined : challengeFromError(first.status, parsed(first.text));
  if (!demand) return first;
  const met = await resolveAuthChallenge(demand);
  refuseOtherAccount(first.sameAccount);
  return met ? send(...request) : first;
}

async function apiFetchLive<Answer>(
  path: string,
  { method = 'GET', body }: ApiOptions,
): Promise<Answer> {
  const { status, ok, text, signedIn } = await sendMeetingDemands(path, method, {
    headers: { 'Content-Type': 'application/json' },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  const answer = parsed(text);
  if (ok) {
    // A write is done by now: to try it again would do it twice.
    const next = method === 'GET' ? ' Try again.' : '';
    if (answer === undefined) throw new ApiError(status, `Could not read the answer.${next}`);
    return answer as Answer;
  }
  if (status === 401 && signedIn && !SIGN_IN_PATH.test(path)) reportRejectedSession();
  throw apiErrorFrom(status, answer);
}

let copiesAllowed = true;

/** Reads that begin in here fail without a connection: no copy says how a record stands now. */
export function withoutCopies<Value>(begin: () => Value): Value {
  copiesAllowed = false;
  try {
    return begin();
  } finally {
    copiesAllowed = true;
  }
}

async function answerOrCopy<Answer>(path: string, options: ApiOptions): Promise<Answer> {
  const { method = 'GET', live = !copiesAllowed } = options;
  if (method !== 'GET' || live || LIVE_READS.some((claims) => claims(path))) {
    return apiFetchLive(path, options);
  }
  const sameAccount = captureSessionGuard();
  const ask = () => apiFetchLive<Answer>(path, options);
  const askTwice = () =>
    ask().catch((failure) => {
      // One lost answer is no outage: a copy would stand there as if it were today's.
      if (failure instanceof NetworkUnavailableError && isOnline()) return ask();
      throw failure;
    });
  const read = cachedGet(path, askTwice);
  const answer = await read.catch((failure) => {
    // A refused token has changed the account itself, and its own answer says why.
    if (!(failure instanceof ApiError)) refuseOtherAccount(sameAccount);
    throw failure;
  });
  refuseOtherAccount(sameAccount);
  return answer;
}

/**
 * Sends one request to the service and gives its parsed answer, or null for an empty one. Reads that
 * may be a little old are answered by the device's copy when there is no connection.
 * @param path Begins with "/"; its values are already encoded.
 */
export async function apiFetch<Answer = unknown>(
  path: string,
  options: ApiOptions = {},
): Promise<Answer> {
  refuseMisleadingPath(path);
  const answer = await answerOrCopy<Answer>(path, options);
  if (!options.asWritten) nullsLeftOut(answer);
  return answer;
}

/**
 * Reads a text as it stands, such as a table to download.
 * @param meetsDemands For one that the service gives only to who has just proved who they are.
 */
export async function apiFetchText(path: string, { meetsDemands = false } = {}): Promise<string> {
  refuseMisleadingPath(path);
  const ask = meetsDemands ? sendMeetingDemands : send;
  const { status, ok, text, signedIn } = await ask(path, 'GET');
  if (ok) return text;
  if (status === 401 && signedIn) reportRejectedSession();
  throw apiErrorFrom(status, parsed(text));
}
