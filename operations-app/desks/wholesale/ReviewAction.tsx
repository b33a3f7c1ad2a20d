import { ChoiceButtons, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../api/request';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import type { AsSeen } from '../../desk-kit/write/asSeen';
import type { OpenReview } from './useOpenReview';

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
  of: OpenReview;
  /** Of the record. */
  id: string;
  name: string;
  decisions: readonly Code[];
  needsReason: (decision: Code) => boolean;
  /** The record's version, as its list has it. */
  restsOn: AsSeen<StillSo, unknown>;
  send: (decision: Code, reason: string) => Promise<unknown>;
  /** What is said after it. */
  done: (decision: Code) => string;
}

/** Asks for a decision on a record, and why. Key it by the record's version, so that a new one begins afresh. */
export function ReviewAction<Code extends ReviewDecision>({
  of: review,
  id,
  name,
  decisions,
  needsReason,
  restsOn,
  send,
  done,
}: ReviewProps<Code>) {
  const nothing: { decision?: Code; reason: string } = { reason: '' };
  const form = useForm(nothing, { once: true });
  const { decision, reason } = form.values;
  const { ready } = review;
  const write = review.deciding({ form, restsOn, of: { id, name } });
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
        disabled={!ready}
      />
      {decision ? (
        <SendForm
          of={write}
          label={`Confirm ${label.toLowerCase()}`}
          variant={variant}
          ready={ready && (!needsReason(decision) || reason.trim() !== '')}
          onSend={() =>
            write.decide({ send: () => send(decision, reason.trim()), done: done(decision) })
          }
        >
          <TextInput
            label={needsReason(decision) ? 'Reason (required)' : 'Reason (optional)'}
            {...form.field('reason')}
          />
          <ThemedText>{`${label}: ${name}`}</ThemedText>
        </SendForm>
      ) : (
        // A refusal may have brought a newer version, with which the review began afresh.
        <Outcome of={review.decision} about={id} />
      )}
    </Stack>
  );
}
