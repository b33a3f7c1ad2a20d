import { Button } from '@vemora/ui';
import { type ClosureRequest, recheckClosure } from '../../../api/merchants/merchantTools';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useRead } from '../../../desk-kit/read/useRead';
import { closureRequests } from '../queries';
import { useAct } from '../useAct';
import { RequestList } from './RequestList';

/** Merchants who want to close their account, and what is still open there. */
export const Closures = () => (
  <RequestList
    title="Account closures"
    of={useRead(closureRequests)}
    what="closures"
    idOf={({ request_id }) => request_id}
    nameOf={({ merchant }) => merchant.business_name}
  >
    {(request) => <Closure of={request} />}
  </RequestList>
);

function Closure({ of: { request_id, merchant, status, ageHours, live } }: { of: ClosureRequest }) {
  const act = useAct();
  return (
    <RecordLine
      title={`${merchant.business_name} · ${status} · ${ageHours} h`}
      lines={live?.blockers?.map(({ code, count, message }) => `${code} (${count}): ${message}`)}
      actions={
        <Button
          variant="secondary"
          size="sm"
          disabled={act.busy}
          onPress={() =>
            act.run({ send: () => recheckClosure(request_id), done: 'Checked again.' })
          }
        >
          Check again (closes only if nothing is open)
        </Button>
      }
    />
  );
}
