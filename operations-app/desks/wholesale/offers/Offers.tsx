import { Badge, Button, SearchField, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { setOfferVisibility } from '../../../api/wholesale/wholesaleTraders';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { wholesaleOffers } from '../queries';
import { ReviewedRecord } from '../ReviewedRecord';
import { useRecordReview } from '../useRecordReview';
import { matchesWholesale } from '../wholesaleAccess';
import { amountWords } from '../wholesaleWords';
import { ChannelIsolation } from './ChannelIsolation';

const AT_ONCE = 30;

/** What wholesalers sell. Operations can hide a product and show it again. */
export function Offers() {
  const { search } = useQueue(usePlace('Wholesale'), { least: 1 });
  const [shown, setShown] = useState(AT_ONCE);
  const list = useRead(wholesaleOffers);
  const review = useRecordReview({
    list,
    read: wholesaleOffers,
    idOf: (offer) => offer.wholesale_offer_id,
    nameOf: (offer) => offer.product,
    see: (offer) => offer.version,
    send: ({ id, ...body }: { id: string } & Parameters<typeof setOfferVisibility>[1]) =>
      setOfferVisibility(id, body),
    done: (_, { hidden }) => (hidden ? 'The product is hidden.' : 'The product shows again.'),
    refresh: 'ops-woffers',
  });
  const look = (text: string) => {
    review.close();
    setShown(AT_ONCE);
    search.change(text);
  };
  const matching = (list.data ?? []).filter(({ product, wholesaler }) =>
    matchesWholesale(search.text, product, wholesaler),
  );
  return (
    <Stack gap={3}>
      <ChannelIsolation />
      <SearchField
        label="Find product or wholesaler"
        value={search.text}
        onChangeText={look}
        onSubmit={search.submit}
      />
      <Outcome of={review.elsewhere} />
      <DeskRead of={list} loading="Loading products…">
        {() => (
          <Stack gap={3}>
            <RecordList
              of={matching.slice(0, shown)}
              rowKey="wholesale_offer_id"
              told={review.told}
            >
              {(offer) => (
                <ReviewedRecord
                  of={review}
                  id={offer.wholesale_offer_id}
                  state={offer.version}
                  what="product"
                  name={`${offer.product} · ${offer.wholesaler}`}
                  decisions={[offer.hidden_by_operations ? 'RESTORE' : 'HIDE']}
                  needsReason={(decision) => decision === 'HIDE'}
                  decide={(decision, reason) => ({
                    id: offer.wholesale_offer_id,
                    hidden: decision === 'HIDE',
                    reason,
                    expected_version: offer.version,
                  })}
                  title={`${offer.product} · ${offer.wholesaler}`}
                  mark={
                    offer.hidden_by_operations && <Badge tone="alert">Hidden by Operations</Badge>
                  }
                  lines={[
                    `${amountWords(offer.unit_price)} · tiers ${offer.tiers?.length ?? 0} · ${offer.enabled ? 'on' : 'off'} · ${lowerCode(offer.visibility)}`,
                  ]}
                />
              )}
            </RecordList>
            {!matching.length && <ThemedText>No products here.</ThemedText>}
            {matching.length > shown && (
              <Button variant="secondary" size="sm" onPress={() => setShown(shown + AT_ONCE)}>
                Show more products
              </Button>
            )}
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}
