import { Button, Card, formatDateTime, Row, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  decideReopenRequest,
  type ReopenDecision,
  type ReopenRequest,
} from '../../../api/orders/merchantReopening';
import type { StillSo } from '../../../api/request';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { reopenRequests } from '../queries';

const DONE: Record<ReopenDecision, string> = {
  APPROVE: 'The account is open again. The merchant was told.',
  REJECT: 'Refused. The merchant was told.',
};

interface Decision {
  requestId: string;
  decision: ReopenDecision;
  note?: string;
}

/** Merchants who closed their account and ask to have it back. */
export function MerchantReopenRequests() {
  const decide = useWrite<unknown, Decision, StillSo>({
    restsOn: asSeen(reopenRequests, (requests, { requestId }: Decision) =>
      requests.find(({ request_id }) => request_id === requestId),
    ),
    send: ({ requestId, decision, note }, { still }) =>
      decideReopenRequest(requestId, decision, note, still),
    done: (_answer, { decision }) => DONE[decision],
    failed: messageOr('That did not work.'),
    refresh: ['merchant-reopen-requests'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Reopening requests (closed within 12 months)">
        <DeskRead
          of={useRead(reopenRequests)}
          compact
          errorTitle="Could not load the reopening requests."
          empty={{ title: 'No merchant is asking to reopen.' }}
        >
          {(requests) => (
            <RecordList of={requests} rowKey="request_id">
              {(request) => <Request of={request} write={decide} />}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}

interface RequestProps {
  of: ReopenRequest;
  /** One for all of them. */
  write: Write<unknown, Decision>;
}

function Request({ of: { request_id: id, merchant_id, created_at, note }, write }: RequestProps) {
  const name = `Merchant ${merchant_id}`;
  const form = useForm({ note: '' }, { of: { id, name }, once: true });
  const { busy, run } = write.with({ form });
  const decide = (decision: ReopenDecision) => () =>
    run({ requestId: id, decision, note: form.toSend('note') });
  return (
    <ListEntry>
      <ThemedText>
        {joined(name, `asked ${formatDateTime(created_at)}`, note && `"${note}"`)}
      </ThemedText>
      <TextInput label="Note to the merchant (optional)" {...form.field('note')} />
      <Row wrap gap={2}>
        <Button size="sm" disabled={busy} onPress={decide('APPROVE')}>
          Reopen
        </Button>
        <Button variant="secondary" size="sm" disabled={busy} onPress={decide('REJECT')}>
          Refuse
        </Button>
      </Row>
    </ListEntry>
  );
}
