import { Button, Card, Row, Section } from '@vemora/ui';
import type { PlatformEvent } from '../../../api/promotions/platformEvents';
import { kampalaTime } from '../../../desk-kit/days';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import {
  eventOffersTo,
  fundedTerms,
  hasEnded,
  type PublishTerms,
  publishWords,
  summaryLines,
} from './eventWords';
import { PublishForm } from './PublishForm';
import type { EventAction } from './useEventAction';

interface Props {
  of: PlatformEvent;
  /** When it was read. */
  readAt: number;
  action: EventAction;
  /** An action runs, or the event is being read. */
  held: boolean;
}

const MOVES = [
  { action: 'close', verb: 'Close', label: 'Close enrollment' },
  { action: 'reopen', verb: 'Reopen', label: 'Reopen enrollment' },
  { action: 'cancel', verb: 'Cancel', label: 'Cancel event' },
] as const;

/** One event: its terms, which a draft doesn't have yet, and what can be done with it. */
export function EventCard({ of: event, readAt, action, held }: Props) {
  const { campaign_id: campaignId, name } = event;
  // One text for publishing and for the other actions.
  const reason = useReason(1, { id: campaignId, name });
  const may = eventOffersTo(event, readAt);
  const publish = (terms: PublishTerms, form: SentForm) =>
    action.ask({
      title: `Publish ${name}?`,
      body: publishWords(terms),
      form: sentTogether(reason, form),
      action: {
        action: 'publish',
        campaignId,
        funding: terms.funding,
        minimumDiscountPercent: terms.minimum,
        ...fundedTerms(terms),
        categoryIds: [...terms.categoryIds],
        reason: reason.typed,
      },
    });
  return (
    <Card>
      <Section
        title={name}
        description={`${hasEnded(event, readAt) ? 'Ended' : event.state} · ${kampalaTime(event.starts_at)} to ${kampalaTime(event.ends_at)}, Uganda time`}
      >
        {may.publish ? (
          <PublishForm event={event} reason={reason} held={held} onPublish={publish} />
        ) : (
          <>
            <Lines variant="bodySmall" of={summaryLines(event)} />
            <ReasonField of={reason} label="Reason for review or cancellation" />
          </>
        )}
        <Row wrap gap={2}>
          {MOVES.filter((move) => may[move.action]).map((move) => (
            <Button
              key={move.action}
              variant="secondary"
              disabled={held || (move.action === 'cancel' && !reason.enough)}
              onPress={() =>
                action.ask({
                  title: `${move.verb} ${name || 'event'}?`,
                  body: `Reason: ${reason.typed || 'Not provided'}. Existing orders and approved subsidy commitments are retained.`,
                  form: reason,
                  action: { action: move.action, campaignId, reason: reason.typed },
                })
              }
            >
              {move.label}
            </Button>
          ))}
          <Outcome of={action.decision} about={campaignId} tone="success" />
        </Row>
      </Section>
    </Card>
  );
}
