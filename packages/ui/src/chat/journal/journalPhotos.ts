import { type DraftPhoto, isChatPhotoType } from '../photos/chatPhoto';
import type { GuardedStorage } from './guardedStorage';

/** Keeps every stored value below what phones allow for one entry. */
const PART_LENGTH = 131_072;

/** Where a photo's base64 text lies, cut into parts. */
export interface JournalMedia {
  /** The beginning that the parts' keys share. */
  prefix: string;
  parts: number;
  mime: string;
}

const partKeys = ({ prefix, parts }: JournalMedia): string[] =>
  Array.from({ length: parts }, (_, part) => `${prefix}:${part}`);

export const removePhotos = (storage: GuardedStorage, media: readonly JournalMedia[] = []) =>
  storage.tidyAway(media.flatMap(partKeys));

/**
 * Stores all photos, or none of them.
 * @param prefixOf Where the photo with an index, from 0, is kept.
 */
export async function writePhotos(
  storage: GuardedStorage,
  photos: readonly DraftPhoto[],
  prefixOf: (index: number) => string,
): Promise<JournalMedia[]> {
  const written: JournalMedia[] = [];
  try {
    for (const [index, { base64, mediaType }] of photos.entries()) {
      if (!base64 || !isChatPhotoType(mediaType)) throw new Error('Photo could not be saved.');
      const media: JournalMedia = {
        prefix: prefixOf(index),
        parts: Math.ceil(base64.length / PART_LENGTH),
        mime: mediaType,
      };
      written.push(media);
      for (const [part, key] of partKeys(media).entries()) {
        await storage.write(key, base64.slice(part * PART_LENGTH, (part + 1) * PART_LENGTH));
      }
    }
    return written;
  } catch (error) {
    await removePhotos(storage, written);
    throw error;
  }
}

export async function readPhotos(
  storage: GuardedStorage,
  media: readonly JournalMedia[] = [],
): Promise<DraftPhoto[]> {
  const photos: DraftPhoto[] = [];
  for (const one of media) {
    let base64 = '';
    for (const key of partKeys(one)) {
      const part = await storage.read(key);
      if (part === null) throw new Error('A saved photograph could not be read.');
      base64 += part;
    }
    photos.push({ base64, mediaType: one.mime });
  }
  return photos;
}
