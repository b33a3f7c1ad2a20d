import { Button, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import {
  acknowledgeHandover,
  type FulfilmentShiftHandover,
} from '../../../../api/fulfilment/fulfilment';
import { Outcome } from '../../../../desk-kit/outcome/Outcome';
import { Fact } from '../Fact';
import { useOrderWrite } from '../useOrderWrite';

interface Props {
  of: FulfilmentShiftHandover;
  orderId: string;
}

/** What the last officer left to the next, until somebody confirms having read it. */
export function HandoverNote({ of: handover, orderId }: Props) {
  const { from, to, created_at, contacts_attempted, decisions, deadlines } = handover;
  const acknowledge = useOrderWrite({
    send: () => acknowledgeHandover(orderId, handover.handover_id),
    done: 'Handover acknowledged.',
  });
  return (
    <Stack gap={1}>
      <ThemedText variant="subheading">
        {`Shift handover from ${from || 'officer'} to ${to || 'officer'} (${formatDateTime(created_at)})`}
      </ThemedText>
      <Fact matters>{`Open issues: ${handover.unresolved_issues}`}</Fact>
      <Fact matters>{contacts_attempted && `Contacts tried: ${contacts_attempted}`}</Fact>
      <Fact matters>{decisions && `Decisions: ${decisions}`}</Fact>
      <Fact matters>{deadlines && `Deadlines: ${deadlines}`}</Fact>
      <Fact matters>{`Next action: ${handover.next_action}`}</Fact>
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          loading={acknowledge.busy}
          onPress={() => acknowledge.run()}
        >
          Acknowledge
        </Button>
        <Outcome of={acknowledge} />
      </Row>
    </Stack>
  );
}
