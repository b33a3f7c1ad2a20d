import { Button, Card, formatDateTime, Row, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  decideReopenRequest,
  type ReopenDecision,
  type ReopenRequest,
} from '../../../api/orders/merchantReopening';
import type { StillSo } from '../../../api/request';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { reopenRequests } from '../queries';

const nameOf = ({ merchant_id }: ReopenRequest): string => `Merchant ${merchant_id}`;

interface Choice {
  request: ReopenRequest;
  decision: ReopenDecision;
}

/** Merchants who closed their account and ask to have it back. */
export function MerchantReopenRequests() {
  const form = useForm({ note: '' }, { once: true });
  const decide = useWrite<unknown, Choice, StillSo>({
    form: asAtPress(form),
    of: ({ request }) => ({ id: request.request_id, name: nameOf(request) }),
    restsOn: asSeen(reopenRequests, (requests, { request }: Choice) =>
      requests.find(({ request_id }) => request_id === request.request_id),
    ),
    send: ({ request, decision }, { still }) =>
      decideReopenRequest(request.request_id, decision, form.toSend('note'), still),
    done: 'Decided. The merchant was told.',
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
          of={useRead(reopenRequests)}
          compact
          errorTitle="Could not load the reopening requests."
          empty={{ title: 'No merchant is asking to reopen.' }}
        >
          {(requests) => (
            <RecordList of={requests} rowKey="request_id">
              {(request) => <Request of={request} decide={decide} />}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}

interface RequestProps {
  of: ReopenRequest;
  decide: Write<unknown, Choice>;
}

const Request = ({ of: request, decide }: RequestProps) => (
  <ListEntry>
    <ThemedText>
      {joined(
        nameOf(request),
        `asked ${formatDateTime(request.created_at)}`,
        request.note && `"${request.note}"`,
      )}
    </ThemedText>
    <Row wrap gap={2}>
      <Button
        size="sm"
        disabled={decide.busy}
        onPress={() => decide.run({ request, decision: 'APPROVE' })}
      >
        Reopen
      </Button>
      <Button
        variant="secondary"
        size="sm"
        disabled={decide.busy}
        onPress={() => decide.run({ request, decision: 'REJECT' })}
      >
        Refuse
      </Button>
      <Outcome of={decide} about={request.request_id} />
    </Row>
  </ListEntry>
);
