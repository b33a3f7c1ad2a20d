import { Button, Row, TextInput } from '@vemora/ui';
import type { EventOffer } from '../../../api/promotions/platformEvents';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { offerLines, reviewWords } from './eventWords';
import type { EventAction } from './useEventAction';

interface Props {
  of: EventOffer;
  campaignId: string;
  decides: boolean;
  /** Something runs or is being read, so that nothing can be decided now. */
  held: boolean;
  action: EventAction;
  /** Of the decision; absent while the offer is closed. */
  reason?: string;
  onReason: (reason: string) => void;
  onToggle: () => void;
}

const DECISIONS = [
  { decision: 'approve', label: 'Approve', variant: 'primary' },
  { decision: 'reject', label: 'Reject', variant: 'secondary' },
] as const;

/** What one store offers, and whether it goes live. */
export function Offer({
  of: offer,
  campaignId,
  decides,
  held,
  action,
  reason,
  onReason,
  onToggle,
}: Props) {
  const open = reason !== undefined;
  const enrollmentId = offer.enrollment_id;
  return (
    <ListEntry>
      <RecordLine
        title={`${offer.store_name} · ${offer.product_name}`}
        lines={[`${offer.state} · customer pays UGX ${offer.campaign_price}`]}
        actions={
          <Button size="sm" variant="secondary" onPress={onToggle}>
            {open ? 'Close review' : 'Open offer'}
          </Button>
        }
      />
      {open && <Lines variant="bodySmall" of={offerLines(offer)} />}
      {open && decides && offer.state === 'PENDING' && (
        <>
          <TextInput
            label="Reason for this offer decision"
            value={reason}
            onChangeText={onReason}
          />
          <Row wrap gap={2}>
            {DECISIONS.map(({ decision, label, variant }) => (
              <Button
                key={decision}
                size="sm"
                variant={variant}
                disabled={held || !reason.trim()}
                onPress={() =>
                  action.ask({
                    ...reviewWords(offer, decision, reason),
                    action: { action: 'review', campaignId, enrollmentId, decision, reason },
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
      {action.offerId === enrollmentId && <Outcome of={action.decision} tone="success" />}
    </ListEntry>
  );
}
