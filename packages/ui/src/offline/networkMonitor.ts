import { useSyncExternalStore } from 'react';
import { deviceSaysOnline, onConnectionEvent } from '../platform/connectionEvents';

export interface NetworkStatus {
  /** Whether the service is believed to be reachable. */
  online: boolean;
  /** When the device copy that last answered a read while offline was saved, in milliseconds. */
  servedFromCacheAt: number | undefined;
}

/** How long a request may take, its answer's text included. */
export const REQUEST_TIMEOUTS_MS = { read: 20_000, write: 30_000 } as const;
/** What a slow line still carries: characters of a body that go out in a millisecond. */
const SLOWEST_SENDING = 16;

const PROBE_INTERVAL_MS = 15_000;

/** A request failed before any answer came. */
export class NetworkUnavailableError extends Error {
  override name = 'NetworkUnavailableError';

  /** @param mayHaveReachedServer True for a write: only its answer may have been lost. */
  constructor(
    message = 'No connection',
    readonly mayHaveReachedServer = false,
  ) {
    super(message);
  }
}

export class RequestTimeoutError extends Error {
  override name = 'RequestTimeoutError';

  /** @param mayHaveReachedServer True where repeating the request could do its work twice. */
  constructor(readonly mayHaveReachedServer: boolean) {
    super(
      mayHaveReachedServer
        ? 'No answer from Vemora in time. It may have gone through: check the status before you try again.'
        : 'No answer from Vemora in time. Check your connection and try again.',
    );
  }
}

/** An action that only the service can decide was tried while offline; nothing was sent. */
export class OfflineAuthoritativeActionError extends Error {
  override name = 'OfflineAuthoritativeActionError';

  constructor(action = 'this action') {
    super(`No connection — cannot ${action}. Try again when you're back online.`);
  }
}

type Probe = () => Promise<unknown>;

let status: NetworkStatus = {
  online: deviceSaysOnline() ?? true,
  servedFromCacheAt: undefined,
};
const subscribers = new Set<() => void>();
let probe: Probe | undefined;
let probeIntervalMs = PROBE_INTERVAL_MS;
let probeTimer: ReturnType<typeof setInterval> | undefined;
let followsDevice = false;
/** How many answers have come so far. */
let answers = 0;
let doubting = false;

export const isOnline = (): boolean => status.online;

const currentStatus = (): NetworkStatus => status;

function publish(): void {
  for (const listener of subscribers) listener();
}

export function subscribeNetwork(listener: () => void): () => void {
  subscribers.add(listener);
  return () => {
    subscribers.delete(listener);
  };
}

/** Calls the listener whenever the connection is back. */
export function onReconnected(listener: () => void): () => void {
  let wasOnline = isOnline();
  return subscribeNetwork(() => {
    const isBack = isOnline() && !wasOnline;
    wasOnline = isOnline();
    if (isBack) listener();
  });
}

export const useNetworkStatus = (): NetworkStatus =>
  useSyncExternalStore(subscribeNetwork, currentStatus, currentStatus);

async function runProbe(): Promise<void> {
  if (!probe) return;
  try {
    await probe();
    setOnline(true);
  } catch {
    // Still no connection: the next turn of the timer tries again.
  }
}

/** Asks for the service at once, for somebody who doesn't want to wait for the next turn. */
export async function checkConnection(): Promise<void> {
  if (!status.online) await runProbe();
}

/**
 * A request ended without an answer. Where another was answered since it began, it may be the last of an
 * outage that is over: the service is asked before anybody is told that there is no connection.
 */
async function noteLost(answersBefore: number): Promise<void> {
  if (answers === answersBefore || !probe) {
    setOnline(false);
  } else if (!doubting) {
    doubting = true;
    await probe().catch(() => setOnline(false));
    doubting = false;
  }
}

function probeWhileOffline(): void {
  if (status.online) {
    clearInterval(probeTimer);
    probeTimer = undefined;
  } else if (probe) {
    probeTimer ??= setInterval(runProbe, probeIntervalMs);
  }
}

export function setOnline(online: boolean): void {
  if (online === status.online) return;
  status = { online, servedFromCacheAt: online ? undefined : status.servedFromCacheAt };
  probeWhileOffline();
  publish();
}

/** Notes that a device copy, saved at the given time, answered a read. */
export function markServedFromCache(savedAt: number): void {
  status = { online: status.online, servedFromCacheAt: savedAt };
  publish();
}

/** Asks for the service again and again while it cannot be reached. A later probe replaces this one. */
export function startNetworkMonitor(newProbe: Probe, intervalMs = PROBE_INTERVAL_MS): void {
  probe = newProbe;
  probeIntervalMs = intervalMs;
  if (!followsDevice) {
    followsDevice = true;
    onConnectionEvent(setOnline);
  }
  probeWhileOffline();
}

/** @param action What cannot be done, as it follows "cannot". */
export function requireOnline(action?: string): void {
  if (!status.online) throw new OfflineAuthoritativeActionError(action);
}

export type TrackedRequest = Pick<RequestInit, 'method' | 'headers' | 'body'>;

export interface TrackedOptions {
  /** How long to wait for the answer. What there is to send, such as photos, has its own time on top. */
  timeoutMs?: number;
}

/** A photo that takes minutes on a slow line would otherwise be given up at every try. */
const sendingTimeMs = (body: TrackedRequest['body']): number =>
  typeof body === 'string' ? Math.floor(body.length / SLOWEST_SENDING) : 0;

async function track<Result>(
  address: string,
  request: TrackedRequest,
  { timeoutMs }: TrackedOptions,
  resultOf: (response: Response) => Result | Promise<Result>,
): Promise<Result> {
  const timeout = new RequestTimeoutError((request.method ?? 'GET').toUpperCase() !== 'GET');
  const abort = new AbortController();
  let timedOut = false;
  let answered = false;
  const answersBefore = answers;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const send = async () => {
    const response = await fetch(address, { ...request, signal: abort.signal });
    // Nobody waits for an answer that comes too late, and it says nothing about the connection now.
    if (timedOut) throw timeout;
    answered = true;
    answers += 1;
    setOnline(true);
    return resultOf(response);
  };
  const timeUp = (afterMs: number) =>
    new Promise<never>((_resolve, reject) => {
      timer = setTimeout(() => {
        timedOut = true;
        reject(timeout);
        abort.abort();
      }, afterMs);
    });

  try {
    if (timeoutMs === undefined) return await send();
    return await Promise.race([send(), timeUp(timeoutMs + sendingTimeMs(request.body))]);
  } catch (error) {
    if (timedOut) throw timeout;
    if (answered) throw error;
    noteLost(answersBefore);
    throw new NetworkUnavailableError(undefined, timeout.mayHaveReachedServer);
  } finally {
    clearTimeout(timer);
  }
}

/** Sends a request and gives its answer, whatever the status. */
export const trackedFetch = (
  address: string,
  request: TrackedRequest = {},
  options: TrackedOptions = {},
): Promise<Response> => track(address, request, options, (response) => response);

export interface AnswerWithText {
  response: Response;
  text: string;
}

/** Like `trackedFetch`; the time-out also covers reading the answer's text. */
export const trackedFetchText = (
  address: string,
  request: TrackedRequest = {},
  options: TrackedOptions = {},
): Promise<AnswerWithText> =>
  track(address, request, options, async (response) => ({ response, text: await response.text() }));
