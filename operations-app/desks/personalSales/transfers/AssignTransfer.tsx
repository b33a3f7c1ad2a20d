import { InlineAlert, Row, Select, ThemedText } from '@vemora/ui';
import { path } from '../../../api/request';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { transferCandidates, unassignedTransfers } from '../queries';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

interface Props {
  legId: string;
  /** From where to where. */
  name: string;
  /** The chosen delivery partner, or an empty text. */
  partner: string;
  onChoose: (partner: string) => void;
}

/** Gives a transfer to one of the delivery partners who can take it. */
export function AssignTransfer({ legId, name, partner, onChoose }: Props) {
  const { reason, hasReason } = useSalesWork();
  return (
    <DeskRead
      of={useRead(transferCandidates(legId))}
      errorTitle="Couldn't load the delivery partners"
    >
      {({ candidates, limited }) => (
        <>
          {limited && (
            <InlineAlert tone="warning">
              Candidate search is limited to 100 registered agents.
            </InlineAlert>
          )}
          {candidates.length === 0 && (
            <ThemedText tone="muted">
              No eligible available partner with a vehicle on this route.
            </ThemedText>
          )}
          <Select
            label="Delivery partner"
            options={[
              { value: '', label: 'Choose partner' },
              ...candidates.map(({ agent_id, name: agent, vehicle, registration }) => ({
                value: agent_id,
                label: `${agent} · ${vehicle} ${registration ?? ''}`.trimEnd(),
              })),
            ]}
            value={partner}
            onValueChange={onChoose}
          />
          <Row wrap gap={2}>
            <SendButton
              variant="primary"
              ready={hasReason && candidates.some(({ agent_id }) => agent_id === partner)}
              request={() => ({
                path: path`/operations/c2c/local-transfers/${legId}/assign`,
                body: { agentId: partner, reason },
                done: 'Local transfer assigned. Confirm custody by PIN.',
                of: { id: legId, name },
                restsOn: asSeen(unassignedTransfers, ({ transfers }) =>
                  transfers.find(({ leg_id }) => leg_id === legId),
                ),
              })}
            >
              Assign transfer
            </SendButton>
            {candidates.length > 0 && !hasReason && <Note>Write the reason at the top first.</Note>}
          </Row>
        </>
      )}
    </DeskRead>
  );
}
