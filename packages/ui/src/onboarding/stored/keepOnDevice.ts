import { captureStorage, offlineStorageIsProtected } from '../../offline/storageSetup';
import type { ApplicationDraft, Unsaved } from './applicationDraft';

const isUnsaved = (value: unknown): value is Unsaved =>
  typeof value === 'object' && value !== null && 'before' in value && 'values' in value;

/**
 * Keeps what isn't saved yet of a form on the device, sealed and for the person who is signed in, and puts it
 * back when the form is opened again: phones end an application whenever they need its place.
 */
export async function keepOnDevice(draft: ApplicationDraft): Promise<void> {
  const capture = captureStorage();
  const { store } = capture;
  const mayKeep = () => capture.valid() && capture.signedIn && offlineStorageIsProtected();
  if (!mayKeep()) return;
  const key = capture.key('application_v1', draft.current().application.applicationId);

  let kept: string | null = null;
  try {
    kept = await store.getItem(key);
    const left: unknown = JSON.parse(kept ?? 'null');
    if (mayKeep() && isUnsaved(left)) draft.restore(left);
  } catch {
    // What can't be read any more is replaced by what is typed next.
  }

  const keep = async () => {
    const unsaved = draft.unsaved();
    const next = unsaved ? JSON.stringify(unsaved) : null;
    if (next === kept || !mayKeep()) return;
    kept = next;
    // Without it, the form is still on the screen.
    await (next === null ? store.removeItem(key) : store.setItem(key, next)).catch(() => {});
  };
  draft.subscribe(keep);
  keep();
}
