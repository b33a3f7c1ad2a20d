import { TextInput } from '@vemora/ui';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { tooShort } from '../../../desk-kit/form/kinds';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { useHiringStep } from './useHiringStep';

/** Asks for the confirmation of any step towards the hire. */
export function StepDialog({ of: step }: { of: ReturnType<typeof useHiringStep> }) {
  const { form, seen, opened } = step;
  const asks = opened?.choice.asks;
  return (
    <DecisionDialog
      of={step}
      words={({ title, body, variant }) => ({
        title,
        body: typeof body === 'function' ? body(seen) : body,
        confirmLabel: title,
        confirmVariant: variant === 'danger' ? 'danger' : 'primary',
      })}
      confirmDisabled={asks && !isLongEnough(form.values[asks.name], asks.least)}
    >
      {asks && (
        <TextInput
          label={asks.label}
          multiline={asks.multiline}
          {...form.field(asks.name)}
          error={tooShort(form.values[asks.name], asks.least)}
        />
      )}
    </DecisionDialog>
  );
}
