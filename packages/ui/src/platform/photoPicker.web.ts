import type { PhotoPicker, PhotoSource } from './photoPicker';

export type { PhotoPicker, PhotoSource, PickedPhoto } from './photoPicker';

/** On phones "capture" opens the camera; a desk's browser shows its file chooser either way. */
function chooseFile(source: PhotoSource): Promise<File | undefined> {
  return new Promise((resolve) => {
    const chooser = document.createElement('input');
    chooser.type = 'file';
    chooser.accept = 'image/*';
    chooser.hidden = true;
    if (source === 'camera') chooser.setAttribute('capture', 'environment');
    const finish = () => {
      chooser.remove();
      resolve(chooser.files?.[0]);
    };
    chooser.addEventListener('change', finish);
    chooser.addEventListener('cancel', finish);
    // Some browsers forget a chooser that is not part of the page.
    document.body.append(chooser);
    chooser.click();
  });
}

/** A PNG stays as it is, like on a phone. So does a picture that this browser can't read. */
async function compressed(file: File, quality: number): Promise<Blob> {
  if (file.type === 'image/png') return file;
  const picture = await createImageBitmap(file).catch(() => undefined);
  if (!picture) return file;
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  picture.close();
  const photo = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  );
  return photo ?? file;
}

const base64Of = (photo: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(photo);
  });

/** Choosing a file is the permission. */
export const photoPicker: PhotoPicker = {
  askPermission: async () => true,
  async pick(source, quality) {
    const file = await chooseFile(source);
    if (!file) return null;
    const photo = await compressed(file, quality);
    return { base64: await base64Of(photo), mediaType: photo.type || undefined };
  },
};
