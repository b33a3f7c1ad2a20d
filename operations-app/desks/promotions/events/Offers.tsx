import { Button, Row, Section } from '@vemora/ui';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { eventOffers } from '../queries';
import { Offer } from './Offer';
import type { EventAction } from './useEventAction';

const PAGE = 50;

interface Props {
  campaignId: string;
  /** The event takes decisions. */
  decides: boolean;
  /** An action runs, or the event is being read. */
  held: boolean;
  action: EventAction;
  offset: number;
  onPage: (offset: number) => void;
  /** The id of the offer that is open. */
  open?: string;
  onOpen: (offerId: string | undefined) => void;
  /** Of the decision on it. */
  reason: Reason;
}

/** What stores offer in an event, page by page. */
export function Offers({ offset, onPage, open, onOpen, reason, held, ...shared }: Props) {
  const page = useRead(eventOffers(shared.campaignId, offset));
  const next = page.data?.nextOffset;
  return (
    <Section title="Applications">
      <DeskRead
        of={page}
        compact
        errorTitle="Could not load the applications."
        loading="Loading applications…"
      >
        {({ rows }) => (
          <RecordList of={rows} rowKey="enrollment_id" empty={{ title: 'No applications.' }}>
            {(offer) => {
              const id = offer.enrollment_id;
              const isOpen = open === id;
              return (
                <Offer
                  of={offer}
                  {...shared}
                  held={held || !isSettled(page)}
                  reason={isOpen ? reason : undefined}
                  onToggle={() => onOpen(isOpen ? undefined : id)}
                />
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <Row wrap gap={2}>
        {offset > 0 && (
          <Button
            repeats
            variant="secondary"
            size="sm"
            onPress={() => onPage(Math.max(0, offset - PAGE))}
          >
            Previous page
          </Button>
        )}
        {typeof next === 'number' && (
          <Button repeats variant="secondary" size="sm" onPress={() => onPage(next)}>
            Next page
          </Button>
        )}
      </Row>
    </Section>
  );
}
