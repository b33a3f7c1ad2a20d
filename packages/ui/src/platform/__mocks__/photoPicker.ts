import type { PhotoPicker } from '../photoPicker';

/** Allows everything and picks a tiny JPEG; a test replaces the single operations that it needs. */
export const photoPicker: jest.Mocked<PhotoPicker> = {
  askPermission: jest.fn(async (_source) => true),
  pick: jest.fn(async (_source, _quality) => ({ base64: '/9j/photo', mediaType: 'image/jpeg' })),
};
