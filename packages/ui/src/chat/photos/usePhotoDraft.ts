import { useCallback, useRef, useState } from 'react';
import { pickImage } from '../../media/pickImage';
import { errorMessage } from '../../states/errorMessage';
import { useOneAtATime } from '../../states/useOneAtATime';
import { type DraftPhoto, isChatPhotoType, MAX_CHAT_PHOTOS } from './chatPhoto';

/** For the base64 texts of all photos of one message together. */
const MAX_DRAFT_LENGTH = 5_242_880;

export interface PhotoDraft {
  photos: readonly DraftPhoto[];
  error: string | undefined;
  /** A photo is being added or removed. */
  busy: boolean;
  full: boolean;
  add: (source?: 'camera' | 'gallery') => Promise<void>;
  remove: (index: number) => Promise<void>;
  /** Puts back a saved list. The same function for as long as the screen is shown. */
  restore: (photos: readonly DraftPhoto[]) => void;
  clear: () => void;
}

function refusal(photos: readonly DraftPhoto[], picked: DraftPhoto): string | undefined {
  if (!isChatPhotoType(picked.mediaType)) {
    return 'Only JPEG and PNG photos can be sent in a chat.';
  }
  const length = [...photos, picked].reduce((sum, { base64 }) => sum + base64.length, 0);
  if (length > MAX_DRAFT_LENGTH) {
    return 'These photos are too large together. Remove a photo or choose a smaller one.';
  }
}

/**
 * The photos of a message that is being written.
 * @param persist Keeps the new list before it is shown. Where it fails, nothing changes.
 * @param kept What there is to begin with.
 */
export function usePhotoDraft(
  max = MAX_CHAT_PHOTOS,
  persist?: (photos: readonly DraftPhoto[]) => Promise<unknown>,
  kept: readonly DraftPhoto[] = [],
): PhotoDraft {
  const [photos, setPhotos] = useState(kept);
  const [error, setError] = useState<string>();
  const { busy, run } = useOneAtATime();
  const latest = useRef(photos);

  const restore = useCallback((list: readonly DraftPhoto[]) => {
    latest.current = list;
    setPhotos(list);
  }, []);

  const replace = async (list: readonly DraftPhoto[]) => {
    await persist?.(list);
    restore(list);
  };

  const pick = async (source: 'camera' | 'gallery') => {
    const picked = await pickImage({ source, chatPhoto: true });
    if (!picked) return;
    const refused = refusal(latest.current, picked);
    if (refused) setError(refused);
    else await replace([...latest.current, picked]);
  };

  return {
    photos,
    error,
    busy,
    full: photos.length >= max,
    add: (source = 'gallery') =>
      run(async () => {
        const full = latest.current.length >= max;
        setError(full ? `You can send up to ${max} photos in one message.` : undefined);
        if (full) return;
        await pick(source).catch((failure: unknown) =>
          setError(errorMessage(failure, 'Could not add that photo.')),
        );
      }),
    remove: (index) =>
      run(async () => {
        setError(undefined);
        await replace(latest.current.filter((_photo, place) => place !== index)).catch(() =>
          setError('Could not save the photo change. Try again.'),
        );
      }),
    restore,
    clear: () => {
      restore([]);
      setError(undefined);
    },
  };
}
