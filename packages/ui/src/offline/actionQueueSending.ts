import { oneTabAtATime } from '../platform/otherTabs';
import { errorMessage } from '../states/errorMessage';
import type { OfflineAction, OfflineActionOf } from './actionQueueActions';
import {
  isAllowedKind,
  OfflineActionNotQueueableError,
  type OfflineKind,
} from './actionQueueKinds';
import { catchUpWithTabs, queueRecordKey, saveQueueQuietly } from './actionQueueRecord';
import { purgeQuietly } from './actionQueueRemoval';
import {
  changeEntries,
  currentSession,
  isWaiting,
  type OfflineQueueEntry,
  type QueueSession,
  queueIsReady,
  sessionHolds,
} from './actionQueueSession';
import { isOnline, NetworkUnavailableError } from './networkMonitor';
import { nextBackoffDelayMs } from './retryBackoff';

/**
 * Sends one saved action. It completes when the service has accepted the action, and fails with
 * `NetworkUnavailableError` when no answer came; any other failure is shown to the user.
 */
export type OfflineReplayHandler<Kind extends OfflineKind = OfflineKind> = (
  action: OfflineActionOf<Kind>,
  context: { operationId: string },
) => Promise<unknown>;

/** The request header that carries the operation id of a saved action. */
export const CLIENT_OPERATION_HEADER = 'x-client-operation-id';

type AnyHandler = (action: OfflineAction, context: { operationId: string }) => Promise<unknown>;
const handlers = new Map<OfflineKind, AnyHandler>();

export function registerOfflineReplayHandler<Kind extends OfflineKind>(
  kind: Kind,
  handler: OfflineReplayHandler<Kind>,
): void {
  if (!isAllowedKind(kind)) throw new OfflineActionNotQueueableError(kind);
  // An entry's action is only ever handed to the handler of its own kind.
  handlers.set(kind, handler as unknown as AnyHandler);
}

export interface OfflineRetryScheduler {
  delayFor(attempt: number): number;
  setTimer(run: () => void, ms: number): unknown;
  clearTimer(handle: unknown): void;
}

export const offlineRetryScheduler: OfflineRetryScheduler = {
  delayFor: (attempt) => nextBackoffDelayMs(attempt),
  setTimer: (run, ms) => setTimeout(run, ms),
  clearTimer: (handle) => clearTimeout(handle as ReturnType<typeof setTimeout>),
};

export const lastOfflineRetryDelayMs = (): number | undefined => currentSession().lastRetryDelayMs;

function armRetry(session: QueueSession): void {
  if (session.retryTimer) return;
  const delay = offlineRetryScheduler.delayFor(session.retryAttempt);
  session.retryAttempt++;
  session.lastRetryDelayMs = delay;
  const handle = offlineRetryScheduler.setTimer(() => {
    session.retryTimer = undefined;
    if (sessionHolds(session)) void flushOfflineQueue();
  }, delay);
  session.retryTimer = { handle };
}

export function cancelRetry(session: QueueSession): void {
  if (session.retryTimer) offlineRetryScheduler.clearTimer(session.retryTimer.handle);
  session.retryTimer = undefined;
}

type Outcome = 'sent' | 'no connection' | { refused: string };

async function send({ id, action }: OfflineQueueEntry, handler: AnyHandler): Promise<Outcome> {
  try {
    await handler(action, { operationId: id });
    return 'sent';
  } catch (error) {
    if (error instanceof NetworkUnavailableError) return 'no connection';
    return { refused: errorMessage(error, 'Failed to send') };
  }
}

async function sendAll(session: QueueSession): Promise<void> {
  await catchUpWithTabs(session);
  await purgeQuietly();
  const standing = session.entries;
  for (const entry of standing) {
    if (!sessionHolds(session)) return;
    const handler = handlers.get(entry.action.kind);
    // The user may have discarded an entry while those before it were being sent.
    const waits = entry.status === 'PENDING' && isWaiting(session, entry.id);
    if (!handler || !waits || session.beingStored.has(entry.id) || !isOnline()) continue;

    const outcome = await send(entry, handler);
    if (!sessionHolds(session)) return;
    if (outcome === 'no connection') return armRetry(session);
    if (outcome === 'sent') {
      session.retryAttempt = 0;
      changeEntries(session, (entries) => entries.filter(({ id }) => id !== entry.id));
    } else {
      const failed = { ...entry, status: 'FAILED', error: outcome.refused } as const;
      changeEntries(session, (entries) =>
        entries.map((other) => (other.id === entry.id ? failed : other)),
      );
    }
    // Before another tab may send, it must find what this one has sent.
    await saveQueueQuietly(session);
  }
}

/** Sends what is waiting, one by one in order. While a sending runs, gives that one. */
export function flushOfflineQueue(): Promise<void> {
  const session = currentSession();
  if (!queueIsReady(session)) return Promise.resolve();
  session.sending ??= Promise.resolve()
    .then(() => oneTabAtATime(`${queueRecordKey()}.sending`, () => sendAll(session)))
    .finally(() => {
      session.sending = undefined;
    });
  return session.sending;
}
