import {
  Badge,
  Button,
  formatDateTime,
  Grid,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
} from '@vemora/ui';
import {
  type HandoffException,
  resolveHandoffException,
} from '../../../api/risk/handoffExceptions';
import { needed, tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { joined, orDash, sentenceCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { openHandoffExceptions } from '../queries';
import { handoffWords, PIN_RECOVERY } from './flagWords';

/** Of how it was checked who the customer is. */
const LEAST_IDENTITY = 10;

interface Props {
  of: HandoffException;
}

/** One doubtful handover. */
export function HandoffExceptionCard({ of: exception }: Props) {
  const { status, captured_at, resolution_reason } = exception;
  return (
    <ListEntry>
      <RecordLine
        title={handoffWords(exception.kind).heading}
        mark={<Badge>{status}</Badge>}
        lines={[
          joined(
            `Order ${exception.order_id}`,
            `${sentenceCode(exception.agent_type)} ${orDash(exception.agent_id)}`,
            `raised ${formatDateTime(exception.created_at)}`,
            captured_at && `entered ${formatDateTime(captured_at)}`,
          ),
          exception.detail,
          status !== 'OPEN' && resolution_reason && `Decided: ${resolution_reason}`,
        ]}
      />
      {status === 'OPEN' && (
        <SendOnEnter>
          <HandoffDecision of={exception} />
        </SendOnEnter>
      )}
    </ListEntry>
  );
}

function HandoffDecision({ of: { exception_id, kind } }: Props) {
  const typed = useForm(
    { reason: '', identity: '' },
    { of: exception_id, kinds: { reason: needed() }, once: true },
  );
  const decide = useWrite({
    form: typed,
    done: (_answer: unknown, decision: 'APPROVE' | 'REJECT') =>
      decision === 'APPROVE' ? 'The handover is approved.' : 'The handover is rejected.',
    restsOn: asSeen(openHandoffExceptions, (exceptions) =>
      exceptions.find((one) => one.exception_id === exception_id),
    ),
    send: (decision, { still }) =>
      resolveHandoffException(
        exception_id,
        decision,
        typed.toSend('reason'),
        typed.toSend('identity'),
        still,
      ),
    failed: 'Could not record the decision.',
    refresh: ['handoff-exceptions'],
    refreshAlways: true,
  });
  const asksIdentity = kind === PIN_RECOVERY;
  const held = decide.busy || !typed.complete;
  const { identity } = typed.values;
  const identified = !asksIdentity || isLongEnough(identity, LEAST_IDENTITY);
  return (
    <Stack gap={3}>
      <Grid minColumnWidth={300} maxColumns={2}>
        <TextInput
          label="Reason (required)"
          testID={`reason-${exception_id}`}
          {...typed.field('reason')}
        />
        {asksIdentity && (
          <TextInput
            label="How you checked it is the customer (required to approve)"
            testID={`identity-${exception_id}`}
            {...typed.field('identity')}
            error={tooShort(identity, LEAST_IDENTITY)}
          />
        )}
      </Grid>
      <Row wrap gap={2}>
        <Button size="sm" disabled={held || !identified} onPress={() => decide.run('APPROVE')}>
          {handoffWords(kind).approve}
        </Button>
        <Button size="sm" variant="danger" disabled={held} onPress={() => decide.run('REJECT')}>
          Reject
        </Button>
        <Outcome of={decide} />
      </Row>
    </Stack>
  );
}
