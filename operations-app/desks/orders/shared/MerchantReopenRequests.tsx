import {
  Button,
  Card,
  formatDateTime,
  Row,
  Section,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import {
  decideReopenRequest,
  type ReopenDecision,
  type ReopenRequest,
} from '../../../api/orders/merchantReopening';
import type { StillSo } from '../../../api/request';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { textToSend } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { reopenRequests } from '../queries';

interface Choice {
  requestId: string;
  decision: ReopenDecision;
}

/** Merchants who closed their account and ask to have it back. */
export function MerchantReopenRequests() {
  const read = useRead(reopenRequests);
  const form = useForm({ note: '' }, { once: true });
  const { note } = form.values;
  const decide = useWrite<unknown, Choice, StillSo>({
    form,
    of: ({ requestId }) => {
      const request = read.data?.find(({ request_id }) => request_id === requestId);
      return { id: requestId, name: request && `Merchant ${request.merchant_id}` };
    },
    done: 'Decided. The merchant was told.',
    send: ({ requestId, decision }, { still }) =>
      decideReopenRequest(requestId, decision, textToSend(note), still),
    restsOn: asSeen(reopenRequests, (requests, { requestId }: Choice) =>
      requests.find(({ request_id }) => request_id === requestId),
    ),
    failed: messageOr('That did not work.'),
    refresh: ['merchant-reopen-requests'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Reopening requests (closed within 12 months)">
        <TextInput label="Note to the merchant (optional)" {...form.field('note')} />
        <DeskRead
          of={read}
          compact
          errorTitle="Could not load the reopening requests."
          empty={{ title: 'No merchant is asking to reopen.' }}
        >
          {(requests) =>
            requests.map((request) => (
              <Request
                key={request.request_id}
                of={request}
                disabled={decide.busy}
                onDecide={(decision) => decide.run({ requestId: request.request_id, decision })}
              />
            ))
          }
        </DeskRead>
        <Outcome of={decide} />
      </Section>
    </Card>
  );
}

interface RequestProps {
  of: ReopenRequest;
  disabled: boolean;
  onDecide: (decision: ReopenDecision) => void;
}

const Request = ({ of: { merchant_id, created_at, note }, disabled, onDecide }: RequestProps) => (
  <Stack gap={2}>
    <ThemedText>
      {`Merchant ${merchant_id} · asked ${formatDateTime(created_at)}${note ? ` · "${note}"` : ''}`}
    </ThemedText>
    <Row wrap gap={2}>
      <Button size="sm" disabled={disabled} onPress={() => onDecide('APPROVE')}>
        Reopen
      </Button>
      <Button variant="secondary" size="sm" disabled={disabled} onPress={() => onDecide('REJECT')}>
        Refuse
      </Button>
    </Row>
  </Stack>
);
