import { Button, type ButtonVariant, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  ApplicationMove,
  RecruitmentApplication,
} from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { actionLabel } from '../common/recruitmentWords';
import type { Act } from './useAct';
import { useStep } from './useStep';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

const LEAST_REASON = 5;

function variantOf(move: string): ButtonVariant {
  if (move === 'reject') return 'danger';
  const leadsBack = move.startsWith('return') || ['withdraw', 'end-recruitment'].includes(move);
  return leadsBack ? 'secondary' : 'primary';
}

/** The steps that the service offers for the application now. */
export function Moves({ d, act }: Props) {
  const { applicationId, can } = d;
  const form = useForm({ reason: '', notify: true }, { of: applicationId, once: true });
  const { reason, notify } = form.values;
  const step = useStep({
    applicationId,
    act,
    form,
    see: ({ version, statusLabel }, _: ApplicationMove) => ({ version, status: statusLabel }),
    call: ({ move, needsReason }, { version }) =>
      recruitmentApi.move(applicationId, move, {
        expectedVersion: version,
        reason: needsReason ? reason : '',
        notifyCandidate: notify,
      }),
  });
  const open = (move: ApplicationMove) => {
    form.reset();
    step.clear();
    step.open(move);
  };
  const asked = step.opened?.choice;
  return (
    <>
      {can.moves.length > 0 && (
        <Row wrap gap={2}>
          {can.moves.map((move) => (
            <Button
              key={move.move}
              size="sm"
              variant={variantOf(move.move)}
              // Its dialog waits for what the panels send.
              disabled={step.isSending}
              onPress={() => open(move)}
            >
              {move.label}
            </Button>
          ))}
        </Row>
      )}
      <Outcome of={step} tone="success" />
      <DecisionDialog
        of={step}
        words={({ move, label, to }) => ({
          title: label,
          body: `The application moves to "${actionLabel(to)}".`,
          confirmLabel: label,
          confirmVariant: move === 'reject' ? 'danger' : 'primary',
        })}
        confirmDisabled={asked?.needsReason && !isLongEnough(reason, LEAST_REASON)}
      >
        {asked?.needsReason && (
          <TextInput
            label="Reason (internal; the candidate never sees it)"
            multiline
            {...form.field('reason')}
            error={tooShort(reason, LEAST_REASON)}
          />
        )}
        {asked?.emailsCandidate ? (
          <Stack gap={2} style={{ alignItems: 'flex-start' }}>
            <ThemedText>
              {notify
                ? 'The candidate is emailed about this.'
                : 'The candidate is NOT emailed about this.'}
            </ThemedText>
            <Button
              size="sm"
              variant="secondary"
              // Its dialog waits for what the panels send.
              disabled={step.isSending}
              onPress={() => form.set({ notify: !notify })}
            >
              {notify ? 'Do not email the candidate' : 'Email the candidate'}
            </Button>
          </Stack>
        ) : (
          <ThemedText>The candidate is not emailed about this step.</ThemedText>
        )}
      </DecisionDialog>
    </>
  );
}
