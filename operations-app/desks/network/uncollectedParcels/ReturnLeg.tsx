import { Badge, Button, Card, Grid, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  assignPudoReturnLeg,
  type PudoReturnLeg,
  releasePudoReturnLeg,
} from '../../../api/network/uncollectedParcels';
import { atLeast, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { agentWords, assignmentWords, wayWords } from './parcelWords';
import type { ParcelWrite } from './useParcelWrite';

interface Props {
  of: PudoReturnLeg;
  write: ParcelWrite;
}

const OVER: readonly string[] = ['COMPLETED', 'CANCELLED'];

/** One leg of the way back to the seller, and who carries it. */
export const ReturnLeg = ({ of: leg, write }: Props) => (
  <Card padding="sm">
    <Stack gap={2}>
      <RecordLine
        title={`Leg ${leg.sequence_number}`}
        mark={<Badge tone={leg.status === 'PENDING' ? 'alert' : 'neutral'}>{leg.status}</Badge>}
        lines={[wayWords(leg), agentWords(leg)]}
      />
      {leg.assignments.map((assignment) => (
        <ThemedText key={assignment.assignment_id} variant="bodySmall" tone="muted">
          {assignmentWords(assignment)}
        </ThemedText>
      ))}
      {!OVER.includes(leg.status) && <LegAgent of={leg} write={write} />}
    </Stack>
  </Card>
);

function LegAgent({ of: leg, write }: Props) {
  const { return_leg_id: legId, assigned_agent_id: assigned } = leg;
  const form = useForm(
    { agentId: '', reason: '' },
    { of: legId, kinds: { agentId: needed(), reason: atLeast(5) }, once: ['reason'] },
  );
  const assign = write.with({ form });
  // The agent that is typed isn't the one who takes the parcel over.
  const handOver = write.with({ form: form.part(['reason']) });
  return (
    <SendForm
      of={assign}
      label={assigned ? 'Reassign' : 'Assign'}
      // The reason may be meant for the hand-over.
      byButtonOnly={leg.status === 'ASSIGNED'}
      onSend={() =>
        assign.run({
          send: (still) =>
            assignPudoReturnLeg(
              legId,
              { agentId: form.toSend('agentId'), reason: form.toSend('reason') },
              still,
            ),
          done: assigned ? 'Return leg reassigned.' : 'Return leg assigned.',
        })
      }
      beside={
        <>
          {assigned && leg.status === 'ASSIGNED' && (
            <Button
              variant="secondary"
              disabled={!form.has('reason') || write.busy}
              onPress={() =>
                handOver.run({
                  send: (still) =>
                    releasePudoReturnLeg(legId, assigned, form.toSend('reason'), still),
                  done: 'Hand-over to the return agent recorded.',
                })
              }
            >
              Record hand-over to agent
            </Button>
          )}
          <Outcome of={handOver} />
        </>
      }
    >
      <Grid minColumnWidth={200} maxColumns={2} gap={2}>
        <TextInput
          label="Assign to agent id"
          autoCapitalize="none"
          autoCorrect={false}
          {...form.field('agentId')}
        />
        <TextInput label="Reason" {...form.field('reason')} />
      </Grid>
    </SendForm>
  );
}
