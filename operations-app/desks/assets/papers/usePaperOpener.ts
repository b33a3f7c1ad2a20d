import { openFoundAddress } from '@vemora/ui';
import { getAssetPaperLink } from '../../../api/assets/assetDesk';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import { resolveApiUrl } from '../../../core/client';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** Where a stored paper can be seen: a file of the service, or a web page. */
export function paperAddress(url: unknown): string {
  if (typeof url === 'string') {
    if (url.startsWith('/files/')) return resolveApiUrl(url);
    if (/^https?:\/\//i.test(url)) return url;
  }
  throw new Error('Invalid document link.');
}

/** Opens private papers outside of the application; `run` gives something once one is open. */
export const usePaperOpener = (vertical: AssetVertical, link = getAssetPaperLink) =>
  useWrite({
    of: (paperId) => paperId,
    send: (paperId: string) =>
      openFoundAddress(async () => paperAddress((await link(vertical, paperId))?.url)),
    // What was opened shows.
    done: null,
    failed: messageOr('That did not work.'),
  });
