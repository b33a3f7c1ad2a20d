import { pickImage } from '@vemora/ui';
import { removeCategoryPicture, setCategoryPicture } from '../../../api/catalogue/catalogue';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { TREE_READS } from '../queries';

const EXTENSIONS: Readonly<Record<string, string>> = { 'image/png': 'png', 'image/webp': 'webp' };

async function choosePicture(id: string) {
  const picked = await pickImage();
  if (!picked) return;
  await setCategoryPicture(id, {
    dataBase64: picked.base64,
    filename: `picture.${EXTENSIONS[picked.mediaType] ?? 'jpg'}`,
  });
}

/** Changes the picture of a category, or goes back to the default one. */
export const usePicture = (id: string) =>
  useWrite({
    send: async (to: 'chosen' | 'default') => {
      if (to === 'chosen') await choosePicture(id);
      else await removeCategoryPicture(id);
    },
    refresh: TREE_READS,
    refreshAlways: true,
  });
