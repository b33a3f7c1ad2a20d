import { pickImage } from '@vemora/ui';

/** A photo from the device's library, as money desks attach it. Nothing when the worker cancels. */
export async function pickEvidenceFile(): Promise<{ file: string; name: string } | undefined> {
  const picked = await pickImage();
  return picked && { file: picked.base64, name: 'photo' };
}
