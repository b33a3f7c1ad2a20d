import { BackButton } from '../../../desk-kit/layout/BackButton';
import type { AssetDeskState } from './useAssetDesk';

export const BackToList = ({
  desk: { record, busy, place, decision },
}: {
  desk: AssetDeskState;
}) =>
  record ? (
    <BackButton
      disabled={busy}
      onPress={() => {
        decision.clear();
        place.change({ record: undefined });
      }}
    >
      Back to list
    </BackButton>
  ) : null;
