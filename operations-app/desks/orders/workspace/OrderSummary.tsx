import {
  Badge,
  Button,
  Card,
  formatDateTime,
  OrderStatusLine,
  Row,
  Stack,
  ThemedText,
} from '@vemora/ui';
import type { OrderWorkspace } from '../../../api/orderWorkspace';
import type { OperationsModule } from '../../../api/vocabulary';
import type { AppNavigation } from '../../../desk-kit/navigation';
import { since } from '../../../desk-kit/words';
import { commerceLabel, flagLabel, orderStateTone, visibleOrderReference } from '../orderWords';
import { openFlags, orderLinks, refundRequested } from './orderLinks';

interface Props {
  of: OrderWorkspace;
  modules: ReadonlySet<OperationsModule>;
  navigate: AppNavigation['goToScreen'];
  hideOpenOrder: boolean;
}

/** Where the order stands, whose it is, what is wrong with it, and who can act on it. */
export function OrderSummary({ of: workspace, modules, navigate, hideOpenOrder }: Props) {
  const { order, customer, generated_at } = workspace;
  const shownState = order.effective_state ?? order.state;
  const kind = commerceLabel(order);
  const links = orderLinks(workspace, modules).filter(
    ({ screen }) => screen !== 'OrderDetail' || !hideOpenOrder,
  );
  return (
    <Card>
      <Stack gap={3}>
        <Stack gap={1}>
          <Row wrap gap={2}>
            <ThemedText variant="heading">{`Order ${visibleOrderReference(order)}`}</ThemedText>
            <Badge tone={orderStateTone(shownState)}>{shownState}</Badge>
          </Row>
          {kind && <ThemedText variant="bodySmall">{kind}</ThemedText>}
          <ThemedText variant="bodySmall" tone="muted">
            {[
              order.fulfillment_type,
              `placed ${formatDateTime(order.created_at)}`,
              `in this state ${since(order.state_entered_at, Date.parse(generated_at))}`,
            ].join(' · ')}
          </ThemedText>
        </Stack>
        <OrderStatusLine
          state={order.state}
          audience="staff"
          at={order.state_entered_at}
          atLabel="In this state since"
        />
        <Stack gap={1}>
          <ThemedText>{customerLine(customer)}</ThemedText>
          <ThemedText variant="caption" tone="muted">
            Phone and exact address are not shown here; the delivery partner and merchant see what
            they need in their own apps.
          </ThemedText>
        </Stack>
        <Problems of={workspace} />
        <Row wrap gap={2}>
          {links.map(({ label, screen, params }) => (
            <Button
              key={label}
              variant="secondary"
              size="sm"
              onPress={() => navigate(screen, params)}
            >
              {label}
            </Button>
          ))}
        </Row>
      </Stack>
    </Card>
  );
}

function customerLine({
  business_buyer,
  display_name,
  delivery_ward,
  city,
}: OrderWorkspace['customer']) {
  const ward = delivery_ward ? ` · ${delivery_ward}` : '';
  return `${business_buyer ? 'Business' : 'Customer'}: ${display_name}${ward}${city ? `, ${city}` : ''}`;
}

function Problems({ of: workspace }: { of: OrderWorkspace }) {
  const flags = openFlags(workspace);
  const refund = refundRequested(workspace);
  if (flags.length === 0 && !refund) return null;
  return (
    <Row wrap gap={2}>
      {flags.map(({ flag_id, reason }) => (
        <Badge key={flag_id} tone="alert">
          {flagLabel(reason)}
        </Badge>
      ))}
      {refund && <Badge tone="alert">Refund requested</Badge>}
    </Row>
  );
}
