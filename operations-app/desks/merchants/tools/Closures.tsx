import { Button } from '@vemora/ui';
import { type ClosureRequest, recheckClosure } from '../../../api/merchants/merchantTools';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useRead } from '../../../desk-kit/read/useRead';
import { closureRequests } from '../queries';
import { type Act, useAct } from '../useAct';
import { RequestList } from './RequestList';

/** Merchants who want to close their account, and what is still open there. */
export function Closures() {
  const act = useAct();
  return (
    <RequestList
      title="Account closures"
      of={useRead(closureRequests)}
      what="closures"
      idOf={({ request_id }) => request_id}
    >
      {(request) => <Closure of={request} act={act} />}
    </RequestList>
  );
}

function Closure({ of: request, act }: { of: ClosureRequest; act: Act }) {
  const { request_id, merchant, status, ageHours, live } = request;
  const of = { id: request_id, name: merchant.business_name };
  return (
    <>
      <RecordLine
        title={`${merchant.business_name} · ${status} · ${ageHours} h`}
        lines={live?.blockers?.map(({ code, count, message }) => `${code} (${count}): ${message}`)}
        actions={
          <Button
            variant="secondary"
            size="sm"
            disabled={act.busy}
            onPress={() =>
              act.run({ send: () => recheckClosure(request_id), done: 'Checked again.', of })
            }
          >
            Check again (closes only if nothing is open)
          </Button>
        }
      />
      <Outcome of={act} about={request_id} />
    </>
  );
}
