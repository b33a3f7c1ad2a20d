import {
  Button,
  Card,
  InlineAlert,
  NumberInput,
  Row,
  Select,
  Stack,
  Text,
  TextInput,
  ThemedText,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { createManualOrder } from '../../../api/orders/orders';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { useLast } from '../../../desk-kit/read/useLast';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { AreaChoice } from '../shared/AreaChoice';
import {
  isOrder,
  manualOrder,
  NEW_FEE,
  NEW_ITEM,
  NEW_ORDER,
  ORDER_KINDS,
  repricedProduct,
} from './manualOrderForm';

const WAYS = [
  { value: 'PICKUP', label: 'Pickup' },
  { value: 'DELIVERY', label: 'Delivery' },
] as const;

const inWords = orDoubt('Could not create the order.');

type OrderForm = Form<typeof NEW_ORDER, typeof ORDER_KINDS>;

/** What a caller orders. It stays filled in after the order was placed, and can go out once more. */
export function ManualOrderForm({ onPlaced }: { onPlaced: (orderId: string) => void }) {
  const form: OrderForm = useForm(NEW_ORDER, {
    kinds: ORDER_KINDS,
  });
  const create = useWrite({
    form,
    // The submissions may be out of sight, and the form looks as if nothing had gone out.
    done: 'The order is placed.',
    send: () => createManualOrder(manualOrder(form)),
    // A changed price has an alert of its own.
    failed: (error) => (repricedProduct(error) ? '' : inWords(error)),
    refresh: ['orders-by-state', 'order-desk'],
  });
  const result = create.busy ? undefined : (repricedProduct(create.outcome?.error) ?? '');
  const repriced = useLast(result);
  const send = async () => {
    const placed = await create.run();
    if (placed) onPlaced(placed.answer.order_id);
    return placed;
  };
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={create}
          // The caller may want the same once more.
          form={{ ...form, isSent: false, complete: isOrder(form) }}
          label={create.busy ? 'Submitting…' : 'Submit order'}
          onSend={send}
          // The next item may be missing, or the last caller's still stand there.
          byButtonOnly
        >
          <TextInput
            label="Customer phone"
            placeholder="+2567..."
            keyboardType="phone-pad"
            {...form.field('phone')}
          />
          <AreaChoice
            label="Customer area (new customers)"
            optional
            city={form.values.cityId}
            value={form.values.wardId}
            onChange={(wardId, cityId) => form.set({ wardId, cityId })}
          />
          <Select label="Fulfillment type" options={WAYS} {...form.choice('fulfilment')} />
          {/* Only out of sight for a pickup: the chosen city is kept too. */}
          <View style={form.values.fulfilment === 'PICKUP' && styles.hidden}>
            <Delivery of={form} />
          </View>
          <Items of={form} repriced={repriced} />
          {repriced ? <PriceChanged productId={repriced} /> : null}
        </SendForm>
      </Stack>
    </Card>
  );
}

const Delivery = ({ of: form }: { of: OrderForm }) => (
  <Stack gap={3}>
    <AreaChoice
      label="Delivery area"
      city={form.values.deliveryCityId}
      value={form.values.deliveryWardId}
      onChange={(deliveryWardId, deliveryCityId) => form.set({ deliveryWardId, deliveryCityId })}
    />
    <Stack gap={2}>
      <ThemedText style={styles.group}>Delivery fee per merchant id</ThemedText>
      {form.rows('fees').map((row, index) => (
        <Row key={row.key} gap={2}>
          <TextInput
            accessibilityLabel={`Merchant id ${index + 1}`}
            placeholder="merchant id"
            autoCapitalize="none"
            {...row.field('merchantId')}
          />
          <NumberInput
            accessibilityLabel={`Delivery fee ${index + 1}`}
            placeholder="fee (UGX)"
            {...row.field('fee')}
          />
        </Row>
      ))}
      <Row>
        <Button variant="secondary" size="sm" onPress={() => form.add('fees', NEW_FEE)}>
          + Add merchant fee
        </Button>
      </Row>
    </Stack>
  </Stack>
);

interface ItemsProps {
  of: OrderForm;
  /** The product whose price changed. */
  repriced?: string;
}

function Items({ of: form, repriced }: ItemsProps) {
  const { alert } = useTheme();
  const rows = form.rows('items');
  return (
    <Stack gap={2}>
      <ThemedText style={styles.group}>Line items</ThemedText>
      {rows.map((row, index) => (
        <Row key={row.key} wrap gap={2} align="flex-start">
          <View style={styles.product}>
            <TextInput
              accessibilityLabel={`Merchant product id ${index + 1}`}
              placeholder="merchant_product_id"
              autoCapitalize="none"
              {...row.field('productId')}
              style={repriced && row.read('productId') === repriced && { borderColor: alert }}
            />
          </View>
          <Row gap={2} align="flex-start">
            <View style={styles.quantity}>
              <TextInput accessibilityLabel={`Quantity ${index + 1}`} {...row.field('quantity')} />
            </View>
            {rows.length > 1 && (
              <Button
                variant="secondary"
                size="sm"
                accessibilityLabel={`Remove item ${index + 1}`}
                onPress={row.remove}
              >
                Remove
              </Button>
            )}
          </Row>
        </Row>
      ))}
      <Row>
        <Button variant="secondary" size="sm" onPress={() => form.add('items', NEW_ITEM)}>
          + Add item
        </Button>
      </Row>
    </Stack>
  );
}

const PriceChanged = ({ productId }: { productId: string }) => (
  <InlineAlert tone="alert">
    <Text style={styles.strong}>Price changed.</Text>
    {' Merchant product '}
    <Text style={styles.code}>{productId}</Text>
    {
      " was priced differently by the time this order was submitted than when you started. The API doesn't return the new price (only which item changed) — remove and re-add that line item, then re-submit to pick up the current price."
    }
  </InlineAlert>
);

const styles = StyleSheet.create({
  hidden: { display: 'none' },
  group: { fontWeight: '600' },
  // Wide enough to check an id; where there is less room, the rest goes below it.
  product: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  quantity: { width: 90 },
  strong: { fontWeight: '700' },
  code: { fontFamily: TOKENS.monoFamily },
});
