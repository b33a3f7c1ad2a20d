import { Badge, Button, Row, Stack, ThemedText } from '@vemora/ui';
import type { OrderParty } from '../../../api/orders/orderChats';
import { partyKey, partyName } from './partyNames';

interface Props {
  of: readonly OrderParty[];
  onOpen: (party: OrderParty) => void;
}

/** Everybody on the order, with what they wrote last. */
export const OrderParties = ({ of: parties, onOpen }: Props) => (
  <Stack gap={3}>
    {parties.map((party) => (
      <Row key={partyKey(party)} gap={2}>
        <Stack gap={0} style={{ flex: 1, minWidth: 0 }}>
          <ThemedText variant="subheading">{partyName(party)}</ThemedText>
          {party.preview && (
            <ThemedText variant="bodySmall" tone="muted" numberOfLines={1}>
              {party.preview}
            </ThemedText>
          )}
        </Stack>
        {party.unread_count > 0 && <Badge tone="alert">{`${party.unread_count} new`}</Badge>}
        <Button variant="secondary" size="sm" onPress={() => onOpen(party)}>
          {party.thread_id ? 'Open chat' : 'Start chat'}
        </Button>
      </Row>
    ))}
  </Stack>
);
