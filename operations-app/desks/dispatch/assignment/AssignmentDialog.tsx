import { InlineAlert, Select } from '@vemora/ui';
import { OPS_RELEASE_REASONS } from '../../../api/vocabulary';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import type { SelectedDelivery } from '../board/useSelectedDelivery';
import {
  ASSIGNMENT_MODES,
  type AssignmentMode,
  assignmentEffect,
  reasonOptions,
} from './assignmentWords';
import type { Assignment } from './useAssignment';

interface Props {
  assignment: Assignment;
  delivery: SelectedDelivery;
  mode: AssignmentMode;
  /** The codes that the service takes for this delivery. */
  reasons?: readonly string[] | null;
}

const OVERRIDE = {
  title: 'Unusual assignment: ask for a second confirmation',
  confirmLabel: 'Request override',
  confirmVariant: 'danger',
} as const;

export function AssignmentDialog({ assignment, delivery, mode, reasons: accepted }: Props) {
  const { form, note, mustSayWhy, conflicts } = assignment;
  const { question, confirm } = ASSIGNMENT_MODES[mode];
  const reasons = reasonOptions(accepted);
  const isAccepted = reasons.some(({ value }) => value === form.values.reasonCode);
  return (
    <DecisionDialog
      of={assignment}
      words={(candidate) => ({
        ...(conflicts.length ? OVERRIDE : { title: question, confirmLabel: confirm }),
        body: assignmentEffect(candidate, delivery.row),
      })}
      changed="The delivery changed. Close and choose again."
      confirmDisabled={delivery.outdated || !isAccepted}
      reason={note}
      reasonLabel={mustSayWhy ? 'Why (required)' : 'Note (optional)'}
    >
      {delivery.outdated && (
        <InlineAlert tone="alert">
          The board can't be read at the moment. You can confirm as soon as it can.
        </InlineAlert>
      )}
      {conflicts.map(({ message }) => (
        <InlineAlert key={message} tone="alert">
          {message}
        </InlineAlert>
      ))}
      {mode === 'reassign' && (
        <Select
          label="Why release the current delivery partner"
          options={OPS_RELEASE_REASONS}
          {...form.choice('releaseReason')}
        />
      )}
      <Select label="Reason" options={reasons} {...form.choice('reasonCode')} />
    </DecisionDialog>
  );
}
