import { useQuery } from '@tanstack/react-query';
import { Button, ListGroup, Row, Section } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { eventOffers } from '../queries';
import { Offer } from './Offer';
import type { EventAction } from './useEventAction';

const PAGE = 50;

export interface OpenOffer {
  id: string;
  reason: string;
}

interface Props {
  campaignId: string;
  /** The event takes decisions. */
  decides: boolean;
  /** An action runs, or the event is being read. */
  held: boolean;
  action: EventAction;
  offset: number;
  onPage: (offset: number) => void;
  open?: OpenOffer;
  onOpen: (offer: OpenOffer | undefined) => void;
}

/** What stores offer in an event, page by page. */
export function Offers({ campaignId, decides, held, action, offset, onPage, open, onOpen }: Props) {
  const page = useQuery(eventOffers(campaignId, offset));
  const next = page.data?.nextOffset;
  return (
    <Section title="Applications">
      <DeskRead
        of={page}
        compact
        afterFailure="goes"
        errorTitle="Could not load the applications."
        loading="Loading applications…"
        isEmpty={({ rows }) => rows.length === 0}
        empty={{ title: 'No applications.' }}
      >
        {({ rows }) => (
          <ListGroup>
            {rows.map((offer) => {
              const id = offer.enrollment_id;
              const opened = open?.id === id ? open : undefined;
              return (
                <Offer
                  key={id}
                  of={offer}
                  campaignId={campaignId}
                  decides={decides}
                  held={held || !isSettled(page)}
                  action={action}
                  reason={opened?.reason}
                  onReason={(reason) => onOpen({ id, reason })}
                  onToggle={() => onOpen(opened ? undefined : { id, reason: '' })}
                />
              );
            })}
          </ListGroup>
        )}
      </DeskRead>
      <Row gap={2}>
        {offset > 0 && (
          <Button variant="secondary" size="sm" onPress={() => onPage(Math.max(0, offset - PAGE))}>
            Previous page
          </Button>
        )}
        {typeof next === 'number' && (
          <Button variant="secondary" size="sm" onPress={() => onPage(next)}>
            Next page
          </Button>
        )}
      </Row>
    </Section>
  );
}
