/*
 * Renders the search field, the refresh button and the switch for choosing many products, all
 * working on the collection state passed in. Being offline or having a busy bulk change disables
 * both buttons, but the search stays usable.
 */
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { SearchField } from '../components/SearchField';
import { Row } from '../layout/Arrange';
import type { Collection } from './useSellerCollection';

/** What a wholesaler does first: find a product, count anew, or begin to change many. */
export function StockBar({ of: collection }: { of: Collection }) {
  const { offline, place, search, read, bulk, mayChange, isChoosing, switchChoosing } = collection;
  // While a review or an outcome is open, choosing can be neither begun nor ended, so the
  // selection mode doesn't change underneath it. Refreshing isn't held back by this, only by
  // `bulk.busy`, a running read or being offline.
  const isUnderWay = bulk.reviewed !== undefined || bulk.outcome !== undefined;
  return (
    <>
      {offline && (
        <InlineAlert tone="warning">
          No internet. Showing saved stock, not live counts. Connect to make changes.
        </InlineAlert>
      )}
      <SearchField
        label="Find product"
        placeholder="Name or barcode"
        value={place.search}
        onChangeText={search}
        testID="collection-search"
      />
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          icon="refresh"
          disabled={bulk.busy || read.isFetching || offline}
          onPress={() => void read.refetch()}
        >
          Refresh stock
        </Button>
        {mayChange && (
          <Button
            icon="square-check"
            variant={isChoosing ? 'primary' : 'secondary'}
            disabled={bulk.busy || isUnderWay || offline}
            onPress={switchChoosing}
          >
            {isChoosing ? 'Done choosing' : 'Change many products'}
          </Button>
        )}
      </Row>
    </>
  );
}
