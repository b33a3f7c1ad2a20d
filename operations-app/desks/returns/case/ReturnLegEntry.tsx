import { Button, Row, SendOnEnter, TextInput, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import {
  assignReturnCarrier,
  type ReturnLeg,
  receiveReturnLeg,
  releaseReturnLeg,
} from '../../../api/returns/itemReturns';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import type { Write } from '../../../desk-kit/write/useWrite';
import { legLine } from './caseWords';

/** What is recorded of a leg. */
export interface LegStep {
  legId: string;
  send: (still: StillSo) => Promise<unknown>;
  /** Said once it is. */
  done: string;
}

interface Props {
  caseId: string;
  leg: ReturnLeg;
  /** Another write on the return is running. */
  busy: boolean;
  move: Write<unknown, LegStep>;
}

/** One stretch of the item's way back, with what can be recorded of it. */
export function ReturnLegEntry({ caseId, leg, busy, move }: Props) {
  const { leg_id: legId, status } = leg;
  const form = useForm({ riderId: '' }, { of: legId });
  const riderId = form.values.riderId.trim();
  const assignment = move.with({ form });
  const held = busy || !riderId || form.isSent;
  const assign = () =>
    assignment.run({
      legId,
      send: (still) => assignReturnCarrier(caseId, legId, riderId, still),
      done: 'The carrier is assigned.',
    });
  return (
    <ListEntry>
      <ThemedText>{legLine(leg)}</ThemedText>
      {status === 'PENDING' && (
        <>
          <SendOnEnter onSend={held ? undefined : assign}>
            <TextInput label="Delivery Partner ID" {...form.field('riderId')} />
          </SendOnEnter>
          <Row wrap gap={2}>
            <Button variant="secondary" size="sm" disabled={held} onPress={assign}>
              Assign carrier
            </Button>
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              onPress={() =>
                move.run({
                  legId,
                  send: (still) => releaseReturnLeg(caseId, legId, still),
                  done: 'Recorded as handed to the carrier.',
                })
              }
            >
              Record handed to carrier
            </Button>
          </Row>
        </>
      )}
      {status === 'IN_TRANSIT' && (
        <Row>
          <Button
            variant="secondary"
            size="sm"
            disabled={busy}
            onPress={() =>
              move.run({
                legId,
                send: (still) => receiveReturnLeg(caseId, legId, still),
                done: 'Recorded as received.',
              })
            }
          >
            Record received
          </Button>
        </Row>
      )}
    </ListEntry>
  );
}
