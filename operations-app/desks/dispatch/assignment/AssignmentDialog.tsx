import { InlineAlert, Select, TextInput } from '@vemora/ui';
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
  const { form, conflicts } = assignment;
  const { question, confirm } = ASSIGNMENT_MODES[mode];
  const { reasonCode, note } = form.values;
  const reasons = reasonOptions(accepted);
  const mustSayWhy = reasonCode === 'OTHER' || conflicts.length > 0;
  const complete =
    reasons.some(({ value }) => value === reasonCode) && (!mustSayWhy || note.trim() !== '');
  return (
    <DecisionDialog
      of={assignment}
      words={(candidate) => ({
        ...(conflicts.length ? OVERRIDE : { title: question, confirmLabel: confirm }),
        body: assignmentEffect(candidate, delivery.row),
      })}
      changed="The delivery changed. Close and choose again."
      unreadable="The delivery changed. Close and choose again."
      confirmDisabled={delivery.outdated || !complete}
      typed={note}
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
      <TextInput
        label={mustSayWhy ? 'Why (required)' : 'Note (optional)'}
        {...form.field('note')}
      />
    </DecisionDialog>
  );
}
