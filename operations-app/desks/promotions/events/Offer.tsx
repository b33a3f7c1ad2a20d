import { Button, Row } from '@vemora/ui';
import type { EventOffer } from '../../../api/promotions/platformEvents';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { offerLines, offerName, reviewWords } from './eventWords';
import type { EventAction } from './useEventAction';

interface Props {
  of: EventOffer;
  campaignId: string;
  decides: boolean;
  /** Something runs or is being read, so that nothing can be decided now. */
  held: boolean;
  action: EventAction;
  /** Of the decision; absent while the offer is closed. */
  reason?: Reason;
  onToggle: () => void;
}

const DECISIONS = [
  { decision: 'approve', label: 'Approve', variant: 'primary' },
  { decision: 'reject', label: 'Reject', variant: 'secondary' },
] as const;

/** What one store offers, and whether it goes live. */
export function Offer({ of: offer, campaignId, decides, held, action, reason, onToggle }: Props) {
  const enrollmentId = offer.enrollment_id;
  return (
    <ListEntry>
      <RecordLine
        title={offerName(offer)}
        lines={[`${offer.state} · customer pays UGX ${offer.campaign_price}`]}
        actions={
          <Button size="sm" variant="secondary" onPress={onToggle}>
            {reason ? 'Close review' : 'Open offer'}
          </Button>
        }
      />
      {reason && <Lines variant="bodySmall" of={offerLines(offer)} />}
      {reason && decides && offer.state === 'PENDING' && (
        <>
          <ReasonField of={reason} label="Reason for this offer decision" />
          <Row wrap gap={2}>
            {DECISIONS.map(({ decision, label, variant }) => (
              <Button
                key={decision}
                size="sm"
                variant={variant}
                disabled={held || !reason.enough}
                onPress={() =>
                  action.ask({
                    ...reviewWords(offer, decision, reason.typed),
                    form: reason,
                    action: {
                      action: 'review',
                      campaignId,
                      enrollmentId,
                      decision,
                      reason: reason.typed,
                    },
                    offer,
                  })
                }
              >
                {label}
              </Button>
            ))}
          </Row>
        </>
      )}
      <Outcome of={action.decision} about={enrollmentId} tone="success" />
    </ListEntry>
  );
}
