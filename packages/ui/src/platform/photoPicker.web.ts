import { base64Of, chooseFile } from './browserFiles';
import type { PhotoPicker } from './photoPicker';

export type { PhotoPicker, PhotoSource, PickedPhoto } from './photoPicker';

/** A PNG stays as it is, like on a phone. So does a picture that this browser can't read. */
async function compressed(file: File, quality: number): Promise<Blob> {
  if (file.type === 'image/png') return file;
  const picture = await createImageBitmap(file).catch(() => undefined);
  if (!picture) return file;
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = canvas.getContext('2d');
  if (context) {
    // A JPEG has no transparent parts; left to the browser they would turn black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(picture, 0, 0);
  }
  picture.close();
  const photo = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  );
  return photo ?? file;
}

/** Choosing a file is the permission. */
export const photoPicker: PhotoPicker = {
  askPermission: async () => true,
  async pick(source, quality) {
    const file = await chooseFile('image/*', source === 'camera');
    if (!file) return null;
    const photo = await compressed(file, quality);
    return { base64: await base64Of(photo), mediaType: photo.type || undefined };
  },
};
