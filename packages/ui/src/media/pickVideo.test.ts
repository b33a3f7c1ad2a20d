/*
 * Checks pickVideo with a mocked device whose read function records which bytes are asked for.
 */
import { videoPicker } from '../platform/videoPicker';
import { pickVideo } from './pickVideo';

jest.mock('../platform/videoPicker', () => ({
  videoPicker: { askPermission: jest.fn(async () => true), pick: jest.fn() },
}));

const read = jest.fn(async () => 'AAAA');
const device = jest.mocked(videoPicker);
// Sets the usual video again before each test, because a lasting answer set in one test would
// otherwise reach the next.
beforeEach(() => {
  read.mockClear();
  device.pick.mockResolvedValue({ size: 100, duration: 60.04, read });
});

test('a video is read piece by piece, and never past its end', async () => {
  const video = await pickVideo();
  expect(video).toMatchObject({ fileName: 'video.mp4', mediaType: 'video/mp4', size: 100 });
  // Picking alone reads nothing; the content is fetched only by readChunk.
  expect(read).not.toHaveBeenCalled();
  await video?.readChunk(0, 64);
  await video?.readChunk(64, 64);
  expect(await video?.readChunk(128, 64)).toBe('');
  // Of 100 bytes, 36 remain after the first 64, so the second read is shortened. The third starts
  // past the end and never reaches the device.
  expect(read.mock.calls).toEqual([
    [0, 64],
    [64, 36],
  ]);
});

test('a cancelled choice is none; what can’t be used is refused', async () => {
  device.pick.mockResolvedValueOnce(null);
  expect(await pickVideo()).toBeNull();
  device.pick.mockResolvedValueOnce({ size: 0, read });
  await expect(pickVideo()).rejects.toThrow('Could not read that video.');
  // Answers both following calls: 200 seconds are refused for an ordinary video but accepted for a
  // product video.
  device.pick.mockResolvedValue({ size: 9, duration: 200, read });
  await expect(pickVideo()).rejects.toThrow('Choose a video of at most 60 seconds.');
  expect(await pickVideo({ productVideo: true })).toMatchObject({ size: 9 });
  device.askPermission.mockResolvedValueOnce(false);
  await expect(pickVideo()).rejects.toThrow('Media permission was denied.');
});
