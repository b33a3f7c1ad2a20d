/**
 * Decides at run time which action kinds the queue takes. The first list is allowed from the
 * start, and the other three groups are refused until `enableOfflineKinds` adds them to the one
 * set that `isAllowedKind` asks. `registerOfflineReplayHandler` throws for a refused kind, so
 * enabling has to come before registering.
 */
export const OFFLINE_QUEUEABLE_KINDS = Object.freeze([
  'SEND_CHAT_DRAFT',
  'MARK_READ',
  'SET_LOCAL_PREFERENCE',
] as const);
export const RIDER_OFFLINE_KINDS = Object.freeze([
  'HANDOFF_VERIFY',
  'PICKUP_SCAN',
  'TELEMETRY_FLUSH',
] as const);
export const PUDO_OFFLINE_KINDS = Object.freeze([
  'PUDO_INTAKE_SCAN',
  'PUDO_COLLECTION_VERIFY',
] as const);
export const MERCHANT_OFFLINE_KINDS = Object.freeze(['POS_SALE'] as const);

/** Kinds that an application has to enable before it can save them. */
export type OptionalOfflineKind =
  | (typeof RIDER_OFFLINE_KINDS)[number]
  | (typeof PUDO_OFFLINE_KINDS)[number]
  | (typeof MERCHANT_OFFLINE_KINDS)[number];
export type OfflineKind = (typeof OFFLINE_QUEUEABLE_KINDS)[number] | OptionalOfflineKind;

export class OfflineActionNotQueueableError extends Error {
  override name = 'OfflineActionNotQueueableError';

  constructor(kind: unknown) {
    super(`Offline action not found: ${String(kind)}`);
  }
}

const OPTIONAL: ReadonlySet<unknown> = new Set([
  ...RIDER_OFFLINE_KINDS,
  ...PUDO_OFFLINE_KINDS,
  ...MERCHANT_OFFLINE_KINDS,
]);
const allowed = new Set<unknown>(OFFLINE_QUEUEABLE_KINDS);

export const isAllowedKind = (kind: unknown): kind is OfflineKind => allowed.has(kind);

/** Allows further kinds for as long as the process runs. */
export function enableOfflineKinds(kinds: readonly OptionalOfflineKind[]): void {
  for (const kind of kinds) {
    // Kinds ahead of a refused one stay enabled: `['POS_SALE', 'X']` adds the first, then throws.
    // `MARK_READ` is refused here too, although it is allowed already.
    if (!OPTIONAL.has(kind)) throw new OfflineActionNotQueueableError(kind);
    allowed.add(kind);
  }
}
