import { InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import type { C2cReturnCase } from '../../../api/personalSales/personalSales';
import { path } from '../../../api/request';
import { joined } from '../../../desk-kit/words';
import { dayOf, minuteOf, orDash, ugx } from '../salesWords';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

const NO_ROUTE =
  'The returned item is waiting at its collection point. Configure a valid route before retrying. Do not release it without a transport leg.';

const moneyLine = ({ refund_amount, money_state, fee }: C2cReturnCase) =>
  joined(
    `Buyer refund ${ugx(refund_amount)} (${orDash(money_state)})`,
    `seller's platform fee ${orDash(fee?.amount)} ${fee?.state ?? ''}`.trimEnd(),
  );

/** A parcel that goes back to its seller. */
export function ReturnCase({ of: one }: { of: C2cReturnCase }) {
  const { reason, hasReason } = useSalesWork();
  return (
    <>
      <Stack gap={1}>
        <ThemedText variant="subheading">
          {joined(one.return_tracking_number, one.state)}
        </ThemedText>
        <ThemedText>{moneyLine(one)}</ThemedText>
        <ThemedText tone="muted">
          {joined(
            `Arrived ${minuteOf(one.arrived_at_origin_pudo_at)}`,
            `collect by ${dayOf(one.collection_deadline_at)}`,
          )}
        </ThemedText>
      </Stack>
      {one.route_retry_available && <InlineAlert tone="warning">{NO_ROUTE}</InlineAlert>}
      {(one.route_retry_available || one.state === 'UNCLAIMED') && (
        <Row wrap gap={2}>
          {one.route_retry_available && (
            <SendButton
              ready={hasReason}
              request={() => ({
                path: path`/operations/c2c/returns/${one.return_case_id}/retry-route`,
                body: { reason },
                done: 'Return route created.',
              })}
            >
              Retry return route (reason required)
            </SendButton>
          )}
          {one.state === 'UNCLAIMED' && (
            <SendButton
              request={() => ({
                path: path`/operations/c2c/returns/${one.return_case_id}/release`,
                body: { reason },
                done: 'Released to the seller.',
              })}
            >
              Release to the seller (after the fee is paid)
            </SendButton>
          )}
        </Row>
      )}
    </>
  );
}
