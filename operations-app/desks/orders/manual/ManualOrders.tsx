import { Grid, InlineAlert, NoPayOnDeliveryNotice, Stack } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ManualOrderForm } from './ManualOrderForm';
import { Submissions } from './Submissions';

interface Props {
  /** While hidden, everything typed and the list of orders are kept, but the orders aren't read. */
  shown: boolean;
}

/** Places orders for customers who call, and follows them. */
export function ManualOrders({ shown }: Props) {
  const [orderIds, setOrderIds] = useState<readonly string[]>([]);
  return (
    <Stack gap={3} style={!shown && styles.hidden}>
      <NoPayOnDeliveryNotice />
      <InlineAlert>
        No live auto-fill here. The Operations API has no lookup endpoints for
        customer-phone→name/ward, item+merchant→price, or ward→delivery-fee (confirmed against the
        actual routes — only the full order-creation endpoint exists). Enter the merchant product
        id, area, and delivery fee; price and total are only known once you submit.
      </InlineAlert>
      <Grid minColumnWidth={340} maxColumns={2}>
        <ManualOrderForm onPlaced={(orderId) => setOrderIds((now) => [orderId, ...now])} />
        {shown && <Submissions of={orderIds} />}
      </Grid>
    </Stack>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
