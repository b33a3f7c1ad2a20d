import { Button, Row, Section } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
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
  const page = useRead(eventOffers(campaignId, offset));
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
              const opened = open?.id === id ? open : undefined;
              return (
                <Offer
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
