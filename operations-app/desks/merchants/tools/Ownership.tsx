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
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ownershipRequests } from '../queries';
import { MERCHANT_WRITE, type Subject, useAct } from '../useAct';
import { ownershipLine, ownershipTitle } from './ownershipWords';
import { RequestList } from './RequestList';

/** Its age changes by itself. */
const seenOf = (requests: readonly OwnershipRequest[], id?: string) => {
  const request = requests.find(({ request_id }) => request_id === id);
  return request && { ...request, ageHours: undefined };
};

/** Merchants who ask for another legal owner of the business, or another owner of the account. */
export function Ownership() {
  const [notes, setNotes] = useState<Readonly<Record<string, string>>>({});
  const act = useAct(
    asSeen(ownershipRequests, (requests, { id }: Subject) => seenOf(requests, id)),
  );
  const approve = useDecision({
    ...MERCHANT_WRITE,
    read: ownershipRequests,
    see: (requests, id: string) => seenOf(requests, id),
    send: ({ choice: id }, { still }) =>
      decideOwnershipRequest(id, 'APPROVED', notes[id] ?? '', still),
    done: 'The change of owner is approved.',
  });
  const pending = act.pending || approve.busy;

  const actionsOf = ({ request_id: id, status }: OwnershipRequest) => {
    if (status === 'REQUESTED') {
      return (
        <Button
          variant="secondary"
          size="sm"
          disabled={pending}
          onPress={() =>
            act.run({
              id,
              send: () => startOwnershipReview(id),
              done: 'The review has begun.',
            })
          }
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
            onPress={() =>
              act.run({
                id,
                send: (still) => decideOwnershipRequest(id, 'REJECTED', note, still),
                done: 'The change of owner is rejected.',
              })
            }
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
        of={useRead(ownershipRequests)}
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
        typed={approve.opened && notes[approve.opened.choice]}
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
