import { BackButton } from '../../../desk-kit/layout/BackButton';
import type { AssetDeskState } from './useAssetDesk';

export const BackToList = ({ desk: { record, busy, place } }: { desk: AssetDeskState }) =>
  record ? (
    <BackButton disabled={busy} onPress={() => place.change({ record: undefined })}>
      Back to list
    </BackButton>
  ) : null;
