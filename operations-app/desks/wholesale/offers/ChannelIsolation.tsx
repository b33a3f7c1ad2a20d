import { Card, Stack, ThemedText } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { catalogueIsolation } from '../queries';
import { amountWords } from '../wholesaleWords';

/** How far wholesale goods and the shops' own are kept apart. */
export const ChannelIsolation = () => (
  <DeskRead of={useRead(catalogueIsolation)} compact>
    {({
      pos_items_not_on_b2c: till,
      wholesale_only_listings: wholesale,
      wholesale_offers_on_archived_or_blocked_listings: gone,
      retail_price_below_wholesale: cheaper,
      rule,
    }) => (
      <Card padding="sm">
        <Stack gap={1}>
          <ThemedText variant="subheading">Channel isolation</ThemedText>
          <ThemedText variant="bodySmall">
            {`POS items not on the marketplace: ${till} · wholesale-only listings: ${wholesale} · offers on archived/blocked listings: ${gone}`}
          </ThemedText>
          {cheaper.map((offer) => (
            <ThemedText key={offer.wholesale_offer_id} variant="bodySmall" tone="muted">
              {`Retail below wholesale: ${offer.product} (${offer.wholesaler}) retail ${amountWords(offer.retail_price)} / wholesale ${amountWords(offer.wholesale_price)}`}
            </ThemedText>
          ))}
          <ThemedText variant="bodySmall" tone="muted">
            {rule}
          </ThemedText>
        </Stack>
      </Card>
    )}
  </DeskRead>
);
