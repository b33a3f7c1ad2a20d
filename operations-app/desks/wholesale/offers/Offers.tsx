import { Badge, Button, SearchField, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { setOfferVisibility } from '../../../api/wholesale/wholesaleTraders';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wholesaleOffers } from '../queries';
import { ReviewedRecord } from '../ReviewedRecord';
import { useOpenReview } from '../useOpenReview';
import { matchesWholesale } from '../wholesaleAccess';
import { amountWords } from '../wholesaleWords';
import { ChannelIsolation } from './ChannelIsolation';

const AT_ONCE = 30;

const nameOf = ({ product, wholesaler }: { product: string; wholesaler: string }) =>
  `${product} · ${wholesaler}`;

/** What wholesalers sell. Operations can hide a product and show it again. */
export function Offers() {
  const { search } = useQueue(usePlace('Wholesale'), { least: 1 });
  const [shown, setShown] = useState(AT_ONCE);
  const list = useRead(wholesaleOffers);
  const review = useOpenReview(list, 'ops-woffers');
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
      <DeskRead of={list} loading="Loading products…">
        {() => (
          <Stack gap={3}>
            <RecordList of={matching.slice(0, shown)} rowKey="wholesale_offer_id" nameOf={nameOf}>
              {({ wholesale_offer_id: id, hidden_by_operations: hidden, ...offer }) => (
                <ReviewedRecord
                  of={review}
                  id={id}
                  state={offer.version}
                  what="product"
                  line={{
                    title: nameOf(offer),
                    mark: hidden && <Badge tone="alert">Hidden by Operations</Badge>,
                    lines: [
                      `${amountWords(offer.unit_price)} · tiers ${offer.tiers?.length ?? 0} · ${offer.enabled ? 'on' : 'off'} · ${lowerCode(offer.visibility)}`,
                    ],
                  }}
                  name={nameOf(offer)}
                  decisions={[hidden ? 'RESTORE' : 'HIDE']}
                  needsReason={(decision) => decision === 'HIDE'}
                  restsOn={asSeen(
                    wholesaleOffers,
                    (now) => now.find((one) => one.wholesale_offer_id === id)?.version,
                  )}
                  send={(decision, reason) =>
                    setOfferVisibility(id, {
                      hidden: decision === 'HIDE',
                      reason,
                      expected_version: offer.version,
                    })
                  }
                  done={(decision) =>
                    decision === 'HIDE' ? 'The product is hidden.' : 'The product shows again.'
                  }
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
