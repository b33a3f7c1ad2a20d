import { useQuery } from '@tanstack/react-query';
import { Button, Card, formatDateTime, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { decideReopenRequest, type ReopenRequest } from '../../api/merchantReopening';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { textToSend } from '../../desk-kit/typedValues';
import { messageOr } from '../../desk-kit/write/failureWords';
import { Outcome } from '../../desk-kit/write/Outcome';
import { useWrite } from '../../desk-kit/write/useWrite';
import { reopenRequests } from './queries';

interface Decision {
  requestId: string;
  decision: 'APPROVE' | 'REJECT';
}

/** Merchants who closed their account and ask to have it back. */
export function MerchantReopenRequests() {
  const read = useQuery(reopenRequests);
  const [note, setNote] = useState('');
  const decide = useWrite({
    send: ({ requestId, decision }: Decision) =>
      decideReopenRequest(requestId, decision, textToSend(note)),
    done: 'Decided. The merchant was told.',
    failed: messageOr('That did not work.'),
    refresh: ['merchant-reopen-requests'],
  });
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Reopening requests (closed within 12 months)</ThemedText>
        <TextInput label="Note to the merchant (optional)" value={note} onChangeText={setNote} />
        <DeskRead of={read} compact errorTitle="Could not load the reopening requests.">
          {(requests) =>
            requests.length === 0 ? (
              <ThemedText tone="muted">No merchant is asking to reopen.</ThemedText>
            ) : (
              requests.map((request) => (
                <Stack key={request.request_id} gap={2}>
                  <ThemedText>{requestLine(request)}</ThemedText>
                  <Row wrap gap={2}>
                    <Button
                      size="sm"
                      disabled={decide.busy}
                      onPress={() =>
                        decide.run({ requestId: request.request_id, decision: 'APPROVE' })
                      }
                    >
                      Reopen
                    </Button>
                    <Button
                      variant="secondary"
                      size="sm"
                      disabled={decide.busy}
                      onPress={() =>
                        decide.run({ requestId: request.request_id, decision: 'REJECT' })
                      }
                    >
                      Refuse
                    </Button>
                  </Row>
                </Stack>
              ))
            )
          }
        </DeskRead>
        <Outcome of={decide} />
      </Stack>
    </Card>
  );
}

function requestLine({ merchant_id, created_at, note }: ReopenRequest): string {
  const asked = `Merchant ${merchant_id} · asked ${formatDateTime(created_at)}`;
  return note ? `${asked} · "${note}"` : asked;
}
