import { getOfflineStorage, scopedKey } from '@vemora/ui';
import { useEffect, useEffectEvent, useRef } from 'react';
import { contentHash } from '../../core/contentHash';
import { isSame } from './began';

// What somebody is writing to or about a record, such as a reply. It outlives its form, also after a reload and a new
// sign-in: each lies in an entry of its own on the device, sealed, for its writer only.

export interface Draft {
  texts: Record<string, unknown>;
  /** By which the service knows it again, where it was sent and never answered. */
  key?: string;
}

/** What this page has written last. */
const drafts = new Map<string, Draft | undefined>();
/** Of those that are being sent, nobody knows yet whether they are still to be written. */
const going = new Map<string, Promise<unknown>>();
const writing = new Set<string>();

/** @param name What is written, such as "reply". */
export const draftEntry = (name: string, recordId: string): string =>
  scopedKey('draft', contentHash(`${name} ${recordId}`));

/** Whoever types fast is written once for all. */
async function write(entry: string): Promise<void> {
  if (writing.has(entry)) return;
  writing.add(entry);
  let written: Draft | undefined;
  do {
    written = drafts.get(entry);
    const storage = getOfflineStorage();
    await (written
      ? storage.setItem(entry, JSON.stringify(written))
      : storage.removeItem(entry)
    ).catch(() => {
      // Its form still has it.
    });
  } while (drafts.get(entry) !== written);
  writing.delete(entry);
}

/** What is left of a text once some of it has arrived: who writes on meanwhile begins the next one behind it. */
const leftOf = (text: unknown, sent: unknown): unknown =>
  typeof text === 'string' && typeof sent === 'string' && sent && text.startsWith(sent)
    ? text.slice(sent.length).trimStart() || undefined
    : isSame(text, sent)
      ? undefined
      : text;

/** @param draft Nothing once it was sent or given up. */
export function keepDraft(entry: string, draft: Draft | undefined): void {
  drafts.set(entry, draft);
  write(entry);
}

/** Some of it is on its way. Gives what to call once that has ended: what arrived is no draft any more. */
export function sendDraft(entry: string, sent: Draft['texts']): (hasArrived: boolean) => void {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  going.set(entry, ended);
  return (hasArrived) => {
    // The next one may lie there by now.
    const left = Object.entries(drafts.get(entry)?.texts ?? {})
      .map(([name, text]) => [name, leftOf(text, sent[name])])
      .filter(([, text]) => text !== undefined);
    if (hasArrived) keepDraft(entry, left.length ? { texts: Object.fromEntries(left) } : undefined);
    if (going.get(entry) === ended) going.delete(entry);
    end();
  };
}

async function draftIn(entry: string): Promise<Draft | undefined> {
  await going.get(entry);
  // Another tab may have sent it since, so what lies on the device counts.
  const text = await getOfflineStorage()
    .getItem(entry)
    .catch(() => null);
  if (writing.has(entry)) return drafts.get(entry);
  return text ? JSON.parse(text) : undefined;
}

/**
 * Keeps what somebody writes in a form, and gives it back to the next one for its record.
 * @param entry Nothing where it isn't kept.
 */
export function useDraft(
  entry: string | undefined,
  { texts, key }: Draft,
  restore: (draft: Draft) => void,
): void {
  const giveBack = useEffectEvent(restore);
  const isKept = useRef(false);
  useEffect(() => {
    let hasTurned = false;
    if (entry) draftIn(entry).then((draft) => draft && !hasTurned && giveBack(draft));
    return () => {
      hasTurned = true;
      isKept.current = false;
    };
  }, [entry]);
  const hasText = Object.keys(texts).length > 0;
  const text = entry && hasText ? JSON.stringify({ texts, key }) : undefined;
  useEffect(() => {
    // What was never typed here says nothing of what lies on the device.
    if (!entry || (!text && !isKept.current)) return;
    isKept.current = text !== undefined;
    keepDraft(entry, text ? JSON.parse(text) : undefined);
  }, [entry, text]);
}
