import { Row, Screen, Stack, ThemedText } from '@vemora/ui';
import { ASSET_QUEUES, type AssetQueue } from '../../../api/assets/assetDesk';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { codeLabels } from '../../../desk-kit/words';
import { motorQueueLabels } from '../../merchants/shared/motors';
import { Partners } from '../partners/Partners';
import { BackToList } from '../queue/BackToList';
import { Cases } from '../queue/Cases';
import { DeskQueue, type QueueView } from '../queue/DeskQueue';
import { type AssetPlace, useAssetDesk } from '../queue/useAssetDesk';
import { MotorsTransactions } from '../sales/MotorsTransactions';
import { Products } from '../terms/Products';
import { Settings } from '../terms/Settings';
import { MotorsCatalogueReview } from './MotorsCatalogueReview';
import { AT_THE_HUB, MotorsHub } from './MotorsHub';
import { MotorsListings } from './MotorsListings';
import { MotorsPapers } from './MotorsPapers';
import { MotorsPerformance } from './MotorsPerformance';

const VIEWS: Record<AssetQueue, QueueView> = {
  REVIEW: { Content: MotorsListings, pager: 'below' },
  DOCUMENTS: { Content: MotorsPapers, pager: 'below' },
  CASES: { Content: Cases, pager: 'below' },
  DEALS: { Content: MotorsTransactions },
  PARTNERS: { Content: Partners, pager: 'above' },
  PRODUCTS: { Content: Products, pager: 'above' },
  SETTINGS: { Content: Settings, pager: 'above' },
  ANALYTICS: { Content: MotorsPerformance, pager: 'above' },
  CATALOGUE: { Content: MotorsCatalogueReview, pager: 'above' },
};

const queueLabel = codeLabels(motorQueueLabels);

/** The market for whole vehicles: first the choice of work, then one queue at a time. */
export function MotorsDesk() {
  const place = usePlace('MotorsDesk');
  const queue = ASSET_QUEUES.find((known) => known === place.params.queue);
  return queue ? (
    <OpenQueue key={queue} place={place} queue={queue} />
  ) : (
    <MotorsHub place={place} />
  );
}

function OpenQueue({ place, queue }: { place: AssetPlace; queue: AssetQueue }) {
  const desk = useAssetDesk('MOTORS', place, queue);
  usePageTitle({ tab: queueLabel(queue) });
  return (
    <Screen
      title="Vemora Motors desk"
      subtitle="Sales only. Every decision is recorded with its reason."
      testID="asset-desk-motors"
    >
      <Stack gap={2}>
        <Row wrap gap={2}>
          <BackButton disabled={desk.busy} onPress={() => place.change(AT_THE_HUB)}>
            Back to Motors work
          </BackButton>
          <BackToList desk={desk} />
        </Row>
        <ThemedText variant="heading">{queueLabel(queue)}</ThemedText>
      </Stack>
      <DeskQueue desk={desk} view={VIEWS[queue]} />
    </Screen>
  );
}
