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
import type { OrderWorkspace } from '../../../api/orders/orderWorkspace';
import type { OperationsModule } from '../../../api/vocabulary';
import { type AppNavigation, useAppNavigation } from '../../../desk-kit/navigation';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { joined, orDash, since } from '../../../desk-kit/words';
import { ProblemBadges } from '../ProblemBadges';
import {
  commerceLabel,
  flagLabel,
  orderStateTone,
  visibleOrderReference,
} from '../shared/orderWords';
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
  const title = `Order ${visibleOrderReference(order)}`;
  usePageTitle({ record: title });
  const { linkTo } = useAppNavigation();
  return (
    <Card>
      <Stack gap={3}>
        <Stack gap={1}>
          <Row wrap gap={2}>
            <ThemedText variant="heading">{title}</ThemedText>
            <Badge tone={orderStateTone(shownState)}>{shownState}</Badge>
          </Row>
          {kind && <ThemedText variant="bodySmall">{kind}</ThemedText>}
          <ThemedText variant="bodySmall" tone="muted">
            {joined(
              order.fulfillment_type,
              `placed ${formatDateTime(order.created_at)}`,
              `in this state ${since(order.state_entered_at, Date.parse(generated_at))}`,
            )}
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
        <ProblemBadges of={problemsOf(workspace)} />
        <Row wrap gap={2}>
          {links.map(({ label, screen, params }) => (
            <Button
              key={label}
              variant="secondary"
              size="sm"
              href={linkTo(screen, params).href}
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

function customerLine(customer: OrderWorkspace['customer']): string {
  const who = customer?.business_buyer ? 'Business' : 'Customer';
  const place = customer?.city ? `, ${customer.city}` : '';
  return joined(`${who}: ${orDash(customer?.display_name)}`, customer?.delivery_ward) + place;
}

const problemsOf = (workspace: OrderWorkspace): string[] => [
  ...openFlags(workspace).map(({ reason }) => flagLabel(reason)),
  ...(refundRequested(workspace) ? ['Refund requested'] : []),
];
