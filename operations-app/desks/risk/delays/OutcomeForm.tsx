import { Grid, Select, TextInput, ThemedText } from '@vemora/ui';
import type { MerchantDelayDecision } from '../../../api/risk/merchantDelays';
import { tooShort } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import type { Write } from '../../../desk-kit/write/useWrite';
import {
  CONFIRMATIONS,
  type DelayOutcome,
  decisionFrom,
  LEAST_REASON,
  LEAST_REFUND_NOTE,
  MERCHANT_DELAY_OUTCOMES,
  minutesToWait,
  NOTHING_DECIDED,
} from './delayOutcomes';

/** Kept by the card, so that it outlives a form that is taken away for a moment. */
export const useOutcomeForm = (of: string) =>
  useForm(NOTHING_DECIDED, { of, kinds: { minutes: minutesToWait }, once: true });

interface Props {
  typed: ReturnType<typeof useOutcomeForm>;
  allowed: readonly DelayOutcome[];
  write: Pick<Write<unknown, never>, 'busy' | 'outcome'>;
  onSend: (decision: MerchantDelayDecision) => Promise<unknown>;
  /** Ends the names of the fields in tests. */
  name: string;
  /** Follows the outcome on the button. */
  appliesTo?: string;
}

/** What becomes of a pickup that is late, and why. */
export function OutcomeForm({ typed, allowed, write, onSend, name, appliesTo = '' }: Props) {
  // One that was chosen counts only as long as it is allowed.
  const outcome =
    allowed.find((one) => one === typed.values.outcome) ?? allowed[0] ?? ('CLOSE' as const);
  const decision = decisionFrom(outcome, typed.values);
  return (
    <SendForm
      of={write}
      label={`${MERCHANT_DELAY_OUTCOMES[outcome]}${appliesTo}`}
      variant={outcome === 'CANCEL_LINE' ? 'danger' : 'primary'}
      // Only the fields of the chosen outcome count.
      form={{ ...typed, complete: decision !== undefined }}
      onSend={() => decision && onSend(decision)}
    >
      <Grid minColumnWidth={260} maxColumns={2}>
        <Select
          label="Outcome"
          options={allowed.map((value) => ({ value, label: MERCHANT_DELAY_OUTCOMES[value] }))}
          value={outcome}
          onValueChange={(next) => typed.set({ outcome: next })}
        />
        {outcome === 'EXTEND_DEADLINE' && (
          <TextInput
            label="New deadline: minutes from now (1–240)"
            testID={`extend-${name}`}
            {...typed.field('minutes')}
          />
        )}
      </Grid>
      {outcome === 'RELEASE_AND_REDISPATCH' && (
        <ThemedText variant="bodySmall" tone="muted">
          The delivery partner keeps their other orders and is not penalised; this pickup is offered
          to delivery partners again.
        </ThemedText>
      )}
      {outcome === 'CANCEL_LINE' && <CancelledLine typed={typed} name={name} />}
      <TextInput
        label="Why this outcome (required, recorded with your name)"
        testID={`why-${name}`}
        {...typed.field('reason')}
        error={tooShort(typed.values.reason, LEAST_REASON)}
      />
    </SendForm>
  );
}

/** Everybody must agree before a line is cancelled. */
const CancelledLine = ({ typed, name }: Pick<Props, 'typed' | 'name'>) => (
  <>
    <Grid minColumnWidth={200} maxColumns={3}>
      <Select label="Merchant's decision" options={CONFIRMATIONS} {...typed.choice('merchant')} />
      <Select label="Customer's decision" options={CONFIRMATIONS} {...typed.choice('customer')} />
      <Select label="Refund handling" options={CONFIRMATIONS} {...typed.choice('refund')} />
    </Grid>
    <TextInput
      label="How the refund is handled (required)"
      testID={`refund-${name}`}
      {...typed.field('refundNote')}
      error={tooShort(typed.values.refundNote, LEAST_REFUND_NOTE)}
    />
    <ThemedText variant="bodySmall" tone="muted">
      A refund request for the cancelled line is opened (Dashboard: Open refund requests). Nothing
      is paid until an operator approves it.
    </ThemedText>
  </>
);
