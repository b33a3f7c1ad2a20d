import { BackButton } from '../../../desk-kit/layout/BackButton';

import type { AssetDeskState } from './useAssetDesk';

export const BackToList = ({ desk }: { desk: AssetDeskState }) =>
  desk.record ? (
    <BackButton disabled={desk.write.busy} onPress={desk.closeRecord}>
      Back to list
    </BackButton>
  ) : null;
