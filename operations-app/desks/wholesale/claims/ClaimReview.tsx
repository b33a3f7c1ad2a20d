import { ChoiceButtons, InlineAlert, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type ClaimOutcome,
  resolveWholesaleClaim,
  type WholesaleClaim,
} from '../../../api/wholesale/wholesaleOrders';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wholesaleClaims } from '../queries';
import type { OpenReview } from '../useOpenReview';
import { CLAIM_OUTCOMES, refundUpTo } from './claimRules';

interface Props {
  claim: WholesaleClaim;
  /** By which its list is narrowed. */
  status: Parameters<typeof wholesaleClaims>[0];
  of: OpenReview;
}

const UNDECIDED: { outcome?: ClaimOutcome; reason: string; amount: string } = {
  reason: '',
  amount: '',
};

const DONE: Record<ClaimOutcome, string> = {
  REFUND: 'The refund is requested.',
  NO_ACTION: 'The problem is closed without an action.',
  REJECT: 'The problem is rejected.',
};

/** Decides one problem. A refund is only asked for here. */
export function ClaimReview({ claim, status, of: { ready, deciding } }: Props) {
  const { claim_id: id, claim_number: name, updated_at: now } = claim;
  const [seen] = useState(now);
  const form = useForm(UNDECIDED, {
    of: id,
    kinds: { amount: refundUpTo(claim.amount_claimed) },
    once: true,
  });
  const { outcome, reason } = form.values;
  const resolve = deciding({
    form,
    of: { id, name },
    restsOn: asSeen(
      wholesaleClaims(status),
      (claims) => claims.find(({ claim_id }) => claim_id === id)?.updated_at,
    ),
  });
  const changed = seen !== now;
  const send = () =>
    outcome &&
    seen &&
    resolve.decide({
      send: () =>
        resolveWholesaleClaim(id, {
          outcome,
          expected_updated_at: seen,
          note: reason,
          ...(outcome === 'REFUND' && { amount: form.toSend('amount') }),
        }),
      done: DONE[outcome],
    });
  return (
    <Stack gap={3}>
      <ThemedText>Choose a decision for this problem only.</ThemedText>
      {changed && !resolve.busy && (
        <InlineAlert tone="alert">This problem changed. Close and review it again.</InlineAlert>
      )}
      <ChoiceButtons
        label="Decision"
        options={CLAIM_OUTCOMES}
        value={outcome}
        onValueChange={(chosen) => form.set({ outcome: chosen, amount: '' })}
        disabled={resolve.busy}
      />
      {outcome && (
        <SendForm
          of={resolve}
          label="Confirm decision"
          ready={ready && !!seen && !changed && reason.trim() !== ''}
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
