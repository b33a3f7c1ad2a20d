import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useReason } from '../../../desk-kit/decide/useReason';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { platformEvents } from '../queries';
import { EventCard } from './EventCard';
import { EventsRead } from './EventsRead';
import { eventOffersTo } from './eventWords';
import { Offers } from './Offers';
import { useEventAction } from './useEventAction';

/** The event that is worked on. */
export function ChosenEvent({ campaignId }: { campaignId: string }) {
  const events = useQuery(platformEvents);
  const [offset, setOffset] = useState(0);
  const [openOffer, setOpenOffer] = useState<string>();
  const reason = useReason(1, openOffer);
  const action = useEventAction(campaignId, offset);
  const { decision } = action;
  const held = decision.busy || !isSettled(events);
  const event = events.data?.find(({ campaign_id }) => campaign_id === campaignId);
  const readAt = events.dataUpdatedAt;
  return (
    <>
      <EventsRead>
        {() => event && <EventCard of={event} readAt={readAt} action={action} held={held} />}
      </EventsRead>
      <Offers
        campaignId={campaignId}
        decides={event !== undefined && eventOffersTo(event, readAt).decide}
        held={held}
        action={action}
        offset={offset}
        onPage={(next) => {
          setOffset(next);
          setOpenOffer(undefined);
        }}
        open={openOffer}
        reason={reason}
        onOpen={setOpenOffer}
      />
      <DecisionDialog of={decision} words={({ title, body }) => ({ title, body })} />
    </>
  );
}
