import { Badge, Card, formatUgx, LoadingSkeleton, Stack, ThemedText } from '@vemora/ui';
import type { DeliveryLeg } from '../../api/network/multiLegOrders';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { RecordId } from '../../desk-kit/record/RecordId';
import { joined } from '../../desk-kit/words';
import { multiLegOrders } from './queries';

const wayWords = ({ sequence_number, from, to, is_final }: DeliveryLeg) =>
  `${sequence_number}. ${from} → ${to} ${is_final ? '(final, PIN)' : '(check-in)'}`;

/** The orders that several delivery partners carry, one after the other. */
export const MultiLegOrders = () => (
  <DeskRead
    of={useRead(multiLegOrders)}
    compact
    skeleton={<LoadingSkeleton label="Loading multi-leg orders" />}
    errorTitle="Couldn't load multi-leg orders"
    empty={{ icon: 'network', title: 'No multi-leg orders in transit.' }}
  >
    {(groups) => (
      <Stack>
        {groups.map(({ fulfillment_group_id, order_id, state, total_fee, legs }) => (
          <Card key={fulfillment_group_id}>
            <Stack gap={2}>
              <RecordLine
                title={`Order ${order_id}`}
                lines={[joined(`Group state ${state}`, `total delivery ${formatUgx(total_fee)}`)]}
              />
              {legs.map((leg) => (
                <ActionsBeside key={leg.leg_id} actions={<Badge>{leg.status}</Badge>}>
                  <ThemedText>{wayWords(leg)}</ThemedText>
                  <ThemedText variant="bodySmall" tone="muted">
                    {joined(leg.agent_id || 'unassigned', formatUgx(leg.fee))}
                  </ThemedText>
                  <RecordId of="Leg" id={leg.leg_id} />
                </ActionsBeside>
              ))}
            </Stack>
          </Card>
        ))}
      </Stack>
    )}
  </DeskRead>
);
