/*
 * Checks what pickImage asks of the device and what it makes of the answer. The mocked picker
 * grants permission and gives one photo unless a test overrides its next answer, so each override
 * holds for a single call.
 */
import { photoPicker } from '../platform/photoPicker';
import { type PickImageOptions, pickImage } from './pickImage';

jest.mock('../platform/photoPicker');
const device = jest.mocked(photoPicker);

// The last row sets two purposes at once: a search photo's 0.4 goes before a product photo's 0.5.
test.each<[PickImageOptions | undefined, 'camera' | 'library', number]>([
  [undefined, 'library', 0.6],
  [{ productPhoto: true }, 'library', 0.5],
  [{ source: 'camera', chatPhoto: true }, 'camera', 0.4],
  [{ searchPhoto: true, productPhoto: true }, 'library', 0.4],
])('%p opens the %s at quality %p', async (options, source, quality) => {
  expect(await pickImage(options)).toEqual({ base64: '/9j/photo', mediaType: 'image/jpeg' });
  expect(device.askPermission).toHaveBeenLastCalledWith(source);
  expect(device.pick).toHaveBeenLastCalledWith(source, quality);
});

// Only for a search photo does the start "/9j/" overrule the reported type; the third row has the
// same data and keeps HEIC. A missing type becomes JPEG.
test.each<[PickImageOptions, string, string | undefined, string]>([
  [{ searchPhoto: true }, '/9j/x', 'image/heic', 'image/jpeg'],
  [{ searchPhoto: true }, 'iVBOR', 'image/png', 'image/png'],
  [{}, '/9j/x', 'image/heic', 'image/heic'],
  [{}, 'iVBOR', undefined, 'image/jpeg'],
])('%p: "%s" of type %s is %s', async (options, base64, reported, mediaType) => {
  device.pick.mockResolvedValueOnce({ base64, mediaType: reported });
  expect(await pickImage(options)).toEqual({ base64, mediaType });
});

test.each([null, { base64: null }])('%p gives nothing', async (photo) => {
  device.pick.mockResolvedValueOnce(photo);
  expect(await pickImage()).toBeUndefined();
});

test.each([
  ['camera', 'Allow camera access to take a photo.'],
  ['gallery', 'Photo permission was denied.'],
] as const)('a refused %s opens nothing', async (source, message) => {
  // Earlier tests have called pick, and those calls would count against the last expectation.
  device.pick.mockClear();
  device.askPermission.mockResolvedValueOnce(false);
  await expect(pickImage({ source })).rejects.toThrow(message);
  expect(device.pick).not.toHaveBeenCalled();
});
