import { ChoiceButtons, InlineAlert, Stack, TextInput, ThemedText } from '@vemora/ui';
import type {
  ClaimOutcome,
  ClaimResolution,
  WholesaleClaim,
} from '../../../api/wholesale/wholesaleOrders';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import type { RecordReview } from '../useRecordReview';
import { CLAIM_OUTCOMES, refundUpTo } from './claimRules';

interface Props {
  claim: WholesaleClaim;
  of: RecordReview<ClaimResolution & { id: string }, string>;
}

const UNDECIDED: { outcome?: ClaimOutcome; reason: string; amount: string } = {
  reason: '',
  amount: '',
};

/** Decides one problem. A refund is only asked for here. */
export function ClaimReview({ claim, of: review }: Props) {
  const form = useForm(UNDECIDED, {
    of: claim.claim_id,
    kinds: { amount: refundUpTo(claim.amount_claimed) },
    once: true,
  });
  const { outcome, reason } = form.values;
  const { seen, changed, held, busy, outcome: told } = review;
  const send = () =>
    outcome &&
    seen &&
    review.decide(
      {
        id: claim.claim_id,
        outcome,
        note: reason,
        expected_updated_at: seen,
        ...(outcome === 'REFUND' && { amount: form.toSend('amount') }),
      },
      form,
      reason,
    );
  return (
    <Stack gap={3}>
      <ThemedText>Choose a decision for this problem only.</ThemedText>
      {changed && !busy && (
        <InlineAlert tone="alert">This problem changed. Close and review it again.</InlineAlert>
      )}
      <ChoiceButtons
        label="Decision"
        options={CLAIM_OUTCOMES}
        value={outcome}
        onValueChange={(chosen) => form.set({ outcome: chosen, amount: '' })}
        disabled={busy}
      />
      {outcome && (
        <SendForm
          of={{ busy: held, outcome: told, form }}
          label="Confirm decision"
          ready={!!seen && !changed && !!reason.trim() && form.readable}
          onSend={send}
        >
          <TextInput label="Reason (both businesses see it)" {...form.field('reason')} />
          {outcome === 'REFUND' && (
            <>
              <TextInput
                label="Refund amount UGX (blank = claimed amount)"
                {...form.field('amount')}
              />
              <ThemedText variant="bodySmall" tone="muted">
                Creates a refund request for the existing approval queue. Does not transfer money
                now.
              </ThemedText>
            </>
          )}
        </SendForm>
      )}
    </Stack>
  );
}
