import { ChoiceButtons, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../api/request';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';
import type { AsSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';

const DECISIONS = {
  APPROVE: { label: 'Approve' },
  REJECT: { label: 'Reject', variant: 'danger' },
  SUSPEND: { label: 'Suspend', variant: 'danger' },
  REINSTATE: { label: 'Reinstate' },
  HIDE: { label: 'Hide', variant: 'danger' },
  RESTORE: { label: 'Restore' },
} as const satisfies Record<string, { label: string; variant?: 'danger' }>;

export type ReviewDecision = keyof typeof DECISIONS;

export interface ReviewProps<Code> {
  /** Of the record. */
  name: string;
  decisions: readonly Code[];
  needsReason: (decision: Code) => boolean;
  /** The record's version, as its list has it. */
  restsOn: AsSeen<StillSo, unknown>;
  send: (decision: Code, reason: string) => Promise<unknown>;
  /** What is said after it. */
  done: (decision: Code) => string;
  /** The list. */
  refresh: ReadFamily;
}

interface Props<Code> extends ReviewProps<Code> {
  ready: boolean;
  onDone: () => void;
}

/** Asks for a decision on a record, and why. Key it by the record's version, so that a new one begins afresh. */
export function ReviewAction<Code extends ReviewDecision>({
  name,
  decisions,
  needsReason,
  restsOn,
  send,
  done,
  refresh,
  ready,
  onDone,
}: Props<Code>) {
  const nothing: { decision?: Code; reason: string } = { reason: '' };
  const form = useForm(nothing, { once: true });
  const { decision, reason } = form.values;
  const write = useWrite({
    form,
    restsOn,
    send: (code: Code) => send(code, reason.trim()),
    done: (_, code) => done(code),
    refresh: [refresh],
    refreshAlways: true,
  });
  const { label, variant }: { label: string; variant?: 'danger' } = decision
    ? DECISIONS[decision]
    : { label: '' };
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">{`Review ${name}`}</ThemedText>
      <ChoiceButtons
        label={`Review ${name}`}
        options={decisions.map((value) => ({ value, label: DECISIONS[value].label }))}
        value={decision}
        onValueChange={(chosen) => form.set({ decision: chosen, reason: '' })}
        disabled={!ready || write.busy}
      />
      {decision && (
        <SendForm
          of={write}
          label={`Confirm ${label.toLowerCase()}`}
          variant={variant}
          ready={ready && (!needsReason(decision) || reason.trim() !== '')}
          onSend={async () => {
            if (await write.run(decision)) onDone();
          }}
        >
          <TextInput
            label={needsReason(decision) ? 'Reason (required)' : 'Reason (optional)'}
            {...form.field('reason')}
          />
          <ThemedText>{`${label}: ${name}`}</ThemedText>
        </SendForm>
      )}
    </Stack>
  );
}
