import { Badge, Button, Row, TextInput } from '@vemora/ui';
import {
  decideOwnershipRequest,
  type OwnershipRequest,
  startOwnershipReview,
} from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { type Decision, useDecision } from '../../../desk-kit/decide/useDecision';
import { tooShort } from '../../../desk-kit/form/kinds';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ownershipRequests } from '../queries';
import { type Act, MERCHANT_WRITE, useAct } from '../useAct';
import { ownedBusiness, ownershipLine, ownershipTitle } from './ownershipWords';
import { RequestList } from './RequestList';

/** Merchants who ask for another legal owner of the business, or another owner of the account. */
export function Ownership() {
  const act = useAct<StillSo>();
  const approve = useDecision({
    ...MERCHANT_WRITE,
    form: ({ choice }) => choice.form,
    read: ownershipRequests,
    see: (requests: OwnershipRequest[], { request }: Approval) =>
      seenIn(requests, request.request_id),
    send: ({ choice: { request, note } }, { still }) =>
      decideOwnershipRequest(request.request_id, 'APPROVED', note, still),
    done: 'The change of owner is approved.',
  });
  return (
    <>
      <RequestList
        title="Ownership change requests"
        of={useRead(ownershipRequests)}
        what="requests"
        idOf={({ request_id }) => request_id}
      >
        {(request) => (
          <>
            <RecordLine
              title={ownershipTitle(request)}
              mark={<Badge tone="neutral">{request.status}</Badge>}
              lines={[ownershipLine(request)]}
            />
            <OwnershipActions of={request} act={act} approve={approve} />
          </>
        )}
      </RequestList>
      <DecisionDialog
        of={approve}
        words={({ request }) => ({
          title: 'Approve ownership change?',
          about: ownedBusiness(request),
          body: 'Confirm the new owner agreed. This changes legal or account ownership.',
          confirmLabel: 'Approve change',
          confirmVariant: 'danger',
        })}
      />
    </>
  );
}

interface Approval {
  request: OwnershipRequest;
  note: string;
  form: SentForm;
}

/** Its age changes by itself. */
const seenIn = (requests: readonly OwnershipRequest[], id: string) => {
  const now = requests.find(({ request_id }) => request_id === id);
  return now && { ...now, ageHours: undefined };
};

interface ActionsProps {
  of: OwnershipRequest;
  act: Act<StillSo>;
  approve: Decision<unknown, Approval>;
}

function OwnershipActions({ of: request, act, approve }: ActionsProps) {
  const { request_id: id, status } = request;
  const form = useForm({ note: '' }, { of: { id, name: ownedBusiness(request) }, once: true });
  const { note } = form.values;
  const decide = act.with({
    form,
    restsOn: asSeen(ownershipRequests, (requests) => seenIn(requests, id)),
  });
  const busy = act.busy || approve.busy;
  const outcome = <Outcome of={[act, approve]} about={id} />;
  if (status === 'REQUESTED') {
    return (
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          disabled={busy}
          onPress={() =>
            decide.run({ send: () => startOwnershipReview(id), done: 'The review has begun.' })
          }
        >
          Start review
        </Button>
        {outcome}
      </Row>
    );
  }
  if (status !== 'UNDER_REVIEW') return outcome;
  return (
    <>
      <TextInput
        label="Decision note for this request (required to reject)"
        {...form.field('note')}
        error={tooShort(note, 5)}
      />
      <Row wrap gap={2}>
        <Button size="sm" disabled={busy} onPress={() => approve.open({ request, note, form })}>
          Approve
        </Button>
        <Button
          variant="danger"
          size="sm"
          disabled={busy || !isLongEnough(note, 5)}
          onPress={() =>
            decide.run({
              send: (still) => decideOwnershipRequest(id, 'REJECTED', note, still),
              done: 'The change of owner is rejected.',
            })
          }
        >
          Reject
        </Button>
        {outcome}
      </Row>
    </>
  );
}
