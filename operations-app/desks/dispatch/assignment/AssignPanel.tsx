import { useQuery } from '@tanstack/react-query';
import { Card, InlineAlert, Section, ThemedText } from '@vemora/ui';
import { confirmRiderOverride, rejectRiderOverride } from '../../../api/dispatch/riderAssignment';
import { SecondConfirmation } from '../../../desk-kit/approval/SecondConfirmation';
import { useSecondConfirmation } from '../../../desk-kit/approval/useSecondConfirmation';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight, since } from '../../../desk-kit/words';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import type { SelectedDelivery } from '../board/useSelectedDelivery';
import { OrderButtons } from '../OrderButtons';
import { assignmentCandidates, riderOverride } from '../queries';
import { AssignmentDialog } from './AssignmentDialog';
import { ASSIGNMENT_MODES, type AssignmentMode } from './assignmentWords';
import { CandidateList } from './CandidateList';
import { useAssignment } from './useAssignment';
import { useBoardInStep } from './useBoardInStep';

interface Props {
  delivery: SelectedDelivery;
  mode: AssignmentMode;
}

/** Gives a delivery to a delivery partner, or to another one while it waits at the merchant. */
export function AssignPanel({ delivery, mode }: Props) {
  const { row, readAt } = delivery;
  const { fulfillment_group_id: groupId, order_id, merchant, state, state_entered_at } = row;
  const candidates = useRead(assignmentCandidates(groupId));
  const requested = useQuery(riderOverride(groupId));
  useBoardInStep(row, candidates);
  const assignment = useAssignment(row, mode);
  const override = useSecondConfirmation({
    read: riderOverride(groupId),
    trail: (trail) => trail,
    confirm: (approvalId) => confirmRiderOverride(groupId, approvalId),
    reject: (note, approvalId) => rejectRiderOverride(groupId, note, approvalId),
    confirmed:
      'Override confirmed. The delivery partner is now assigned and alerted in the Delivery Partners app.',
    rejected: 'The override request was closed. Nothing was assigned.',
    refresh: OPERATIONAL_VIEW_KEYS,
  });
  const load = candidates.data?.vehicle_load_groups ?? 1;
  return (
    <Card>
      <Section title={`${ASSIGNMENT_MODES[mode].title} · order ${lastEight(order_id)}`}>
        <ThemedText tone="muted">
          {joined(
            merchant.name,
            `${state} for ${since(state_entered_at, readAt)}`,
            load > 1 && `${load} parcels share one vehicle load and move together`,
          )}
        </ThemedText>
        <OrderButtons orderId={order_id} />
        <ThemedText variant="bodySmall" tone="muted">
          Calling the delivery partner or merchant from here is not available yet (owner decision
          #165).
        </ThemedText>
        <Outcome of={[assignment, override]} />
        <FailedReadNotice
          of={requested}
          title="Couldn't load the requests for a second confirmation"
          compact
        />
        <SecondConfirmation
          {...override}
          what="Assignment against a warning"
          effect="The delivery partner is assigned to this order (and the current delivery partner released, on a reassignment)."
          confirmLabel="Confirm override"
          secondRole="a different Dispatch worker"
        />
        {mode === 'reassign' && row.rider_arrived_at && (
          <InlineAlert>
            The delivery partner has arrived at the merchant; reassigning still releases them first
            (allowed only before pickup).
          </InlineAlert>
        )}
        <CandidateList of={candidates} mode={mode} onChoose={assignment.choose} />
      </Section>
      <AssignmentDialog {...{ assignment, delivery, mode }} reasons={candidates.data?.reasons} />
    </Card>
  );
}
