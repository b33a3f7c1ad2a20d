import { keyTurns } from '../offline/keyTurns';
import type { KeyValueStore } from '../platform/keyValueStore';

/** An address that the application received and will come back to. */
export interface PendingSocialLink {
  url: string;
  /** When it came, in epoch milliseconds. */
  at: number;
}

export interface PendingSocialLinkStore {
  remember(link: PendingSocialLink): Promise<void>;
  restore(): Promise<PendingSocialLink | undefined>;
  /** Forgets this very link; a newer one stays. */
  forget(link: PendingSocialLink): Promise<void>;
}

export const PENDING_SOCIAL_LINK_TTL = 7 * 24 * 60 * 60_000;

export const pendingSocialLinkValid = (
  { at }: Pick<PendingSocialLink, 'at'>,
  now: number = Date.now(),
): boolean => Number.isFinite(at) && at <= now && now - at < PENDING_SOCIAL_LINK_TTL;

/**
 * Keeps one link on the device, across restarts.
 *
 * @param accepts whether an address may be kept at all
 */
export function createPendingSocialLinkStore(
  store: Pick<KeyValueStore, 'getItem' | 'setItem' | 'removeItem'>,
  key: string,
  accepts: (url: string) => boolean,
  now: () => number = Date.now,
): PendingSocialLinkStore {
  const turns = keyTurns();

  /** Runs the work after all earlier work. A failure gives nothing and stops nobody. */
  const inTurn = <Result>(work: () => Promise<Result>): Promise<Result | undefined> =>
    turns([key], work).catch(() => undefined);

  const decode = (stored: string): PendingSocialLink | undefined => {
    try {
      const { url, at } = JSON.parse(stored) as PendingSocialLink;
      const kept = typeof url === 'string' && accepts(url) && pendingSocialLinkValid({ at }, now());
      return kept ? { url, at } : undefined;
    } catch {
      return undefined;
    }
  };

  return {
    remember: (link) =>
      inTurn(async () => {
        if (accepts(link.url) && pendingSocialLinkValid(link, now())) {
          await store.setItem(key, JSON.stringify(link));
        }
      }),
    restore: () =>
      inTurn(async () => {
        const stored = await store.getItem(key);
        if (stored === null) return undefined;
        const link = decode(stored);
        if (!link) await store.removeItem(key);
        return link;
      }),
    forget: (link) =>
      inTurn(async () => {
        const stored = await store.getItem(key);
        if (stored === null) return;
        const kept = JSON.parse(stored) as Partial<PendingSocialLink>;
        if (kept.url === link.url && kept.at === link.at) await store.removeItem(key);
      }),
  };
}
