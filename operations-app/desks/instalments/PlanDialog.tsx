import { ChoiceButtons, formatDateTime, TextInput, ThemedText } from '@vemora/ui';
import { DecisionDialog } from '../../desk-kit/decide/DecisionDialog';
import { INSTALMENT_REASONS, PLAN_ACTIONS } from './instalmentWords';
import { extendedDeadline } from './planRules';
import type { usePlanChange } from './usePlanChange';

/** Asks why a payment plan is changed, and for how long it is extended. */
export function PlanDialog({ of: { form, write } }: { of: ReturnType<typeof usePlanChange> }) {
  const { reason, days } = form.values;
  const change = write.opened?.choice;
  const extending = change?.action === 'extend';
  const deadline = extending ? extendedDeadline(change.purchase, days) : undefined;
  return (
    <DecisionDialog
      of={write}
      words={({ action }) => ({
        title: PLAN_ACTIONS[action],
        body: 'This does not pay, refund or release money.',
      })}
      confirmDisabled={!reason || (extending && !deadline)}
    >
      <ThemedText variant="label">Why?</ThemedText>
      <ChoiceButtons label="Why?" options={INSTALMENT_REASONS} {...form.choice('reason')} />
      {extending && (
        <>
          <TextInput label="Extra days" keyboardType="number-pad" {...form.field('days')} />
          <ThemedText variant="bodySmall">
            {deadline
              ? `New deadline: ${formatDateTime(deadline)}`
              : 'Choose a deadline within the agreed maximum.'}
          </ThemedText>
        </>
      )}
    </DecisionDialog>
  );
}
