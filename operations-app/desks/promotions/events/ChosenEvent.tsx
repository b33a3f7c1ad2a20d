import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { eventOffers, platformEvents } from '../queries';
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
  const { decision, offerId } = action;
  const held = decision.busy || !isSettled(events);
  const event = events.data?.find(({ campaign_id }) => campaign_id === campaignId);
  const readAt = events.dataUpdatedAt;
  const page = useQuery(eventOffers(campaignId, offset));
  const offerShows =
    !page.isError && page.data?.rows.some(({ enrollment_id }) => enrollment_id === offerId);
  return (
    <>
      <EventsRead>
        {() => event && <EventCard of={event} readAt={readAt} action={action} held={held} />}
      </EventsRead>
      {/* An offer tells itself what became of it, as long as it is on the page. */}
      {!offerShows && <Outcome of={decision} tone="success" />}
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
