import { useSyncExternalStore } from 'react';
import type { OfflineAction } from './actionQueueActions';

export interface OfflineQueueEntry {
  /** Goes to the service with the action, so that a repeated sending does its work once. */
  readonly id: string;
  readonly action: OfflineAction;
  readonly queuedAt: number;
  /** A failed entry waits for its user, a pending one for the connection. */
  readonly status: 'PENDING' | 'FAILED';
  readonly error: string | null;
}

/**
 * Everything that the queue holds for one account. A new account gets a new one, so work that was
 * begun for an earlier account can't touch it.
 */
export interface QueueSession {
  /** An unbound queue keeps one list, whoever is signed in. */
  readonly bound: boolean;
  readonly account: unknown;
  entries: readonly OfflineQueueEntry[];
  /** The stored list as this tab last read or wrote it. */
  lastSeen: readonly OfflineQueueEntry[];
  loaded: boolean;
  loading?: Promise<void>;
  sending?: Promise<void>;
  lastEnqueue: Promise<unknown>;
  /** Entries whose storing isn't settled: they are not sent yet. */
  readonly beingStored: Set<string>;
  retryTimer?: { handle: unknown };
  retryAttempt: number;
  lastRetryDelayMs?: number;
}

const newSession = (bound: boolean, account: unknown): QueueSession => ({
  bound,
  account,
  entries: [],
  lastSeen: [],
  loaded: false,
  lastEnqueue: Promise.resolve(),
  beingStored: new Set(),
  retryAttempt: 0,
});

let current = newSession(false, null);
let snapshot: readonly OfflineQueueEntry[] = [];
const listeners = new Set<() => void>();

export const currentSession = (): QueueSession => current;

/** False once another account has taken over, or nobody is signed in. */
export const sessionHolds = (session: QueueSession): boolean =>
  session === current && (!session.bound || session.account !== null);

export const queueIsReady = (session: QueueSession): boolean =>
  sessionHolds(session) && (!session.bound || session.loaded);

/** Whether an entry is still in the list and waits to be sent. */
export const isWaiting = (session: QueueSession, id: string): boolean =>
  session.entries.some((entry) => entry.id === id && entry.status === 'PENDING');

/** Replaces the current session; gives the one before it, or nothing when the account is the same. */
export function replaceSession(account: unknown): QueueSession | undefined {
  if (current.bound && current.account === account) return undefined;
  const earlier = current;
  current = newSession(true, account);
  publishQueue();
  return earlier;
}

export function publishQueue(): void {
  const { bound, beingStored, entries } = current;
  snapshot = bound ? entries.filter(({ id }) => !beingStored.has(id)) : entries;
  for (const listener of listeners) listener();
}

/** Changes the list of entries and tells everybody who follows it. */
export function changeEntries(
  session: QueueSession,
  change: (entries: readonly OfflineQueueEntry[]) => readonly OfflineQueueEntry[],
): void {
  session.entries = change(session.entries);
  if (session === current) publishQueue();
}

export const getOfflineQueue = (): readonly OfflineQueueEntry[] => snapshot;

export function subscribeOfflineQueue(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export const useOfflineQueue = (): readonly OfflineQueueEntry[] =>
  useSyncExternalStore(subscribeOfflineQueue, getOfflineQueue, getOfflineQueue);
