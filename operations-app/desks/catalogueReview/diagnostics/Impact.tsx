import { Badge, Row, Stack, ThemedText } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { productImpact } from '../queries';
import { Line } from './Line';

/** Everything that hangs on one product of the catalogue. */
export function Impact({ productId }: { productId: string }) {
  const impact = useRead(productImpact(productId));
  return (
    <DeskRead of={impact} compact errorTitle="Couldn't load who is affected">
      {({
        product,
        offers,
        sellers_to_notify: sellers,
        never_changed,
        after_change,
        ...counts
      }) => (
        <Stack gap={2}>
          <ThemedText variant="subheading">{product.name}</ThemedText>
          <RecordId of="Product" id={productId} />
          <Row wrap gap={2}>
            <Badge>{`${offers.live} live offers`}</Badge>
            <Badge>{`${offers.b2c_published} on sale`}</Badge>
            <Badge>{`${offers.wholesale_offers} wholesale`}</Badge>
            <Badge>{`${offers.restaurant_dishes} dishes`}</Badge>
          </Row>
          <Line label="Carts holding it" value={counts.carts_holding_it} />
          <Line label="Past order items (never changed)" value={counts.past_order_items} />
          <Line label="Variants" value={counts.variants} />
          <Line label="Shared photos" value={counts.shared_images} />
          <ThemedText variant="subheading" accessibilityRole="header">
            Sellers to notify
          </ThemedText>
          <RecordList plain of={sellers} rowKey="merchant_product_id" empty="No live offers.">
            {({ name, published }) => (
              <Line label={name} value={published ? 'On sale' : 'Not on sale'} />
            )}
          </RecordList>
          <ThemedText variant="caption" tone="muted">
            {`Never changed by a catalogue change: ${never_changed.join('; ')}. ${after_change}`}
          </ThemedText>
        </Stack>
      )}
    </DeskRead>
  );
}
