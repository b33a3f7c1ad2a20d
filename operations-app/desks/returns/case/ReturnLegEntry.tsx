import { Button, Row, TextInput, ThemedText } from '@vemora/ui';
import {
  assignReturnCarrier,
  type ReturnLeg,
  receiveReturnLeg,
  releaseReturnLeg,
} from '../../../api/returns/itemReturns';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { legLine } from './caseWords';

interface Props {
  caseId: string;
  leg: ReturnLeg;
  /** Another write on the return is running. */
  busy: boolean;
  onSend: (step: () => Promise<unknown>) => void;
}

/** One stretch of the item's way back, with what can be recorded of it. */
export function ReturnLegEntry({ caseId, leg, busy, onSend }: Props) {
  const { leg_id: legId, status } = leg;
  const form = useForm({ riderId: '' });
  const riderId = form.values.riderId.trim();
  return (
    <ListEntry>
      <ThemedText>{legLine(leg)}</ThemedText>
      {status === 'PENDING' && (
        <>
          <TextInput label="Delivery Partner ID" {...form.field('riderId')} />
          <Row wrap gap={2}>
            <Button
              variant="secondary"
              size="sm"
              disabled={busy || !riderId}
              onPress={() => onSend(() => assignReturnCarrier(caseId, legId, riderId))}
            >
              Assign carrier
            </Button>
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              onPress={() => onSend(() => releaseReturnLeg(caseId, legId))}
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
            onPress={() => onSend(() => receiveReturnLeg(caseId, legId))}
          >
            Record received
          </Button>
        </Row>
      )}
    </ListEntry>
  );
}
