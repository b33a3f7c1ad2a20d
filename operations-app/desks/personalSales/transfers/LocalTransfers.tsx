import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, ListGroup } from '@vemora/ui';
import { useState } from 'react';
import { path } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { assignedTransfers, unassignedTransfers } from '../queries';
import { ReadState } from '../ReadState';
import { ugx } from '../salesWords';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';
import { AssignTransfer } from './AssignTransfer';

const EXPLANATION =
  'Eligible partners can accept local transfers themselves. Assign manually when needed. Scheduled linehaul stays in the intercity transport workflow.';

const NOTHING_CHOSEN = { leg: '', partner: '' };

/** The ways of parcels within a city, before and after their journey between cities. */
export function LocalTransfers() {
  const { reason, hasReason } = useSalesWork();
  const assigned = useQuery(assignedTransfers);
  const unassigned = useQuery(unassignedTransfers);
  const [chosen, choose] = useState(NOTHING_CHOSEN);
  const waiting = currentAnswer(unassigned);

  const refresh = () => {
    choose(NOTHING_CHOSEN);
    assigned.refetch();
    unassigned.refetch();
  };

  return (
    <>
      <Note>{EXPLANATION}</Note>
      <FailedReadNotice
        of={assigned}
        title="Couldn't load the assigned transfers"
        compact={false}
      />
      <ListGroup>
        {currentAnswer(assigned)?.transfers.map(({ leg_id: id, from, to, status }) => (
          <ListEntry key={id}>
            <RecordLine
              title={`${from} → ${to}`}
              lines={[
                status === 'PENDING'
                  ? 'Assigned, awaiting pickup PIN'
                  : 'In transit — custody recovery required',
              ]}
              actions={
                status === 'PENDING' && (
                  <SendButton
                    ready={hasReason}
                    request={() => ({
                      path: path`/operations/c2c/local-transfers/${id}/release`,
                      body: { reason },
                      done: 'Transfer released. It can be assigned again.',
                      of: { id, name: `${from} → ${to}` },
                      restsOn: asSeen(assignedTransfers, ({ transfers }) =>
                        transfers.find(({ leg_id }) => leg_id === id),
                      ),
                    })}
                  >
                    Release before pickup
                  </SendButton>
                )
              }
            />
          </ListEntry>
        ))}
      </ListGroup>
      <ReadState of={unassigned} title="Couldn't load the transfers" />
      <Button
        variant="secondary"
        size="sm"
        icon="refresh"
        loading={assigned.isRefetching || unassigned.isRefetching}
        onPress={refresh}
      >
        Refresh transfers
      </Button>
      {waiting?.limited && (
        <InlineAlert tone="warning">
          Showing the first 100 pending transfers. Refresh after assignments.
        </InlineAlert>
      )}
      {waiting?.transfers.length === 0 && (
        <Note>No eligible unassigned transfers in this view.</Note>
      )}
      <ListGroup>
        {waiting?.transfers.map(({ leg_id: id, from, to, parcel, vehicle, fee }) => (
          <ListEntry key={id}>
            <RecordLine
              title={`${from} → ${to}`}
              lines={[joined(`Parcel ${parcel}`, vehicle, ugx(fee))]}
              actions={
                <Button
                  variant="secondary"
                  size="sm"
                  onPress={() => choose({ leg: id, partner: '' })}
                >
                  Choose delivery partner
                </Button>
              }
            />
            {chosen.leg === id && (
              <AssignTransfer
                legId={id}
                name={`${from} → ${to}`}
                partner={chosen.partner}
                onChoose={(partner) => choose({ leg: id, partner })}
              />
            )}
          </ListEntry>
        ))}
      </ListGroup>
    </>
  );
}
