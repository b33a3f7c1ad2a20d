import { Button, type ButtonVariant, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  ApplicationMove,
  RecruitmentApplication,
} from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useReason } from '../../../desk-kit/decide/useReason';
import { tooShort } from '../../../desk-kit/form/kinds';
import { actionLabel } from '../common/recruitmentWords';
import type { Act } from './useAct';
import { useConfirmedAct } from './useConfirmedAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

function variantOf(move: string): ButtonVariant {
  if (move === 'reject') return 'danger';
  const leadsBack = move.startsWith('return') || ['withdraw', 'end-recruitment'].includes(move);
  return leadsBack ? 'secondary' : 'primary';
}

/** The steps that the service offers for the application now. */
export function Moves({ d, act }: Props) {
  const { applicationId, can } = d;
  const reason = useReason(5);
  const [notify, setNotify] = useState(true);
  const step = useConfirmedAct({
    d,
    act,
    see: ({ version, statusLabel }, _: ApplicationMove) => ({ version, status: statusLabel }),
    call: ({ move, needsReason }, { version }) =>
      recruitmentApi.move(applicationId, move, {
        expectedVersion: version,
        reason: needsReason ? reason.typed : '',
        notifyCandidate: notify,
      }),
    form: reason,
  });
  const open = (move: ApplicationMove) => {
    setNotify(true);
    step.open(move);
  };
  const asked = step.opened?.choice;
  if (can.moves.length === 0 && !asked) return null;
  return (
    <>
      <Row wrap gap={2}>
        {can.moves.map((move) => (
          <Button
            key={move.move}
            size="sm"
            variant={variantOf(move.move)}
            disabled={step.busy}
            onPress={() => open(move)}
          >
            {move.label}
          </Button>
        ))}
      </Row>
      <DecisionDialog
        of={{
          ...step,
          close: () => {
            reason.clear();
            step.close();
          },
        }}
        typed={reason.trimmed}
        words={({ move, label, to }) => ({
          title: label,
          body: `The application moves to "${actionLabel(to)}".`,
          confirmLabel: label,
          confirmVariant: move === 'reject' ? 'danger' : 'primary',
        })}
        confirmDisabled={asked?.needsReason && !reason.enough}
      >
        {asked?.needsReason && (
          <TextInput
            label="Reason (internal; the candidate never sees it)"
            multiline
            value={reason.typed}
            onChangeText={reason.change}
            error={tooShort(reason.typed, reason.least)}
            editable={!step.busy}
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
              disabled={step.busy}
              onPress={() => setNotify(!notify)}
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
