import { Badge, Button, Row, TextInput } from '@vemora/ui';
import {
  decideOwnershipRequest,
  type OwnershipRequest,
  startOwnershipReview,
} from '../../../api/merchants/merchantTools';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ownershipRequests } from '../queries';
import { MERCHANT_WRITE, useAct } from '../useAct';
import { ownedBusiness, ownershipLine, ownershipTitle } from './ownershipWords';
import { RequestList } from './RequestList';

/** Merchants who ask for another legal owner of the business, or another owner of the account. */
export const Ownership = () => (
  <RequestList
    title="Ownership change requests"
    of={useRead(ownershipRequests)}
    what="requests"
    idOf={({ request_id }) => request_id}
    nameOf={ownedBusiness}
  >
    {(request) => (
      <>
        <RecordLine
          title={ownershipTitle(request)}
          mark={<Badge tone="neutral">{request.status}</Badge>}
          lines={[ownershipLine(request)]}
        />
        <OwnershipActions of={request} />
      </>
    )}
  </RequestList>
);

function OwnershipActions({ of: request }: { of: OwnershipRequest }) {
  const { request_id: id, status } = request;
  const form = useForm({ note: '' }, { of: id, once: true });
  const { note } = form.values;
  /** Its age changes by itself. */
  const seenIn = (requests: readonly OwnershipRequest[]) => {
    const now = requests.find(({ request_id }) => request_id === id);
    return now && { ...now, ageHours: undefined };
  };
  const act = useAct({ form, restsOn: asSeen(ownershipRequests, seenIn) });
  const approve = useDecision({
    ...MERCHANT_WRITE,
    form,
    read: ownershipRequests,
    see: seenIn,
    send: (_, { still }) => decideOwnershipRequest(id, 'APPROVED', note, still),
    done: 'The change of owner is approved.',
  });
  const busy = act.busy || approve.busy;
  if (status === 'REQUESTED') {
    return (
      <Button
        variant="secondary"
        size="sm"
        disabled={busy}
        onPress={() =>
          act.run({ send: () => startOwnershipReview(id), done: 'The review has begun.' })
        }
      >
        Start review
      </Button>
    );
  }
  if (status !== 'UNDER_REVIEW') return null;
  return (
    <>
      <TextInput
        label="Decision note for this request (required to reject)"
        {...form.field('note')}
        error={tooShort(note, 5)}
      />
      <Row wrap gap={2}>
        <Button size="sm" disabled={busy} onPress={() => approve.open()}>
          Approve
        </Button>
        <Button
          variant="danger"
          size="sm"
          disabled={busy || !isLongEnough(note, 5)}
          onPress={() =>
            act.run({
              send: (still) => decideOwnershipRequest(id, 'REJECTED', note, still),
              done: 'The change of owner is rejected.',
            })
          }
        >
          Reject
        </Button>
      </Row>
      <DecisionDialog
        of={approve}
        words={{
          title: 'Approve ownership change?',
          about: ownedBusiness(request),
          body: 'Confirm the new owner agreed. This changes legal or account ownership.',
          confirmLabel: 'Approve change',
          confirmVariant: 'danger',
        }}
      />
    </>
  );
}
