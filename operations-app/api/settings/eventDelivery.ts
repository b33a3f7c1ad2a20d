import { get, post, withQuery } from '../request';

export interface EventConsumer {
  name: string;
  description: string;
  eventTypes: 'all' | string[];
  ordered: boolean;
  /** Gets each event exactly once; any other consumer at least once. */
  transactional: boolean;
  counts?: Partial<Record<'PENDING' | 'DELIVERED' | 'FAILED' | 'DEAD_LETTERED', number>>;
}

export interface EventRetention {
  /** Days that events are kept; null for ever. */
  settings?: {
    securityDays?: number | null;
    operationalDays?: number | null;
    attemptDays?: number | null;
    mode: string;
  } | null;
  settingsError?: string | null;
  /** Classes of events that are never deleted. */
  neverPurged: string[];
  recentRuns: {
    run_id: string;
    started_at: string;
    mode: string;
    actor_type: string;
    error?: string | null;
    results?: {
      classes?: { retentionClass: string; eligible: number; purged: number }[];
    } | null;
  }[];
}

export interface EventDeliveryHealth {
  dispatchEnabled: boolean;
  maxAttempts: number;
  /** Events that wait to be delivered. */
  unpublished: number;
  oldestUnpublished?: { eventType: string; occurredAt: string; ageMinutes: number } | null;
  deadLetteredEvents: number;
  /** Outcome to how many attempts ended with it. */
  attemptsLast24h: Record<string, number>;
  consumers: EventConsumer[];
  /** Names of former consumers for whom deliveries are still held. */
  unregisteredConsumers: string[];
  retention: EventRetention;
}

export const getEventDeliveryHealth = () =>
  get<EventDeliveryHealth>('/operations/event-delivery/health');

/** A delivery that failed too often and waits until it is replayed. */
export interface EventDeadLetter {
  deliveryId: string;
  consumer: string;
  eventType: string;
  aggregate: string;
  attempts: number;
  schemaVersion: number;
  retentionClass: string;
  lastError?: string | null;
  deadLetteredAt?: string | null;
  replayCount: number;
}

export const listEventDeadLetters = (consumer?: string) =>
  get<EventDeadLetter[]>(withQuery('/operations/event-delivery/dead-letters', { consumer }));

/** Replays single deliveries, or all dead letters of one consumer. */
export type EventReplay = ({ deliveryIds: string[] } | { consumer: string }) & { reason: string };

export const replayEventDeliveries = (request: EventReplay) =>
  post<{ replayed: number; events: number }>('/operations/event-delivery/replay', request);

interface PurgeCount {
  eligible: number;
  purged: number;
}

export interface EventRetentionRun {
  /** "apply" when events were really deleted. */
  mode: string;
  classes: PurgeCount[];
  attempts?: PurgeCount | null;
}

/** @param apply False counts only what would be deleted. */
export const runEventRetention = (apply: boolean) =>
  post<EventRetentionRun>('/operations/event-delivery/retention-runs', { apply }, 'same again');
