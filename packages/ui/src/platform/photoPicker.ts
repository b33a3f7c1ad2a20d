export type PhotoSource = 'camera' | 'library';

export interface PickedPhoto {
  /** The file as base64 text, without a prefix. */
  base64?: string | null;
  /** What the base64 text is, such as "image/jpeg", where that is known. */
  mediaType?: string;
}

export interface PhotoPicker {
  /** Asks the person where needed; gives whether they allow it. */
  askPermission(source: PhotoSource): Promise<boolean>;
  /** Lets the person take or choose one photo, compressed at a quality from 0 to 1. Null: cancelled. */
  pick(source: PhotoSource, quality: number): Promise<PickedPhoto | null>;
}

const JPEG_START = '/9j/';

/** Devices name the type of the original, though what they compress becomes a JPEG. */
export const pickedPhoto = (asset: { base64?: string | null; mimeType?: string }): PickedPhoto => ({
  base64: asset.base64,
  mediaType: asset.base64?.startsWith(JPEG_START) ? 'image/jpeg' : asset.mimeType,
});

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
    return photo ? pickedPhoto(photo) : null;
  },
};
