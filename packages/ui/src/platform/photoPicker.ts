export type PhotoSource = 'camera' | 'library';

export interface PickedPhoto {
  /** The file as base64 text, without a prefix. */
  base64?: string | null;
  /** Such as "image/jpeg", where the device tells it. */
  mediaType?: string;
}

export interface PhotoPicker {
  /** Asks the person where needed; gives whether they allow it. */
  askPermission(source: PhotoSource): Promise<boolean>;
  /** Lets the person take or choose one photo, compressed at a quality from 0 to 1. Null: cancelled. */
  pick(source: PhotoSource, quality: number): Promise<PickedPhoto | null>;
}

/** Loaded with the first photo, not when the application starts. */
const devicePicker = () => import('expo-image-picker');

export const photoPicker: PhotoPicker = {
  async askPermission(source) {
    const device = await devicePicker();
    const { granted } =
      source === 'camera'
        ? await device.requestCameraPermissionsAsync()
        : await device.requestMediaLibraryPermissionsAsync();
    return granted;
  },
  async pick(source, quality) {
    const device = await devicePicker();
    const open = source === 'camera' ? device.launchCameraAsync : device.launchImageLibraryAsync;
    const { assets } = await open({ mediaTypes: ['images'], base64: true, quality });
    const photo = assets?.[0];
    return photo ? { base64: photo.base64, mediaType: photo.mimeType } : null;
  },
};
