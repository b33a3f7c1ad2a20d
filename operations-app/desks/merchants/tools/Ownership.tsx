import { Badge, Button, Row, TextInput } from '@vemora/ui';
import {
  decideOwnershipRequest,
  type OwnershipRequest,
  startOwnershipReview,
} from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { tooShort } from '../../../desk-kit/form/kinds';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ownershipRequests } from '../queries';
import { type Act, MERCHANT_WRITE, type Subject, useAct } from '../useAct';
import { ownedBusiness, ownershipLine, ownershipTitle } from './ownershipWords';
import { RequestList } from './RequestList';

/** Its age changes by itself. */
const seenOf = (requests: readonly OwnershipRequest[], id?: string) => {
  const request = requests.find(({ request_id }) => request_id === id);
  return request && { ...request, ageHours: undefined };
};

interface Approval {
  id: string;
  name: string;
  note: string;
  form: SentForm;
}

/** Merchants who ask for another legal owner of the business, or another owner of the account. */
export function Ownership() {
  const act = useAct(
    asSeen(ownershipRequests, (requests, { id }: Subject) => seenOf(requests, id)),
  );
  const approve = useDecision({
    ...MERCHANT_WRITE,
    read: ownershipRequests,
    see: (requests, { id }: Approval) => seenOf(requests, id),
    form: ({ choice: { form } }) => form,
    send: ({ choice: { id, note } }, { still }) =>
      decideOwnershipRequest(id, 'APPROVED', note, still),
    done: (_, { choice: { name } }) => `${name}: the change of owner is approved.`,
  });
  const pending = act.pending || approve.busy;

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
            <OwnershipActions of={request} act={act} approve={approve.open} busy={pending} />
          </>
        )}
      </RequestList>
      <DecisionDialog
        of={approve}
        typed={approve.opened?.choice.note}
        words={({ name }) => ({
          title: 'Approve ownership change?',
          about: name,
          body: 'Confirm the new owner agreed. This changes legal or account ownership.',
          confirmLabel: 'Approve change',
          confirmVariant: 'danger',
        })}
      />
    </>
  );
}

interface ActionProps {
  of: OwnershipRequest;
  act: Act<StillSo>;
  approve: (approval: Approval) => void;
  busy: boolean;
}

function OwnershipActions({ of: request, act, approve, busy }: ActionProps) {
  const { request_id: id, status } = request;
  const name = ownedBusiness(request);
  const form = useForm({ note: '' }, { of: { id, name }, once: true });
  const { note } = form.values;
  if (status === 'REQUESTED') {
    return (
      <Button
        variant="secondary"
        size="sm"
        disabled={busy}
        onPress={() =>
          act.run({
            id,
            send: () => startOwnershipReview(id),
            done: `${name}: the review has begun.`,
          })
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
        <Button size="sm" disabled={busy} onPress={() => approve({ id, name, note, form })}>
          Approve
        </Button>
        <Button
          variant="danger"
          size="sm"
          disabled={busy || !isLongEnough(note, 5)}
          onPress={() =>
            act.with({ form }).run({
              id,
              send: (still) => decideOwnershipRequest(id, 'REJECTED', note, still),
              done: `${name}: the change of owner is rejected.`,
            })
          }
        >
          Reject
        </Button>
      </Row>
    </>
  );
}
