/*
 * Drives usePhotoDraft through a rendered hook whose picker answers are set by hand, and checks
 * the photos, the error and the busy flag left after a change. Drafts are filled through restore,
 * which doesn't call persist, so a test can begin with photos even where saving is made to fail.
 */
import { act, renderHook } from '@testing-library/react-native';
import { photoPicker } from '../../platform/photoPicker';
import { heldAnswer } from '../../testing/heldAnswer';
import type { DraftPhoto } from './chatPhoto';
import { usePhotoDraft } from './usePhotoDraft';

const TOO_LARGE = 'These photos are too large together. Remove a photo or choose a smaller one.';

const pick = jest.mocked(photoPicker.pick);
const photo = (length: number, mediaType = 'image/jpeg'): DraftPhoto => ({
  base64: 'x'.repeat(length),
  mediaType,
});
const draftOf = (photos: DraftPhoto[], persist?: () => Promise<unknown>) => {
  const { result } = renderHook(() => usePhotoDraft(undefined, persist));
  act(() => result.current.restore(photos));
  return result;
};

// The last two rows sit on either side of the size limit of 5,242,880 characters: 5,242,879 + 1
// equals it and is taken, 5,242,879 + 2 is one over and is refused.
test.each<[string, DraftPhoto[], DraftPhoto | null, number, string | undefined]>([
  ['a photo joins the others', [photo(1)], photo(2), 2, undefined],
  ['a cancelled choice changes nothing', [photo(1)], null, 1, undefined],
  [
    'a file of another type',
    [],
    photo(1, 'image/heic'),
    0,
    'Only JPEG and PNG photos can be sent in a chat.',
  ],
  ['photos at the limit of size', [photo(5_242_879)], photo(1), 2, undefined],
  ['photos over the limit of size', [photo(5_242_879)], photo(2), 1, TOO_LARGE],
])('%s', async (_name, before, picked, count, error) => {
  const draft = draftOf(before);
  pick.mockResolvedValueOnce(picked);
  await act(() => draft.current.add());
  expect([draft.current.photos.length, draft.current.error]).toEqual([count, error]);
  expect(draft.current.busy).toBe(false);
});

test('a full draft opens no picker', async () => {
  const draft = draftOf([1, 2, 3, 4].map((size) => photo(size)));
  // Calls recorded by earlier tests would otherwise count in the last check.
  pick.mockClear();
  await act(() => draft.current.add('camera'));
  expect(draft.current).toMatchObject({
    full: true,
    error: 'You can send up to 4 photos in one message.',
  });
  expect(pick).not.toHaveBeenCalled();
});

test('what cannot be saved is not shown', async () => {
  const draft = draftOf([photo(1)], () => Promise.reject(new Error('Disk full')));
  await act(() => draft.current.add());
  expect(draft.current.error).toBe('Disk full');
  // Adding shows the failure's own text, while removing puts a fixed sentence in its place.
  await act(() => draft.current.remove(0));
  expect(draft.current.error).toBe('Could not save the photo change. Try again.');
  expect(draft.current.photos).toHaveLength(1);
});

test('one change runs at a time', async () => {
  const { answer, give: choose } = heldAnswer<DraftPhoto>();
  pick.mockReturnValueOnce(answer);
  const draft = draftOf([photo(1)]);
  await act(async () => {
    const adding = draft.current.add();
    // The picker is still open here, so this removal is dropped and not queued. Had it run, the
    // draft would end with one photo instead of two.
    await draft.current.remove(0);
    choose(photo(2));
    await adding;
  });
  expect(draft.current.photos).toHaveLength(2);
});
