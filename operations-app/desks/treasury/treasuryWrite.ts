import { messageOr } from '../../desk-kit/outcome/failureWords';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';

/** What every write of this desk has in common: money may have moved, so all of it is read again. */
export const TREASURY_WRITE = {
  failed: messageOr('The action failed.'),
  refresh: (family: ReadFamily) => family.startsWith('treasury'),
  refreshAlways: true,
};
