import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Row, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  decideOwnershipRequest,
  type OwnershipRequest,
  startOwnershipReview,
} from '../../../api/merchants/merchantTools';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { ownershipRequests } from '../queries';
import { MERCHANT_WRITE, useAct } from '../useAct';
import { ownershipLine, ownershipTitle } from './ownershipWords';
import { RequestList } from './RequestList';

/** Merchants who ask for another legal owner of the business, or another owner of the account. */
export function Ownership() {
  const [notes, setNotes] = useState<Readonly<Record<string, string>>>({});
  const act = useAct();
  const approve = useDecision({
    ...MERCHANT_WRITE,
    read: ownershipRequests,
    see: (requests, id: string) => {
      const request = requests.find(({ request_id }) => request_id === id);
      return request && { ...request, ageHours: undefined };
    },
    send: ({ choice: id }) => decideOwnershipRequest(id, 'APPROVED', notes[id] ?? ''),
  });
  const pending = act.pending || approve.busy;

  const actionsOf = ({ request_id: id, status }: OwnershipRequest) => {
    if (status === 'REQUESTED') {
      return (
        <Button
          variant="secondary"
          size="sm"
          disabled={pending}
          onPress={() => act.run(() => startOwnershipReview(id))}
        >
          Start review
        </Button>
      );
    }
    if (status !== 'UNDER_REVIEW') return null;
    const note = notes[id] ?? '';
    return (
      <>
        <TextInput
          label="Decision note for this request (required to reject)"
          value={note}
          onChangeText={(text) => setNotes({ ...notes, [id]: text })}
        />
        <Row wrap gap={2}>
          <Button size="sm" disabled={pending} onPress={() => approve.open(id)}>
            Approve
          </Button>
          <Button
            variant="danger"
            size="sm"
            disabled={pending || !isLongEnough(note, 5)}
            onPress={() => act.run(() => decideOwnershipRequest(id, 'REJECTED', note))}
          >
            Reject
          </Button>
        </Row>
      </>
    );
  };

  return (
    <>
      <RequestList
        title="Ownership change requests"
        of={useQuery(ownershipRequests)}
        what="requests"
        idOf={({ request_id }) => request_id}
        outcome={[act, approve]}
      >
        {(request) => (
          <>
            <RecordLine
              title={ownershipTitle(request)}
              mark={<Badge tone="neutral">{request.status}</Badge>}
              lines={[ownershipLine(request)]}
            />
            {actionsOf(request)}
          </>
        )}
      </RequestList>
      <DecisionDialog
        of={approve}
        words={{
          title: 'Approve ownership change?',
          body: 'Confirm the new owner agreed. This changes legal or account ownership.',
          confirmLabel: 'Approve change',
          confirmVariant: 'danger',
        }}
      />
    </>
  );
}
