import { photoPicker } from '../platform/photoPicker';

export interface PickImageOptions {
  source?: 'camera' | 'gallery';
  /** The photo goes into a chat message. */
  chatPhoto?: boolean;
  /** The photo is used to search. */
  searchPhoto?: boolean;
  /** The photo shows a product. */
  productPhoto?: boolean;
}

export interface PickedImage {
  /** The file as base64 text, without a prefix. */
  base64: string;
  mediaType: string;
}

const JPEG = 'image/jpeg';
const JPEG_START = '/9j/';

const REFUSED = {
  camera: 'Allow camera access to take a photo.',
  library: 'Photo permission was denied.',
};

function qualityFor({ searchPhoto, chatPhoto, productPhoto }: PickImageOptions): number {
  if (searchPhoto || chatPhoto) return 0.4;
  return productPhoto ? 0.5 : 0.6;
}

/** Lets the person take or choose one photo. Gives nothing when they cancel. */
export async function pickImage(options: PickImageOptions = {}): Promise<PickedImage | undefined> {
  const source = options.source === 'camera' ? 'camera' : 'library';
  if (!(await photoPicker.askPermission(source))) throw new Error(REFUSED[source]);

  const photo = await photoPicker.pick(source, qualityFor(options));
  if (!photo?.base64) return undefined;
  // Devices may name the type of the original, though what they hand over was made a JPEG.
  const isJpeg = options.searchPhoto && photo.base64.startsWith(JPEG_START);
  return { base64: photo.base64, mediaType: isJpeg ? JPEG : photo.mediaType || JPEG };
}
