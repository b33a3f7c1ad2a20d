import { ChoiceButtons, Screen } from '@vemora/ui';
import { ASSET_QUEUES, type AssetQueue } from '../../../api/assets/assetDesk';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { codeWords } from '../assetWords';
import { Partners } from '../partners/Partners';
import { BackToList } from '../queue/BackToList';
import { Cases } from '../queue/Cases';
import { DeskQueue, type QueueView } from '../queue/DeskQueue';
import { type AssetPlace, useAssetDesk } from '../queue/useAssetDesk';
import { Products } from '../terms/Products';
import { Settings } from '../terms/Settings';
import { PropertyAnalytics } from './PropertyAnalytics';
import { PropertyDeals } from './PropertyDeals';
import { PropertyListings } from './PropertyListings';
import { PropertyPapers } from './PropertyPapers';

type PropertyQueue = Exclude<AssetQueue, 'CATALOGUE'>;

const VIEWS: Record<PropertyQueue, QueueView> = {
  REVIEW: { Content: PropertyListings, pager: 'below' },
  DOCUMENTS: { Content: PropertyPapers, pager: 'below' },
  CASES: { Content: Cases, pager: 'below' },
  DEALS: { Content: PropertyDeals, pager: 'below' },
  PARTNERS: { Content: Partners, pager: 'above' },
  PRODUCTS: { Content: Products, pager: 'above' },
  SETTINGS: { Content: Settings, pager: 'above' },
  ANALYTICS: { Content: PropertyAnalytics, pager: 'above' },
};

const isOfProperty = (queue: AssetQueue): queue is PropertyQueue => queue !== 'CATALOGUE';
const QUEUES = ASSET_QUEUES.filter(isOfProperty);
const OPTIONS = QUEUES.map((value) => ({ value, label: codeWords(value) }));

/** The market for land and houses. */
export function PropertyDesk() {
  const place = usePlace('PropertyDesk');
  const queue = QUEUES.find((known) => known === place.params.queue) ?? 'REVIEW';
  usePageTitle({ tab: codeWords(queue) });
  const show = (next: PropertyQueue) =>
    place.change({
      queue: next,
      offset: undefined,
      record: undefined,
      deal: undefined,
      status: undefined,
      partner: undefined,
    });
  return (
    <Screen
      title="Vemora Property desk"
      subtitle="Sales only. Every decision is recorded with its reason."
      testID="asset-desk-property"
    >
      <ChoiceButtons label="Queue" options={OPTIONS} value={queue} onValueChange={show} />
      <OpenQueue key={queue} place={place} queue={queue} />
    </Screen>
  );
}

function OpenQueue({ place, queue }: { place: AssetPlace; queue: PropertyQueue }) {
  const desk = useAssetDesk('PROPERTY', place, queue);
  return (
    <>
      <BackToList desk={desk} />
      <DeskQueue desk={desk} view={VIEWS[queue]} />
    </>
  );
}
