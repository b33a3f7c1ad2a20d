import { path } from '../../../api/request';
import type { DeliveryHelpRequest } from '../../../api/safetyTools/governance';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { always, asTyped, codeTyped } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { deliveryHelp } from './queries';

const recordOf = (request: DeliveryHelpRequest, outcomes: readonly string[]): ToolRecord => {
  const id = request.request_id;
  const customerMessage = asTyped('message');
  return {
    id,
    name: `Order ${request.order_id}`,
    line: joined(
      request.priority,
      request.request_type,
      request.status,
      request.assigned_team,
      request.response_overdue && 'RESPONSE OVERDUE',
      `order ${request.order_id}`,
    ),
    notes: [request.description],
    fields: { message: 'Message to the customer', outcome: `Outcome (${outcomes.join(', ')})` },
    once: ['message'],
    draft: 'message',
    actions: [
      {
        label: 'Assign to me',
        path: path`/operations/delivery-assistance/${id}/assign`,
        body: { customerMessage },
      },
      { label: 'Escalate', path: path`/operations/delivery-assistance/${id}/escalate` },
      {
        label: 'Waiting for customer',
        path: path`/operations/delivery-assistance/${id}/status`,
        body: { status: always('WAITING_FOR_CUSTOMER'), customerMessage },
      },
      {
        label: 'Resolve',
        path: path`/operations/delivery-assistance/${id}/resolve`,
        body: { outcome: codeTyped('outcome'), resolution: customerMessage },
      },
    ],
  };
};

interface Props {
  of: Tools;
  /** Only this request. */
  assistanceId?: string;
}

export function DeliveryHelp({ of: tools, assistanceId }: Props) {
  const read = useRead(deliveryHelp(assistanceId));
  return (
    <KeepsRoom away={read.isFetching}>
      <DeskRead
        of={read}
        errorTitle="Could not load the requests for help."
        loading={assistanceId && 'Loading delivery help…'}
      >
        {({ requests, outcomes }) => (
          <ToolRecords
            of={tools}
            records={requests.map((one) => recordOf(one, outcomes))}
            restsOn={asSeen(deliveryHelp(assistanceId), (now, id: string) => {
              const request = now.requests.find((one) => one.request_id === id);
              return (
                request && {
                  status: request.status,
                  team: request.assigned_team,
                  description: request.description,
                }
              );
            })}
            none="No requests for help."
          />
        )}
      </DeskRead>
    </KeepsRoom>
  );
}
