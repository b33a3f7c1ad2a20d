import { ChoiceButtons, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { type Reason, useReason } from '../../desk-kit/decide/useReason';
import { SendForm } from '../../desk-kit/form/SendForm';

const DECISIONS = {
  APPROVE: { label: 'Approve' },
  REJECT: { label: 'Reject', variant: 'danger' },
  SUSPEND: { label: 'Suspend', variant: 'danger' },
  REINSTATE: { label: 'Reinstate' },
  HIDE: { label: 'Hide', variant: 'danger' },
  RESTORE: { label: 'Restore' },
} as const satisfies Record<string, { label: string; variant?: 'danger' }>;

type ReviewDecision = keyof typeof DECISIONS;

interface Props<Code> {
  /** Of the record. */
  name: string;
  decisions: readonly Code[];
  needsReason: (decision: Code) => boolean;
  busy: boolean;
  onDecide: (decision: Code, reason: Reason) => void;
}

/** Asks for a decision on a record, and why. Key it by the record's version, so that a new one begins afresh. */
export function ReviewAction<Code extends ReviewDecision>({
  name,
  decisions,
  needsReason,
  busy,
  onDecide,
}: Props<Code>) {
  const [chosen, setChosen] = useState<Code>();
  const reason = useReason(1);
  const choose = (decision: Code) => {
    setChosen(decision);
    reason.clear();
  };
  const { label, variant }: { label: string; variant?: 'danger' } = chosen
    ? DECISIONS[chosen]
    : { label: '' };
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">{`Review ${name}`}</ThemedText>
      <ChoiceButtons
        label={`Review ${name}`}
        options={decisions.map((value) => ({ value, label: DECISIONS[value].label }))}
        value={chosen}
        onValueChange={choose}
        disabled={busy}
      />
      {chosen && (
        <SendForm
          of={{ busy }}
          label={`Confirm ${label.toLowerCase()}`}
          variant={variant}
          ready={reason.enough || !needsReason(chosen)}
          onSend={() => onDecide(chosen, reason)}
        >
          <TextInput
            label={needsReason(chosen) ? 'Reason (required)' : 'Reason (optional)'}
            value={reason.typed}
            onChangeText={reason.change}
          />
          <ThemedText>{`${label}: ${name}`}</ThemedText>
        </SendForm>
      )}
    </Stack>
  );
}
