import { pickImage } from '@vemora/ui';
import { removeCategoryPicture, setCategoryPicture } from '../../../api/catalogue/catalogue';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { TREE_READS } from '../queries';

const EXTENSIONS: Readonly<Record<string, string>> = { 'image/png': 'png', 'image/webp': 'webp' };

/** Nothing is sent where none is chosen. */
async function choosePicture(id: string): Promise<string | undefined> {
  const picked = await pickImage();
  if (!picked) return undefined;
  await setCategoryPicture(id, {
    dataBase64: picked.base64,
    filename: `picture.${EXTENSIONS[picked.mediaType] ?? 'jpg'}`,
  });
  return 'The picture is changed.';
}

/** Changes the picture of a category, or goes back to the default one. */
export const usePicture = (id: string) =>
  useWrite({
    send: async (to: 'chosen' | 'default') => {
      if (to === 'chosen') return choosePicture(id);
      await removeCategoryPicture(id);
      return 'The default picture shows again.';
    },
    done: (said) => said,
    refresh: TREE_READS,
    refreshAlways: true,
  });
