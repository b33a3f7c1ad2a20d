import { Button } from '@vemora/ui';
import { recheckClosure } from '../../../api/merchants/merchantTools';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useRead } from '../../../desk-kit/read/useRead';
import { closureRequests } from '../queries';
import { useAct } from '../useAct';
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
      outcome={act}
    >
      {({ request_id, merchant, status, ageHours, live }) => (
        <RecordLine
          title={`${merchant.business_name} · ${status} · ${ageHours} h`}
          lines={live?.blockers?.map(
            ({ code, count, message }) => `${code} (${count}): ${message}`,
          )}
          actions={
            <Button
              variant="secondary"
              size="sm"
              disabled={act.pending}
              onPress={() =>
                act.run({
                  send: () => recheckClosure(request_id),
                  done: `${merchant.business_name}: checked again.`,
                })
              }
            >
              Check again (closes only if nothing is open)
            </Button>
          }
        />
      )}
    </RequestList>
  );
}
